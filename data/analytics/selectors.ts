import { toPlain } from '@/core/immutable';
import type { RootState } from '@/core/store/types';
import type { LinkParams } from './actions';

const analytics = (state: RootState) => state.get('analytics');

/** The parameters of the link that first opened the app. Everybody gets the same record: never write into it. */
export const getInitialDLParams = (state: RootState): LinkParams | undefined =>
  toPlain(analytics(state).get('initialDLParams')) ?? undefined;

export const getIntroScrLoadedTime = (state: RootState): number | null =>
  analytics(state).get('introScrLoadedTime');
