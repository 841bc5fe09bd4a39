/*
 * Lets a list be dragged into a new order on a working copy, for any type that has a row in the
 * two tables: REORDER_KINDS tells how to draw and name an item, confirmReorder what to do with the
 * result. Dragging, editing and tagging all change the same local data. Confirming hands that data
 * over together with the ids known at the start, then leaves the screen; cancelling just leaves,
 * and the copy is lost. A way to open the screen again with the unfinished order goes along with
 * the confirmation.
 */
import { useCallback, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useSelector } from 'react-redux';
import { REORDER_ITEM_TYPES } from '@/core/constants/lists';
import { t } from '@/core/i18n/translate';
import { toImmutable, toPlain } from '@/core/immutable';
import { NavigationService } from '@/core/navigation/NavigationService';
import { RouteActions } from '@/core/navigation/RouteActions';
import type { ScreenNavigation, ScreenProps } from '@/core/navigation/types';
import { RouteNames } from '@/core/routeNames';
import type { RootState } from '@/core/store/types';
import { showAllFoldersTab } from '@/data/cards/selectors';
import { TaggingOverlayContainer } from '@/pions/tagging/TaggingOverlayContainer';
import type { PickedTag } from '@/pions/tagging/types';
import { Touchable } from '@/ui/buttons/touchables/Touchable';
import { useStatusBarStyle } from '@/ui/hooks/useStatusBarStyle';
import { useFrame } from '@/ui/layers/useFrame';
import { DragSortList } from '@/ui/lists/DragSortList';
import { RowSwitch } from '@/ui/rows/RowSwitch';
import { Color, FontStyle, Padding, ROW_MINHEIGHT, ShadowStyles, STATUS_BAR_HEIGHT } from '@/ui/tokens';
import { ConfirmBar } from './parts/ConfirmBar';
import { confirmReorder } from './parts/confirmReorder';
import { hasTile, REORDER_KINDS } from './parts/kinds';
import { ListHeader } from './parts/ListHeader';
import { withOrder } from './parts/withOrder';

/** An item of any of the lists. Only the list's row in the two tables knows more of it. */
type Item = { id?: string | null; title?: unknown; sortingType?: string };
/**
 * One row lends its type to all of them, since the type of the list is known only at run time.
 * This is why items are cast to never below: the compiler does not check that an item fits its
 * kind, so the route must pass matching type and data.
 */
type AnyKind = (typeof REORDER_KINDS)['favorites'];

const { HOME_SHORTCUTS, HOME_IMAGES, QUICK_ACTIONS } = REORDER_ITEM_TYPES;
/**
 * Handed to the list as liftBy.
 */
const HOLD = 120;

/**
 * Quick actions have their own backdrop. Pictures get the cover only if the first is the main one,
 * and other lists get none.
 */
function backdropOf(type: string, hasMainImage: boolean) {
  if (type === QUICK_ACTIONS) return 'quickActions';
  return type === HOME_IMAGES && hasMainImage ? 'cover' : undefined;
}

/** A tag that was just typed has no id, a picture no title, and the title of a perspective is a function. */
const keyOf = ({ id, title, sortingType }: Item) =>
  [id, typeof title === 'string' ? title : sortingType].join(' ');

