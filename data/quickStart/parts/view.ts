import { List } from 'immutable';
import { sliceReducer } from '@/core/actions/slices';
import { IN_APP_MESSAGES, type InAppMessage } from '@/core/constants/guidance';
import { replaceWith, toImmutable } from '@/core/immutable';
import { DEAUTHENTICATE, DELETE_USER } from '@/core/session/actions';
import { REHYDRATE, withStored } from '@/core/store/rehydrate';
import { MESSAGES, SET_SECTION_SIZE, SET_SECTIONS_ORDER, TOGGLE_HOME_IMAGE } from '../actions';

export type View = {
  /** By home and section. */
  sectionPlatesSize: Record<string, Record<string, number>>;
  /** By home. Absent means shown. */
  showHomeImage: Record<string, boolean>;
  /** By home and section. */
  sectionsOrder: Record<string, Record<string, number>>;
  /** By screen. A screen whose message was put away keeps an empty list, or the message would come back. */
  messages: Record<string, InAppMessage[]>;
};

const initialView = toImmutable<View>({
  sectionPlatesSize: {},
  showHomeImage: {},
  sectionsOrder: {},
  messages: IN_APP_MESSAGES,
});

export const quickStartViewReducer = sliceReducer(initialView, {
  [SET_SECTION_SIZE]: (
    view,
    { homeId, sectionId, size }: { homeId: string; sectionId: string; size: number },
  ) => view.setIn(['sectionPlatesSize', homeId, sectionId], size),
  [TOGGLE_HOME_IMAGE]: (view, { homeId, show }: { homeId: string; show: boolean }) =>
    view.setIn(['showHomeImage', homeId], show),
  [SET_SECTIONS_ORDER]: (view, { homeId, items }: { homeId: string; items: Record<string, number> }) =>
    view.updateIn(['sectionsOrder', homeId], replaceWith(items)),

  [MESSAGES.SET]: (view, { screens }: { screens: View['messages'] }) =>
    view.update('messages', replaceWith(screens)),
  [MESSAGES.UPDATE]: (view, { screen, message }: { screen: string; message: InAppMessage }) =>
    view.updateIn(['messages', screen], replaceWith([message])),
  [MESSAGES.REMOVE]: (view, { screen }: { screen: string }) => view.setIn(['messages', screen], List()),

  [DEAUTHENTICATE.REQUEST]: () => initialView,
  [DELETE_USER.REQUEST]: () => initialView,
  // A screen that got its first message with an update of the app shows it.
  [REHYDRATE]: (view, { quickStart } = {}) =>
    quickStart
      ? withStored(view, quickStart.get('view')).update('messages', (stored) =>
          initialView.get('messages').merge(stored),
        )
      : view,
});
