import { ERRORS } from '@/core/errors/names';
import { logError } from '@/core/errors/report';
import { FetchPion } from '@/data/pions/documents';
import type { Pion } from '@/data/records';
import { fetchRecord } from './parts/fetchRecord';

/** Null when the server has none, or when it cannot be asked. */
export async function fetchPionById(id: string): Promise<Pion | null> {
  try {
    return (await fetchRecord(FetchPion, id))?.pion ?? null;
  } catch (error) {
    logError(ERRORS.PIONS.FETCH_PION_PUSH, error, { report: true });
    return null;
  }
}