/** Puts any of the app's lists in another order by hand. Nothing changes before it is confirmed. */
export function ReorderScreen({ navigation, route }: ScreenProps<'Reorder'>) {
  // The parameters only give the starting values of the state below, so later changes to them do
  // not replace what the person has arranged.
  const { type, headerTitle, hasMainImage = false, homeId } = route.params;
  const kind = REORDER_KINDS[type] as unknown as AnyKind;
  const isShown = useSelector((state: RootState) => showAllFoldersTab(state, homeId));
  const [data, setData] = useState<readonly Item[]>(route.params.data);
  // Kept from the first opening, also when the screen is opened again with changed data, so that
  // the confirmation can compare with the list as it was. Items without an id are left out: ids
  // "a", none and "b" give ["a", "b"].
  const [knownIds] = useState(route.params.knownIds ?? data.flatMap(({ id }) => id ?? []));
  const [showsAllFolders, setShowsAllFolders] = useState(isShown);
  const [isTagging, setTagging] = useState(false);
  const { height } = useFrame();
  useStatusBarStyle('dark-content');

  // A grid leaves out items without a tile, but they stay in data. That is why a new order goes
  // through withOrder with the full data, as setting the visible items directly would lose the
  // hidden ones.
  const shown = kind.isGrid ? data.filter(hasTile) : [...data];

  const renderItem = useCallback(
    ({ item, index, isActive }: { item: Item; index: number; isActive: boolean }) => {
      // Being the cover depends on position alone: whichever picture is dragged to the front is
      // drawn as primary. The flag is put on a copy for drawing, not into data.
      const isCover = hasMainImage && index === 0;
      // Works on the latest items through the updater function, so renderItem need not depend on
      // data and stays the same while the order changes. The item is found by its key, so two
      // items with equal keys would both be replaced.
      const change = (changed: Item) =>
        setData((items) => items.map((other) => (keyOf(other) === keyOf(item) ? changed : other)));
      return (
        <View style={[kind.isGrid && styles.cell, isActive && liftedBy(kind.isGrid ? 1.1 : 1.05)]}>
          {kind.draw({
            item: (hasMainImage ? { ...item, primary: isCover } : item) as never,
            onChange: change as never,
            navigation: navigation as ScreenNavigation,
          })}
        </View>
      );
    },
    [kind, hasMainImage, navigation],
  );

  // The data is captured before leaving. openAgain goes through NavigationService because it may
  // be called after this screen has been closed, and it pushes the route with the arranged data in
  // place of the original.
  const confirm = () => {
    const left = { ...route.params, data, knownIds } as typeof route.params;
    const openAgain = () => NavigationService.dispatch(RouteActions.push(RouteNames.REORDER, left));
    confirmReorder[type](data as never[], { homeId: homeId ?? '', knownIds, showsAllFolders, openAgain });
    navigation.goBack();
  };

  // Space of half the frame height below the list, 400 for a height of 800, lets the last items be
  // scrolled well up the screen. The tags are converted only while tagging is open, and saving
  // them replaces the whole working copy.
  return (
    <View style={styles.screen}>
      <DragSortList
        data={shown}
        keyExtractor={keyOf}
        getLabel={(item) => kind.getName(item as never)}
        renderItem={renderItem}
        onReorder={(ordered) => setData(withOrder(data, ordered))}
        liftBy={HOLD}
        columns={kind.isGrid ? 3 : 1}
        gap={kind.isGrid ? TILES_APART : ROWS_APART}
        contentContainerStyle={[styles.content, { paddingBottom: height / 2 }]}
        header={
          <ListHeader title={headerTitle} backdrop={backdropOf(type, hasMainImage)}>
            {type === HOME_SHORTCUTS && (
              <RowSwitch
                data={{
                  title: t('reorderScreen.all'),
                  value: showsAllFolders,
                  onValueChange: setShowsAllFolders,
                  withoutTapFeedback: true,
                  rowStyle: styles.all,
                }}
              />
            )}
          </ListHeader>
        }
        footer={
          type === HOME_SHORTCUTS && (
            <Touchable onPress={() => setTagging(true)} style={styles.addOrRemove}>
              <Text style={styles.addOrRemoveText}>{t('reorderScreen.addOrRemove')}</Text>
            </Touchable>
          )
        }
      />
      <ConfirmBar onCancel={navigation.goBack} onConfirm={confirm} />
      <TaggingOverlayContainer
        visible={isTagging}
        save={(tags) => setData(toPlain(tags))}
        close={() => setTagging(false)}
        homeId={homeId ?? ''}
        tags={isTagging ? toImmutable(data as PickedTag[]) : undefined}
        backButtonTitle={t('header.back')}
      />
    </View>
  );
}

/**
 * These two are used by the styles when the module loads, so they have to stay above them. The
 * component can stand higher up, since it reads them only when it renders.
 */
const ROWS_APART = 2 * Padding.SMALL;
/** Three tiles and the spaces beside and between them fill the width. */
const TILES_APART = 1.5 * Padding.SMALL;

/**
 * The look of an item while it is dragged. A tile grows more than a row: 100 wide becomes 110 in a
 * grid, but 105 in a list, where rows are already wide.
 */
const liftedBy = (scale: number) => ({
  ...ShadowStyles.SHADOW_16,
  borderRadius: 12,
  transform: [{ rotate: '5deg' }, { scale }],
});

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Color.WHITE },
  content: { paddingHorizontal: TILES_APART, paddingTop: STATUS_BAR_HEIGHT },
  all: { paddingHorizontal: Padding.MEDIUM, marginBottom: Padding.SMALL },
  cell: { alignItems: 'center' },
  addOrRemove: {
    minHeight: ROW_MINHEIGHT,
    marginTop: ROWS_APART,
    borderRadius: 12,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: Color.BUTTON_BLUE_TEXT_COLOR,
  },
  addOrRemoveText: { ...FontStyle.TITLE_TINY, color: Color.WHITE },
});
