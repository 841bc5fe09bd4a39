import { OUTSIDE_URL } from '@/core/config';
import { getShortenedCurrentLocale } from '@/core/i18n/translate';
import { send } from '@/platform/connection/http';

const IP_DETECT_URL = `${OUTSIDE_URL}/location/json`;

/** Somebody is waiting to choose the country. */
const LONGEST_WAIT = 4000;

/** The country that the device is in, as two letters. A server that does not know goes by the language. */
export async function detectDeviceCountryCode(): Promise<string | null> {
  try {
    const headers = { 'Accept-Language': getShortenedCurrentLocale() };
    const { answer } = send(IP_DETECT_URL, { method: 'GET', headers, timeout: LONGEST_WAIT });
    return (await answer).body?.countryCode ?? null;
  } catch {
    return null;
  }
}
