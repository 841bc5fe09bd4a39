/**
 * Fetches addresses that people have typed. The server usually stands inside a private network, so such an address
 * must not lead there: every name is checked at the moment of connecting, and again after every redirect.
 */
import { lookup } from 'node:dns';
import http, { type IncomingMessage } from 'node:http';
import https from 'node:https';
import { BlockList, isIP, type LookupFunction } from 'node:net';
import { networkInterfaces } from 'node:os';
import type { Settings } from './settings.ts';

const MOST_REDIRECTS = 5;

function networks(family: 'ipv4' | 'ipv6', ranges: string) {
  const list = new BlockList();
  for (const [address = '', bits] of ranges.split(/\s+/).map((range) => range.split('/')))
    list.addSubnet(address, Number(bits), family);
  return list;
}

const NOT_PUBLIC_4 = networks(
  'ipv4',
  `0.0.0.0/8 10.0.0.0/8 100.64.0.0/10 127.0.0.0/8 169.254.0.0/16 172.16.0.0/12 192.0.0.0/24 192.168.0.0/16
   198.18.0.0/15 224.0.0.0/3`,
);
const GLOBAL_6 = networks('ipv6', '2000::/3');
/** These carry an address of the old kind inside them, which may be a private one. */
const TUNNELS_6 = networks('ipv6', '2001::/32 2002::/16');

export const isPublic = (address: string) =>
  isIP(address) === 4
    ? !NOT_PUBLIC_4.check(address, 'ipv4')
    : GLOBAL_6.check(address, 'ipv6') && !TUNNELS_6.check(address, 'ipv6');

/** Devices beside this machine may have global addresses too. */
function isNearby(address: string) {
  const nearby = new BlockList();
  for (const { family, address: own, cidr } of Object.values(networkInterfaces()).flatMap(
    (all) => all ?? [],
  )) {
    const bits = Number(cidr?.split('/')[1]);
    // Of its network it may know no more than its own address.
    if (family === 'IPv6') nearby.addSubnet(own, Math.min(bits, 64), 'ipv6');
    else nearby.addSubnet(own, bits, 'ipv4');
  }
  return nearby.check(address, isIP(address) === 6 ? 'ipv6' : 'ipv4');
}

const isVisited = (address: string) => isPublic(address) && !isNearby(address);

const notVisited = () => new Error('This address is not one that the server visits.');

const publicOnly: LookupFunction = (name, options, done) =>
  lookup(name, options, (error, found, family) => {
    const addresses = error ? [] : typeof found === 'string' ? [found] : found.map((one) => one.address);
    done(addresses.every(isVisited) ? error : notVisited(), found, family);
  });

type Rules = Pick<Settings, 'fetchOutside' | 'fetchHosts'>;

function open(rules: Rules, url: URL, signal: AbortSignal): Promise<IncomingMessage> {
  const trusted = rules.fetchHosts.includes(url.host);
  const host = url.hostname.replace(/^\[|\]$/g, '');
  const allowed = trusted || (rules.fetchOutside && (!isIP(host) || isVisited(host)));
  if (!allowed || !/^https?:$/.test(url.protocol)) throw notVisited();
  return new Promise((resolve, reject) => {
    const options = {
      signal,
      agent: false, // a connection that is kept would skip the check of its name
      lookup: trusted ? undefined : publicOnly,
      headers: { 'user-agent': 'Mozilla/5.0 (compatible; Vorla)', accept: '*/*' },
    };
    (url.protocol === 'https:' ? https : http).get(url, options, resolve).on('error', reject);
  });
}

export interface Fetched {
  /** Where the redirects ended. */
  url: URL;
  /** Read it with a limit, or destroy it. It breaks off when the time is up. */
  body: IncomingMessage;
}

/** Throws unless the address gives a good answer. `patience` is in milliseconds and covers the whole body. */
export async function fetchSafely(rules: Rules, address: string, patience: number): Promise<Fetched> {
  const signal = AbortSignal.timeout(patience);
  let url = new URL(address);
  for (let redirects = 0; redirects <= MOST_REDIRECTS; redirects++) {
    const body = await open(rules, url, signal);
    const { statusCode = 0, headers } = body;
    if (statusCode === 200) return { url, body };
    body.destroy();
    if (statusCode < 300 || statusCode >= 400 || !headers.location)
      throw new Error(`The address answered ${statusCode}.`);
    url = new URL(headers.location, url);
  }
  throw new Error('The address redirects without end.');
}
