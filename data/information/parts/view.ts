/*
 * Remembers how the Files tab looks for each home: its tabs with their counts, the view chosen for
 * each kind of item, and tile sizes by section. `SET` gives a home its first tabs, `UPDATE`
 * recounts them, `ADD` counts one item more and `REORDER` replaces the list. These handlers work
 * on plain arrays and write through `withShortcuts`. A tab's `active` may be undefined, and then
 * its counts decide whether it shows.
 */
import { type Handler, sliceReducer } from '@/core/actions/slices';
import { replaceWith, toImmutable, toPlain } from '@/core/immutable';
import { REHYDRATE, withStored } from '@/core/store/rehydrate';
import type { TypedMap } from '@/core/typedMap';
import { atSignOut } from '../../atSignOut';
import { defaultShortcutSorting } from '../../filesTab';
import type { viewSelectorType } from '../../records';
import { SET_SHORTCUT_SECTION_SIZE, SHORTCUTS, type Shortcut, VIEW_SHORTCUT } from '../actions';

export type View = {
  /** By home, in the order of the tabs. */
  shortcuts: Record<string, Shortcut[]>;
  /** By home and kind of item. */
  viewSelectors: Record<string, Record<string, viewSelectorType>>;
  /** By home, kind of item and section. */
  sectionPlatesSize: Record<string, Record<string, Record<string, number>>>;
};
type State = TypedMap<View>;

const initialView = toImmutable<View>({ shortcuts: {}, viewSelectors: {}, sectionPlatesSize: {} });

type HomeId = string | null | undefined;
type Counted = { shortcutTags?: Shortcut[]; homeId: HomeId; cardless?: boolean };
type Added = { pionType: string; homeId: HomeId; cardless: boolean; active: boolean | null };

const shortcutsOf = (view: State, homeId: HomeId) => toPlain(view.getIn(['shortcuts', homeId]));

/**
 * A missing home or list returns the same view, so handlers can pass on undefined without a check.
 */
const withShortcuts = (view: State, homeId: HomeId, shortcuts: Shortcut[] | undefined): State =>
  homeId && shortcuts ? view.updateIn(['shortcuts', homeId], replaceWith(shortcuts)) : view;

const isEmpty = ({ count, cardlessCount }: Shortcut) => !count && !cardlessCount;

const countField = (cardless?: boolean) => (cardless ? 'cardlessCount' : 'count');

/**
 * New counts leave the order of the tabs alone, and what the person has chosen: a tab that was switched off, or switched
 * on while it was empty.
 */
const recount: Handler<State> = (view, { shortcutTags: counters, homeId, cardless }: Counted) => {
  // With no counters, each tab below would find none and lose its count.
  if (!counters?.length) return view;
  const field = countField(cardless);
  const recounted = shortcutsOf(view, homeId)?.map((shortcut) => {
    const counter = counters.find(({ title }) => title === shortcut.title);
    // Emptiness is judged by the old counts. A tab with `active: true` and a count of 0 was
    // switched on while empty and stays on, while one with a count of 1 takes what the counter
    // says, or undefined.
    const isChosen = shortcut.active === false || isEmpty(shortcut);
    return {
      ...shortcut,
      active: (isChosen ? shortcut.active : undefined) ?? counter?.active,
      [field]: counter?.[field],
    };
  });
  // Counters become the tabs where none are stored. Otherwise a counter whose kind has no tab is
  // dropped.
  return withShortcuts(view, homeId, recounted ?? counters);
};

/** The first item of its kind brings the tab out. No item hides one. */
const countOneMore: Handler<State> = (view, { pionType, homeId, cardless, active }: Added) => {
  const field = countField(cardless);
  const counted = shortcutsOf(view, homeId)?.map((shortcut) => {
    if (shortcut.title !== pionType) return shortcut;
    // `isEmpty` looks at the counts before this item: with `active: false`, a count of 0 turns the
    // tab on and becomes 1, whereas a `cardlessCount` of 3 leaves it off unless the action asks
    // for it.
    return {
      ...shortcut,
      active: active || isEmpty(shortcut) || shortcut.active,
      [field]: (shortcut[field] ?? 0) + 1,
    };
  });
  // A home without stored tabs has nothing to count on, so the view stays as it is.
  return withShortcuts(view, homeId, counted);
};

type OfKind = { homeId: string; pionType: string };

/**
 * The first choice starts from the defaults, so the fields that were not chosen are filled as
 * well.
 */
const chooseView =
  (field: keyof viewSelectorType): Handler<State> =>
  (view, { homeId, pionType, [field]: value }: OfKind & viewSelectorType) =>
    view.updateIn(['viewSelectors', homeId, pionType], (chosen) =>
      (chosen ?? toImmutable<viewSelectorType>(defaultShortcutSorting)).set(field, value),
    );

export const informationViewReducer = sliceReducer<State>(initialView, {
  [SHORTCUTS.SET]: (view, { shortcutTags, homeId }: Counted) =>
    withShortcuts(view, homeId, shortcutsOf(view, homeId) ?? shortcutTags),
  [SHORTCUTS.UPDATE]: recount,
  [SHORTCUTS.ADD]: countOneMore,
  [SHORTCUTS.REORDER]: (view, { items, homeId }) => withShortcuts(view, homeId, items),

  [VIEW_SHORTCUT.UPDATE_VIEW_MODE]: chooseView('view'),
  [VIEW_SHORTCUT.UPDATE_ORDER_DIRECTION]: chooseView('orderDirection'),
  [VIEW_SHORTCUT.UPDATE_ORDER_BY]: chooseView('orderBy'),
  [SET_SHORTCUT_SECTION_SIZE]: (
    view,
    { homeId, pionType, sectionId, size }: OfKind & { sectionId: string; size: number },
  ) => view.setIn(['sectionPlatesSize', homeId, pionType, sectionId], size),

  ...atSignOut(() => initialView),
  [REHYDRATE]: (view, { information } = {}) => withStored(view, information?.get('view')),
});
