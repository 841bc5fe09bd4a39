import { client } from '@/core/request/client';
import { requireRecord } from '@/core/request/epics';
import type { Pion } from '../records';
import { FetchPion } from './documents';

/** The item as the server has it now. Others may have changed it, of which this device has not heard. */
export async function fetchPion(id: string): Promise<Pion> {
  const { data } = await client.query({ query: FetchPion, variables: { id } });
  return requireRecord(data?.pion);
}
