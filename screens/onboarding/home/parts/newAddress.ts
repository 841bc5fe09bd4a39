import type { NewHome } from '@/data/homes/actions';

/** The address of the new home. Each one takes the place of all that was known before it. */
export type NewAddress = Partial<Omit<NewHome, 'timeScreenOpened'>>;

/** Without what is empty. A coordinate of zero counts as unknown. */
export const knownParts = (address: NewAddress): NewAddress =>
  Object.fromEntries(Object.entries(address).filter(([, value]) => value));

const SWEDEN = ['sweden', 'sverige'];
export const isInSweden = ({ country }: NewAddress) => SWEDEN.includes(country?.toLowerCase() ?? '');
