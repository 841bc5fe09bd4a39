import { OUTSIDE_URL } from '@/core/config';
import { authorization, basicHeaders } from '@/core/request/headers';
import { getToken } from '@/core/request/token';
import { requireBody, requireSuccess, send } from '@/platform/connection/http';

/** Renewed before it runs out, so that a picture shown last still has time to load, or to be stored. */
const RESERVE = 10 * 60_000;

type Pass = { session: string | null; endsAt: number; key: Promise<string> };
let pass: Pass | undefined;
let lastKey = '';

async function fetchPass(wanted: Pass) {
  const headers = { ...basicHeaders, ...authorization(wanted.session) };
  const { key, expiresIn } = requireBody(
    requireSuccess(await send(`${OUTSIDE_URL}/maps/pass`, { headers }).answer),
  );
  wanted.endsAt = Date.now() + expiresIn * 1000 - RESERVE;
  lastKey = key;
  return key;
}

/** What the home server takes in place of a key of the maps service. It belongs to the session. */
export async function getMapsPass(): Promise<string> {
  const session = await getToken();
  if (pass && pass.session === session && Date.now() < pass.endsAt) return pass.key;
  const wanted: Pass = { session, endsAt: Number.POSITIVE_INFINITY, key: Promise.resolve('') };
  pass = wanted;
  wanted.key = fetchPass(wanted);
  wanted.key.catch(() => {
    if (pass === wanted) pass = undefined;
  });
  return wanted.key;
}

/** The last one, for the address of a picture. Whoever knows that there is a picture has asked with a pass before. */
export const getLastMapsPass = () => lastKey;
