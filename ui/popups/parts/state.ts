import { EVENTS } from '@/core/analytics/events';
import { DATE } from '@/core/dates/dates';
import { iconSize } from '@/ui/tokens';
import { Alignment, type ModalScreenOptions, type PopupOptions, PopupType } from '../types';

/** One flat record serves the popup and the modal screen; each reads its own keys. */
export type CurrentOptions = ModalScreenOptions & { type?: PopupType; [option: string]: unknown };

export type PopupState = {
  visible: boolean;
  options: CurrentOptions;
  /** Counts the openings, so that one that follows a closing in the same turn is still told apart. */
  opening: number;
  /** Each opens once no other is shown. */
  waiting: readonly PopupOptions[];
};

const nothing = () => null;

/** The options while no popup is shown. They are never merged into an opener's. */
const CLOSED: CurrentOptions = {
  type: PopupType.CONFIRM,
  eventType: EVENTS.GLOBAL_POPUP_ACTION,
  onPressFirstButton: nothing,
  onPressSecondButton: nothing,
  bottomButtonPress: nothing,
  topButtonPress: nothing,
  onItemPress: nothing,
  onClose: nothing,
  handleChangeLevelOfDetails: nothing,
  onChangeHome: nothing,
  allowFontScaling: false,
  buttonBordered: false,
  pickerItems: [],
  selected: [],
  underlineItems: true,
  iconSize: iconSize.normal,
  showCloseButton: false,
  showSelectAll: false,
  multiSelect: false,
  categoryContent: false,
  timeGranularity: DATE,
  showLevelOfDetails: false,
  numericPicker: false,
  suggestions: [],
  showAllHomes: false,
  filterModeOnly: false,
  data: { type: Alignment.VERTICAL, items: [] },
  loading: false,
  hasHapticFeedback: true,
  presentModalScreen: false,
  renderModalScreen: nothing,
  presentationStyle: 'pageSheet',
  animationType: 'slide',
  transparent: false,
  statusBarTranslucent: false,
};

export const initialState: PopupState = { visible: false, options: CLOSED, opening: 0, waiting: [] };

export const getModalScreenProps = (options: ModalScreenOptions): ModalScreenOptions => ({
  presentModalScreen: options.presentModalScreen,
  presentationStyle: options.presentationStyle,
  animationType: options.animationType,
  statusBarTranslucent: options.statusBarTranslucent,
  transparent: options.transparent,
  renderModalScreen: options.renderModalScreen,
});

const keepingModalScreen = (state: PopupState, options: CurrentOptions) => ({
  ...options,
  ...getModalScreenProps(state.options),
});

/** A popup that is shown keeps its options: without them it would turn into a confirmation with nothing on it. */
const withModalScreen = (state: PopupState, screen: ModalScreenOptions): PopupState => ({
  ...state,
  options: state.visible ? { ...state.options, ...getModalScreenProps(screen) } : screen,
});

const withPopup = (state: PopupState, options: PopupOptions): PopupState => ({
  ...state,
  visible: true,
  options: keepingModalScreen(state, options),
  opening: state.visible ? state.opening : state.opening + 1,
});

export function withNextPopup(state: PopupState): PopupState {
  const [next, ...waiting] = state.waiting;
  return next && !state.visible ? withPopup({ ...state, waiting }, next) : state;
}

/** Each operation starts from what the one before it left, also when several run in one turn. */
export const createOperations = (change: (update: (state: PopupState) => PopupState) => void) => ({
  /** Shows a popup in place of any other. */
  showOverlay: (options: PopupOptions) => change((state) => withPopup(state, options)),

  /** The same for one that comes with an answer: somebody may be choosing in another by then, which it waits for. */
  showOverlayInTurn: (options: PopupOptions) =>
    change((state) => ({ ...state, waiting: [...state.waiting, options] })),

  hideOverlay: () =>
    change((state) => ({ ...state, visible: false, options: keepingModalScreen(state, CLOSED) })),

  /** Changes the popup that is shown, in place. */
  updateOptions: (changed: Partial<PopupOptions>) =>
    change((state) => ({ ...state, options: { ...state.options, ...changed } })),

  reset: () => change((state) => ({ ...state, options: keepingModalScreen(state, CLOSED) })),

  /** Presents a screen over the app in place of any other. Popups open above it. */
  showModalScreen: (options: ModalScreenOptions) =>
    change((state) => withModalScreen(state, { presentModalScreen: true, ...options })),

  hideModalScreen: () => change((state) => withModalScreen(state, CLOSED)),
});

export type PopupOperations = ReturnType<typeof createOperations>;
