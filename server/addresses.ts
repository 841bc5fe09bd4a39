import { type NetworkInterfaceInfo, networkInterfaces } from 'node:os';
import type { FastifyRequest } from 'fastify';
import type { Settings } from './settings.ts';

// Where the server is found. PUBLIC_URL, when it is set, is the one answer. Without it a caller is answered with the
// origin that it came to, which it can certainly reach; but that is the caller's own word, and so never goes to
// anybody else.

type Interfaces = NodeJS.Dict<Pick<NetworkInterfaceInfo, 'address' | 'family' | 'internal'>[]>;

/** Bridges of containers and virtual machines, and tunnels: no phone in the home is on those. */
const VIRTUAL =
  /^(docker|br-|bridge|veth|virbr|lxc|lxd|vmnet|vmware|vbox|virtualbox|u?tun|tap|wg|zt|tailscale)/i;
const PRIVATE = /^(10\.|192\.168\.|172\.(1[6-9]|2\d|3[01])\.)/;
const SELF_ASSIGNED = /^169\.254\./;
const EVERY_INTERFACE = ['0.0.0.0', '::'];

export const isLoopback = (host: string) => /^(localhost|127(\.\d+){3}|\[?::1\]?)$/.test(host);

/** The name by which other devices reach a server that listens on `host`; "localhost" when none can. */
export function networkHost(host: string, interfaces: Interfaces = networkInterfaces()): string {
  if (isLoopback(host)) return 'localhost';
  if (!EVERY_INTERFACE.includes(host)) return host.includes(':') ? `[${host}]` : host;
  const [best] = Object.entries(interfaces)
    .flatMap(([name, entries = []]) => entries.map((entry) => ({ name, ...entry })))
    .filter(({ family, internal, address }) => family === 'IPv4' && !internal && !SELF_ASSIGNED.test(address))
    .map(({ name, address }) => ({
      address,
      rank: (VIRTUAL.test(name) ? 2 : 0) + (PRIVATE.test(address) ? 0 : 1),
    }))
    .sort((a, b) => a.rank - b.rank);
  return best?.address ?? 'localhost';
}

/** The name by which this machine reaches it: one that listens on a single address does not answer as "localhost". */
export const localHost = (host: string) => (EVERY_INTERFACE.includes(host) ? 'localhost' : networkHost(host));

/** Looked up each time, since a laptop moves between networks while the server runs. */
export const publicUrlOf = (settings: Settings, port: number) =>
  settings.publicUrl ?? `http://${networkHost(settings.host)}:${port}`;

/** What the addresses in the answer to this request begin with. */
export function originOf(request: FastifyRequest, settings: Settings): string {
  if (settings.publicUrl) return settings.publicUrl;
  const named = `${request.protocol}://${request.host}`;
  return /^https?:\/\/([\w.-]+|\[[\da-f:.]+\])(:\d+)?$/i.test(named) && URL.canParse(named)
    ? new URL(named).origin
    : publicUrlOf(settings, request.socket.localPort ?? settings.port);
}
