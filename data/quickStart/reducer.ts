import { type Parts, sliceReducer } from '@/core/actions/slices';
import { IN_APP_MESSAGES, type InAppMessage, type QuickAction } from '@/core/constants/guidance';
import { toImmutable } from '@/core/immutable';
import { DEAUTHENTICATE, DELETE_USER } from '@/core/session/actions';
import type { TileItem } from '../tiles';
import { SET_SECTION_SIZE, type SectionSize } from './actions';
import type { StartItem, SuggestedAction } from './records';

type ByHome<Value> = Record<string, Value>;

export type QuickStartSlice = Parts<
  {
    /** Newest first. */
    recentlyOpened: ByHome<StartItem[]>;
    favorites: ByHome<StartItem[]>;
    whatsNew: ByHome<TileItem[]>;
    suggestedActions: ByHome<SuggestedAction[]>;
    quickActions: ByHome<QuickAction[]>;
  },
  {
    sectionPlatesSize: ByHome<Record<string, number>>;
    /** Absent means shown. */
    showHomeImage: ByHome<boolean>;
    sectionsOrder: ByHome<Record<string, number>>;
    /** By screen. */
    messages: Record<string, InAppMessage[]>;
  }
>;

export const initialState = toImmutable<QuickStartSlice>({
  data: { recentlyOpened: {}, favorites: {}, whatsNew: {}, suggestedActions: {}, quickActions: {} },
  view: { sectionPlatesSize: {}, showHomeImage: {}, sectionsOrder: {}, messages: IN_APP_MESSAGES },
});

export const reducer = sliceReducer(initialState, {
  [SET_SECTION_SIZE]: (state, { homeId, sectionId, size }: SectionSize) =>
    state.setIn(['view', 'sectionPlatesSize', homeId, sectionId], size),
  [DEAUTHENTICATE.REQUEST]: () => initialState,
  [DELETE_USER.REQUEST]: () => initialState,
});
