/*
 * Keeps what the screens need to know beside the items themselves: which requests are running,
 * done or failed, and which items are expanded, folded, being renamed or being converted.
 * `requestView` and `requestFlags` supply the handlers for the usual course of a request. The
 * handlers written out here cover the exceptions and the marks, which are kept by the item's id.
 * Order matters in the reducer's object: a handler further down replaces an earlier one for the
 * same action type.
 */
import { requestFlags, requestView, sliceReducer } from '@/core/actions/slices';
import { toImmutable } from '@/core/immutable';
import type { TypedMap } from '@/core/typedMap';
import { atSignOut } from '../../atSignOut';
import { CARDLESS_PIONS_CACHE } from '../../information/actions';
import { TOGGLE_ACTION_PION, TOGGLE_EXPANDED, TOGGLE_JUST_CREATED } from '../actions';
import { PionsActionTypes as Types } from '../actionTypes';

type ByPion = Record<string, boolean>;

/**
 * The handlers below set `pionLoading`, `pionUpdateLoading` and `pionDeleteError` by name, so
 * renaming a key here means changing them too.
 */
const requests = requestView({
  pion: [null, Types.PION],
  pionCreate: ['pionCreated', Types.CREATE_PION],
  pionUpdate: ['pionUpdated', Types.UPDATE_PION],
  pionDelete: ['pionDeleted', Types.DELETE_PION],
});

export type View = typeof requests.idle & {
  expanded: ByPion;
  pionJustCreated: ByPion;
  editingTitle: ByPion;
  markedConvertingPions: ByPion;
  /**
   * True once a row is folded away; a failed deletion takes the mark out again.
   */
  foldedRows: ByPion;
  pionSelectorBarId: string | null;
  /** By folder, then by type of tile. */
  dismissedActionPions: Record<string, ByPion>;
  fetchingManuals: boolean;
  actionPionsLoading: boolean;
  actionPionError: unknown;
  /**
   * One set of flags for all pictures, although several pages may be read at once. Which page has
   * its answer is seen from `recognizedImage` in the data reducer.
   */
  recognizeTypePlateLoading: boolean;
  recognizedTypePlate: boolean;
  recognizeTypePlateLoadingError: unknown;
};
type PionsView = TypedMap<View>;

const initialState = toImmutable<View>({
  ...requests.idle,
  expanded: {},
  pionJustCreated: {},
  editingTitle: {},
  markedConvertingPions: {},
  foldedRows: {},
  pionSelectorBarId: null,
  dismissedActionPions: {},
  fetchingManuals: false,
  actionPionsLoading: false,
  actionPionError: null,
  recognizeTypePlateLoading: false,
  recognizedTypePlate: false,
  recognizeTypePlateLoadingError: null,
});

/**
 * An id without a mark counts as false, so the first toggle stores true and the second false. The
 * action says nothing of the wanted state: sent twice, it undoes itself.
 */
const toggle =
  (key: 'expanded' | 'pionJustCreated') =>
  (state: PionsView, { id }: { id: string }) =>
    state.update(key, (marks) => marks.update(id, false, (marked) => !marked));

const editing =
  (isEdited: boolean) =>
  (state: PionsView, { id }: { id: string }) =>
    state.update('editingTitle', (marks) => marks.set(id, isEdited));

/**
 * Called without the last argument it ends the conversion. An undefined id falls under "unknown",
 * at the start as at the end, so such a mark can still be cleared.
 */
const converting = (state: PionsView, id = 'unknown', isConverting = false) =>
  state.update('markedConvertingPions', (marks) => marks.set(id, isConverting));

/** The tiles that somebody dismissed stay away as long as the app runs. */
const signedOut = (state: PionsView): PionsView =>
  initialState.set('dismissedActionPions', state.get('dismissedActionPions'));

export const reducer = sliceReducer<PionsView>(initialState, {
  ...requests.handlers,
  // A fetched pion that lies in no folder arrives this way.
  [CARDLESS_PIONS_CACHE.UPDATE_PION]: (state) => state.set('pionLoading', false),
  // An open screen goes on showing the pion as last saved while the next change is under way.
  [Types.UPDATE_PION.FETCH]: (state) => state.set('pionUpdateLoading', true).set('pionUpdateError', null),
  // The item is still there after a failed deletion, so its row must unfold again. That is why
  // this stands in for the usual error handler.
  [Types.DELETE_PION.ERROR]: (state, { error = null, id }) =>
    state
      .merge({ pionDeleteLoading: false, pionDeleteError: toImmutable(error) })
      .deleteIn(['foldedRows', id]),
  [Types.FOLD_ROW]: (state, { id }) => state.update('foldedRows', (marks) => marks.set(id, true)),
  ...requestFlags<View>(Types.ACTION_PIONS, { loading: 'actionPionsLoading', error: 'actionPionError' }),
  ...requestFlags<View>(Types.RECOGNIZE_TYPE_PLATE, {
    loading: 'recognizeTypePlateLoading',
    done: 'recognizedTypePlate',
    error: 'recognizeTypePlateLoadingError',
  }),
  ...requestFlags<View>(Types.FIND_AND_CREATE_PDF_PION, { loading: 'fetchingManuals' }),

  [TOGGLE_EXPANDED.REQUEST]: toggle('expanded'),
  [TOGGLE_JUST_CREATED.REQUEST]: toggle('pionJustCreated'),
  [Types.EDITING_TITLE.START]: editing(true),
  [Types.EDITING_TITLE.FINISH]: editing(false),
  [Types.SELECTOR_BAR.SHOW]: (state, { id }) => state.set('pionSelectorBarId', id),
  [Types.SELECTOR_BAR.HIDE]: (state) => state.set('pionSelectorBarId', null),
  // `id` is the folder's. With folder "a" and type "t" the value lands in
  // `dismissedActionPions.a.t`, and `dismiss` false brings the tile back.
  [TOGGLE_ACTION_PION.REQUEST]: (state, { id, actionPionType, dismiss }) =>
    state.setIn(['dismissedActionPions', id, actionPionType], dismiss),

  [Types.CONVERT_PION.FETCH]: (state, { pion }) => converting(state, pion?.id, true),
  [Types.CONVERT_PION.SUCCESS]: (state, { convertedPion }) => converting(state, convertedPion?.id),
  // Without an id nobody can tell which conversion failed, so all marks are cleared rather than
  // leaving one item converting for good.
  [Types.CONVERT_PION.ERROR]: (state, { pionId }) =>
    pionId
      ? converting(state, pionId)
      : state.set('markedConvertingPions', initialState.get('markedConvertingPions')),
  // The id comes from the handler's third argument here; the payload is not used.
  [Types.CONVERT_PION.RESET_VIEW_STATUS]: (state, _, { id }) => converting(state, id),

  ...atSignOut(signedOut),
});
