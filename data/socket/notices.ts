import { AppState } from 'react-native';
import { isKavloApp } from '@/core/config';
import { currentHomeId } from '@/core/session/selectors';
import type { AppAction, RootState } from '@/core/store/types';
import { fetchHomeTimeline } from '../general/actions';
import { home, homeInvites, pendingHomeInvites } from '../homes/actions';
import {
  fetchActionPions,
  fetchCardCrows,
  fetchTipPions,
  type InfoData,
  prefetchCard,
  prefetchPion,
} from '../notification/actions';
import { convertPion, pion } from '../pions/actions';
import { isMarkedConverting } from '../pions/selectors';
import { suggestedActions } from '../quickStart/actions';
import { resync } from '../tasks/actions';

const SOCKET_PREFETCH_EVENTS = {
  PREFETCH_CARD: 'prefetchCard',
  PREFETCH_CARD_ACTION_PIONS: 'prefetchCardActionPions',
  PREFETCH_CARD_TIP_PIONS: 'prefetchCardTipPions',
  PREFETCH_PION: 'prefetchPion',
  PREFETCH_HOME: 'prefetchHome',
  PREFETCH_TIMELINE: 'prefetchTimeline',
  PREFETCH_SHARE_HOME_INVITES: 'prefetchShareHomeInvites',
  PREFETCH_CARD_CROWS: 'prefetchCardCrows',
  PREFETCH_SUGGESTED_ACTION: 'prefetchSuggestedAction',
} as const;
const EVENTS = SOCKET_PREFETCH_EVENTS;
/** The server's yes to the token, at every connect. */
export const LINE_IS_UP = 'authorized';

/** A notice carries ids, never the data. Each kind has those that its answer reads. */
type Notice = InfoData & Record<'cardId' | 'homeId' | 'pionId', string>;
type Answer = (notice: Notice, state: RootState) => (AppAction | false | '')[];

/** What changed while nobody was looking is fetched, but not announced. */
const refreshCard = (id: string, infoData: InfoData) =>
  prefetchCard({
    id,
    infoData: AppState.currentState === 'active' ? infoData : { ...infoData, skipInternal: true },
  });

const ANSWERS = new Map<string, Answer>([
  [EVENTS.PREFETCH_CARD, ({ cardId, ...infoData }) => [refreshCard(cardId, infoData)]],
  [EVENTS.PREFETCH_CARD_ACTION_PIONS, ({ cardId }) => [fetchActionPions({ card: cardId })]],
  [EVENTS.PREFETCH_CARD_TIP_PIONS, ({ cardId }) => [fetchTipPions({ card: cardId })]],
  [EVENTS.PREFETCH_CARD_CROWS, ({ cardId }) => [isKavloApp && fetchCardCrows({ cardId })]],
  [
    EVENTS.PREFETCH_PION,
    ({ cardId, pionId }, state) => [
      isMarkedConverting(state, pionId) && convertPion.resetViewStatus(pionId),
      cardId ? prefetchPion({ cardId, pionId }) : pion.fetch({ id: pionId }),
    ],
  ],
  [EVENTS.PREFETCH_HOME, ({ homeId }) => [homeId && home.fetch({ id: homeId })]],
  [
    EVENTS.PREFETCH_TIMELINE,
    ({ homeId, cardId, ...infoData }) => [
      fetchHomeTimeline.fetch({ homeId }),
      cardId && refreshCard(cardId, infoData),
    ],
  ],
  [EVENTS.PREFETCH_SHARE_HOME_INVITES, () => [pendingHomeInvites.fetch(), homeInvites.check()]],
  // What belongs to no screen. The screens themselves catch up after a gap.
  [LINE_IS_UP, () => [homeInvites.check(), resync.listsAndTasks()]],
  [
    EVENTS.PREFETCH_SUGGESTED_ACTION,
    (_, state) => [suggestedActions.fetch({ homeId: currentHomeId(state) })],
  ],
]);

/** What a notice of the server has the app fetch again. One that is not known asks for nothing. */
export const actionsOfNotice = (name: string, notice: unknown, state: RootState): AppAction[] =>
  ANSWERS.get(name)?.((notice ?? {}) as Notice, state).filter((action): action is AppAction =>
    Boolean(action),
  ) ?? [];
