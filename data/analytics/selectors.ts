import { toPlain } from '@/core/immutable';
import type { RootState } from '@/core/store/types';
import type { LinkParams } from './actions';
import type { AnalyticsState } from './reducer';

const analytics = (state: RootState): AnalyticsState => state.get('analytics');

/** The parameters of the link that first opened the app. Everybody gets the same record: never write into it. */
export const getInitialDLParams = (state: RootState): LinkParams | undefined =>
  toPlain<LinkParams | null>(analytics(state).get('initialDLParams')) ?? undefined;

export const getIntroScrLoadedTime = (state: RootState): number | null =>
  analytics(state).get('introScrLoadedTime');
