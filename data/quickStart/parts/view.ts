import { List } from 'immutable';
import { sliceReducer } from '@/core/actions/slices';
import { IN_APP_MESSAGES, type InAppMessage } from '@/core/constants/guidance';
import { replaceWith, toImmutable } from '@/core/immutable';
import { REHYDRATE, withStored } from '@/core/store/rehydrate';
import type { Immutable } from '@/core/typedMap';
import { AUTHENTICATE } from '../../general/actions';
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

export const initialView = toImmutable<View>({
  sectionPlatesSize: {},
  showHomeImage: {},
  sectionsOrder: {},
  messages: IN_APP_MESSAGES,
});

/** What was read or put away stays so. The words, and messages for further screens, come with an update of the app. */
function updated(messages?: Immutable<View['messages']>) {
  const current = initialView.get('messages');
  return current.map((latest, screen) =>
    (messages?.get(screen) ?? latest).map((message) =>
      message
        .merge(latest.first() ?? {})
        .merge({ read: message.get('read'), collapsed: message.get('collapsed') }),
    ),
  );
}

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

  [AUTHENTICATE.REQUEST]: (view) => view.update('messages', updated),
  [REHYDRATE]: (view, { quickStart } = {}) => {
    // Older versions had these here.
    const stored = quickStart?.get('view')?.deleteAll(['userId', 'messagesOf']);
    return withStored(view, stored).update('messages', updated);
  },
});
