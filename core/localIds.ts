import { isEqual } from './immutable';

/**
 * Marks what was made on this device and is not saved yet. The server never gives such an id, but knows by it what it has made
 * since (`server/access.ts`).
 */
export const LOCAL_ID_PREFIX = 'LocalID-';

const randomLetter = () => String.fromCharCode(97 + Math.floor(Math.random() * 26));

export const makeUID = (): string =>
  LOCAL_ID_PREFIX + Array.from({ length: 16 }, randomLetter).join('') + Date.now().toString(24);

export const isLocalId = (id: string | null | undefined): boolean => Boolean(id?.includes(LOCAL_ID_PREFIX));

type Props = Record<string, unknown>;
const isObject = (value: unknown): value is Props => typeof value === 'object' && value !== null;

/** Whether a component must be drawn again. Properties that only the current ones have are not looked at. */
export const componentPropsChanged = (next: unknown, current: unknown): boolean =>
  isObject(next) && isObject(current) && Object.keys(next).some((key) => !isEqual(next[key], current[key]));

export const elementForIndex = <T>(list: readonly T[] | null | undefined, index: number): T | null =>
  (Array.isArray(list) ? list[index] : null) ?? null;
