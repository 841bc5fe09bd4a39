import { useCallback, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useSelector } from 'react-redux';
import { REORDER_ITEM_TYPES } from '@/core/constants/lists';
import { t } from '@/core/i18n/translate';
import { toImmutable, toPlain } from '@/core/immutable';
import type { ScreenNavigation, ScreenProps } from '@/core/navigation/types';
import type { RootState } from '@/core/store/types';
import { showAllFoldersTab } from '@/data/cards/selectors';
import {
  TaggingOverlayContainer,
  type TaggingOverlayContainerProps,
} from '@/pions/tagging/TaggingOverlayContainer';
import type { PickedTag } from '@/pions/tagging/types';
import { ButtonColors, RoundedButton, RoundedButtonSize } from '@/ui/components/RoundedButton';
import { Touchable } from '@/ui/components/touchables/Touchable';
import { useStatusBarStyle } from '@/ui/hooks/useStatusBarStyle';
import { useSystemBar } from '@/ui/hooks/useSystemBar';
import { useFrame } from '@/ui/layers/useFrame';
import { DragSortList } from '@/ui/lists/DragSortList';
import { RowSwitch } from '@/ui/rows/RowSwitch';
import { Color, FontStyle, Padding, ROW_MINHEIGHT, ShadowStyles, STATUS_BAR_HEIGHT } from '@/ui/tokens';
import { Backdrop } from './parts/Backdrop';
import { confirmReorder } from './parts/confirmReorder';
import { hasTile, REORDER_KINDS } from './parts/kinds';
import { withOrder } from './parts/withOrder';

/** An item of any of the lists. Only the list's row in the two tables knows more of it. */
type Item = { id?: string | null; title?: unknown; sortingType?: string };
type AnyKind = (typeof REORDER_KINDS)['favorites'];

const { HOME_SHORTCUTS, HOME_IMAGES, QUICK_ACTIONS } = REORDER_ITEM_TYPES;
const HOLD = 120;

/** A tag that was just typed has no id, a picture no title, and the title of a perspective is a function. */
const keyOf = ({ id, title, sortingType }: Item) =>
  [id, typeof title === 'string' ? title : sortingType].join(' ');

/** Puts any of the app's lists in another order by hand. Nothing changes before it is confirmed. */
export function ReorderScreen({ navigation, route }: ScreenProps<'Reorder'>) {
  const { type, headerTitle, hasMainImage = false, homeId } = route.params;
  const kind = REORDER_KINDS[type] as unknown as AnyKind;
  const isShown = useSelector((state: RootState) => showAllFoldersTab(state, homeId));
  const [data, setData] = useState<readonly Item[]>(route.params.data);
  const [showsAllFolders, setShowsAllFolders] = useState(isShown);
  const [isTagging, setTagging] = useState(false);
  const { height } = useFrame();
  const systemBar = useSystemBar();
  useStatusBarStyle('dark-content');

  const shown = kind.isGrid ? data.filter(hasTile) : [...data];

  const renderItem = useCallback(
    ({ item, index, isActive }: { item: Item; index: number; isActive: boolean }) => {
      const isCover = hasMainImage && index === 0;
      const change = (changed: Item) =>
        setData((items) => items.map((other) => (keyOf(other) === keyOf(item) ? changed : other)));
      return (
        <View
          style={[kind.isGrid && styles.cell, isActive && (kind.isGrid ? styles.liftedTile : styles.lifted)]}
        >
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

  const confirm = () => {
    confirmReorder[type](data as never[], { homeId: homeId ?? '', showsAllFolders });
    navigation.goBack();
  };

  const endTagging = (tags?: Parameters<TaggingOverlayContainerProps['close']>[0]) => {
    setTagging(false);
    if (tags) setData(toPlain(tags));
  };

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
          <View>
            <Text role="heading" maxFontSizeMultiplier={1.5} style={styles.title}>
              {headerTitle}
            </Text>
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
            {type === QUICK_ACTIONS && <Backdrop of="quickActions" />}
            {type === HOME_IMAGES && hasMainImage && <Backdrop of="cover" />}
          </View>
        }
        footer={
          type === HOME_SHORTCUTS && (
            <Touchable onPress={() => setTagging(true)} style={styles.addOrRemove}>
              <Text style={styles.addOrRemoveText}>{t('reorderScreen.addOrRemove')}</Text>
            </Touchable>
          )
        }
      />
      <View style={[styles.buttons, { bottom: systemBar + 2 * Padding.SMALL }]}>
        <RoundedButton
          title={t('common.cancel')}
          size={RoundedButtonSize.LARGE}
          buttonColor={ButtonColors.GREY}
          onPress={navigation.goBack}
          touchableContainerStyle={styles.button}
        />
        <RoundedButton
          title={t('common.confirm')}
          size={RoundedButtonSize.LARGE}
          withShadow
          onPress={confirm}
          touchableContainerStyle={styles.button}
        />
      </View>
      <TaggingOverlayContainer
        visible={isTagging}
        close={endTagging}
        homeId={homeId ?? ''}
        tags={isTagging ? toImmutable(data as PickedTag[]) : undefined}
        backButtonTitle={t('header.back')}
      />
    </View>
  );
}

const ROWS_APART = 2 * Padding.SMALL;
/** Three tiles and the spaces beside and between them fill the width. */
const TILES_APART = 1.5 * Padding.SMALL;

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Color.WHITE },
  content: { paddingHorizontal: TILES_APART, paddingTop: STATUS_BAR_HEIGHT },
  title: {
    ...FontStyle.TITLE_TINY,
    color: Color.BLACK(100),
    textAlign: 'center',
    marginVertical: 2 * Padding.SMALL,
  },
  all: { paddingHorizontal: Padding.MEDIUM, marginBottom: Padding.SMALL },
  cell: { alignItems: 'center' },
  lifted: { ...ShadowStyles.SHADOW_16, borderRadius: 12, transform: [{ rotate: '5deg' }, { scale: 1.05 }] },
  liftedTile: {
    ...ShadowStyles.SHADOW_16,
    borderRadius: 12,
    transform: [{ rotate: '5deg' }, { scale: 1.1 }],
  },
  addOrRemove: {
    minHeight: ROW_MINHEIGHT,
    marginTop: ROWS_APART,
    borderRadius: 12,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: Color.BUTTON_BLUE_TEXT_COLOR,
  },
  addOrRemoveText: { ...FontStyle.TITLE_TINY, color: Color.WHITE },
  buttons: {
    position: 'absolute',
    left: 2 * Padding.SMALL,
    right: 2 * Padding.SMALL,
    flexDirection: 'row',
    gap: 2 * Padding.SMALL,
  },
  button: { flex: 1 },
});
