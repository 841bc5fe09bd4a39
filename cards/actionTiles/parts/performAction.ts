/*
 * Turns a tapped to-do into what it suggests: a screen, an overlay, the camera, the scanner, a web
 * page or a fetch. The payload names an action, which is looked up in a table; creating an item
 * goes on to a second table by the kind of item, and editing one to a third that gives its screen.
 * A name that is not in its table starts nothing and raises no error.
 */
import type { List } from 'immutable';
import { openDirectCamera } from '@/capture/camera/directCamera';
import { captureAndCreateUrl } from '@/capture/links/createUrl';
import { openDirectDocumentScanner, type ScanRequest } from '@/capture/scanner/directDocumentScanner';
import { ActionPionTypes, PionTypes } from '@/core/constants/pions';
import type { ScreenNavigation } from '@/core/navigation/types';
import { type RouteName, RouteNames } from '@/core/routeNames';
import { dispatch, getState } from '@/core/store/storeRef';
import { getBrandPionsByCardId } from '@/data/cards/pionSelectors';
import { hasId } from '@/data/entries';
import { createCardTask } from '@/data/pions/actions';
import type { ImmutableCard, ImmutablePion } from '@/data/records';
import { openPage } from '@/ui/device/openPage';
import { Hints, withLimitedHint } from '@/ui/hints/hints';

export type ActionContext = {
  card: ImmutableCard;
  pions: List<ImmutablePion>;
  navigation: ScreenNavigation;
  /** Offers the ways to enter brand and model. */
  openSources: () => void;
  /** Offers the photos that were found for the product. */
  openProductPhotos: (tile: ImmutablePion) => void;
};

/**
 * Handlers give nothing back, so a caller can neither wait for what they start nor learn whether
 * they started anything.
 */
type Action = (tile: ImmutablePion, context: ActionContext) => void;

/**
 * The lines of the add sheet use the same hint id, so both places deal with one and the same hint.
 */
const withHint = withLimitedHint({ id: Hints.INFORMATION_TILES });

const placeOf = ({ card }: ActionContext) => ({ cardId: card.get('id'), title: card.get('title') });

const scan =
  (type: ScanRequest['type']): Action =>
  (_, { card }) =>
    openDirectDocumentScanner({ type, cardId: card.get('id') });
const takePhotos: Action = (_, { card }) => openDirectCamera({ card, multiple: true });
const addLink: Action = (_, { card }) => withHint(() => void captureAndCreateUrl({ cardId: card.get('id') }));

/**
 * Keyed by the payload's `pionType`. `Partial` makes each lookup possibly undefined, so the call
 * must keep its `?.`; a kind that is not listed then does nothing.
 */
const CREATE: Partial<Record<string, Action>> = {
  [PionTypes.NOTE]: (_, context) =>
    context.navigation.push(RouteNames.NOTE, { ...placeOf(context), isNew: true }),
  [PionTypes.PDF]: scan(PionTypes.PDF),
  [PionTypes.RECEIPT]: scan(PionTypes.RECEIPT),
  [PionTypes.TYPE_PLATE]: scan(PionTypes.TYPE_PLATE),
  [PionTypes.BRAND]: (_, context) =>
    withHint(() => context.navigation.push(RouteNames.BRAND, placeOf(context))),
  // The link itself decides which of the two it becomes.
  [PionTypes.URL]: addLink,
  [PionTypes.YOUTUBE]: addLink,
  [PionTypes.PHOTO]: takePhotos,
};

/** The screen on which an item of a type is edited. */
const PION_SCREENS: Partial<Record<string, RouteName>> = {
  [PionTypes.NOTE]: RouteNames.NOTE,
  [PionTypes.PHOTO]: RouteNames.PHOTO,
  [PionTypes.PDF]: RouteNames.PDF,
  [PionTypes.BRAND]: RouteNames.BRAND,
  [PionTypes.RECEIPT]: RouteNames.RECEIPT,
  [PionTypes.TYPE_PLATE]: RouteNames.CAPTURE_CONTENT_SCREEN,
  [PionTypes.AR_NOTE]: RouteNames.AR_NOTE,
};

/**
 * The screen's name comes out of the payload as plain data, so it is compared with the known names
 * before it reaches the navigator. `Nowhere`, for example, is dropped here.
 */
const isRouteName = (name: unknown): name is RouteName => Object.values<unknown>(RouteNames).includes(name);

const ACTIONS: Partial<Record<string, Action>> = {
  [ActionPionTypes.ENTER_BRAND_AND_MODEL]: (_, { openSources }) => openSources(),
  [ActionPionTypes.FETCH_PRODUCT_PHOTOS]: (tile, { openProductPhotos }) => openProductPhotos(tile),
  [ActionPionTypes.FETCH_MANUAL]: (_, { card }) => {
    // Only the first product of the folder counts. Without one there is no brand or model to
    // search by, so no task is made.
    const product = getBrandPionsByCardId(getState(), card.get('id')).first();
    if (!product) return;
    const payload = { brand: product.get('brand'), model: product.get('model') };
    // The task carries the type `MANUAL`, not the `FETCH_MANUAL` that the to-do itself has.
    dispatch(createCardTask.fetch({ card: card.get('id'), type: ActionPionTypes.MANUAL, payload }));
  },
  [ActionPionTypes.URL]: (tile) => {
    const url = tile.get('payload')?.get('url');
    // A to-do without an address opens nothing. The opening is not awaited, so the handler returns
    // before the page is there.
    if (url) void openPage(url);
  },
  [ActionPionTypes.NAVIGATION]: (tile, { card, navigation }) => {
    const name = tile.get('payload')?.get('toScreen');
    // `ADD` is tested first because it is a route name too, and the next branch would open it
    // without parameters. It becomes a card screen with no id or title, in the same home as the
    // current folder.
    if (name === RouteNames.ADD)
      navigation.push(RouteNames.CARD, { id: null, title: null, tags: [], home: card.get('home') });
    // The server names only screens that need no parameters.
    else if (isRouteName(name)) navigation.navigate(name as typeof RouteNames.BROWSE);
  },
  [ActionPionTypes.CREATE_PION]: (tile, context) =>
    CREATE[tile.get('payload')?.get('pionType') ?? '']?.(tile, context),
  [ActionPionTypes.EDIT_PION]: (tile, context) => {
    const id = tile.get('pionId');
    // The item is sought among those in the context, so one that has gone from the folder is not
    // found and no screen opens.
    const pion = context.pions.find(hasId(id));
    const screen = PION_SCREENS[pion?.get('type') ?? ''];
    if (!pion || !screen) return;
    // The id goes out as both `id` and `pionId`, next to the item itself, so one set of parameters
    // serves all the screens in the table. The cast below only satisfies the types.
    const named = { id, pionId: id, pion, subtitle: pion.get('brand') };
    context.navigation.push(screen as typeof RouteNames.NOTE, { ...placeOf(context), ...named });
  },
  [ActionPionTypes.TAKE_ROOM_PHOTOS]: takePhotos,
};

/** Starts what a to-do suggests. The types that are missing here are done by dismissing them. */
export const performAction: Action = (tile, context) =>
  ACTIONS[tile.get('payload')?.get('actionType') ?? '']?.(tile, context);
