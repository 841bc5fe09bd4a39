import { dayOf } from '../../days.ts';
import { refuse } from '../../errors.ts';

// Payloads are free JSON. What is read here keeps the difference between a missing key (stays) and null (is cleared).

export type Payload = Record<string, unknown>;

/** An argument that may be missing, null or empty. */
export type Id = string | null | undefined;

export function text(value: unknown) {
  if (value === undefined || value === null || typeof value === 'string') return value;
  throw refuse(400, 'badRequest');
}

export function flag(value: unknown) {
  if (value === undefined || typeof value === 'boolean') return value;
  if (value === null) return false;
  throw refuse(400, 'badRequest');
}

/** A day that somebody has chosen, perhaps in an earlier app, which sends a moment. */
export function day(value: unknown, timeZone?: string) {
  const given = text(value);
  if (given === undefined) return undefined;
  if (!given) return null;
  if (!/^\d{4}-\d\d-\d\d/.test(given) || Number.isNaN(Date.parse(given))) throw refuse(400, 'badDate');
  return dayOf(given, timeZone);
}

export function texts(value: unknown): string[] | undefined {
  if (value === undefined) return undefined;
  if (value !== null && !Array.isArray(value)) throw refuse(400, 'badRequest');
  return (value ?? []).flatMap((item: unknown) => text(item) || []);
}
