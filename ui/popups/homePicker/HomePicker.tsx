/*
 * Builds the lines of the home sheet from its props and draws each as a row, with homes and
 * actions brought into one shape. A press closes the sheet and then passes the item on; what a
 * home or an action leads to is left to the caller. It keeps no state, so the marked row follows
 * the ids it is given.
 */
import { StyleSheet } from 'react-native';
import { isVorlaApp } from '@/core/config';
import { t } from '@/core/i18n/translate';
import type { Home } from '@/data/records';
import { ADD_NEW_HOME_ITEM, ALL_HOMES_ITEM, REORDER_HOMES_ITEM } from '@/ui/rows/pseudoItems';
import { Color, Padding } from '@/ui/tokens';
import { leavingAbove, PopupSheet, SHEET_BOTTOM_PADDING } from '../PopupSheet';
import { PickerHeading } from '../parts/headings';
import { DEFAULT_HOME_PICTURE, RowHomePicker } from './RowHomePicker';

/**
 * The pseudo items carry an `id` as homes do, which lets a caller tell them apart by id alone.
 */
export type HomePickerItem =
  Home | typeof ALL_HOMES_ITEM | typeof REORDER_HOMES_ITEM | typeof ADD_NEW_HOME_ITEM;

type Props = {
  visible: boolean;
  homes: readonly Home[];
  currentHomeId?: string | null;
  /** Shown as chosen in place of the current home. */
  selectedHomeId?: string | null;
  showAllHomes?: boolean;
  /** Only the homes: none can be added or reordered while something is being shared into the app. */
  isShareModal?: boolean;
  hideOverlay: () => void;
  onPressHome: (item: HomePickerItem) => void;
};

/**
 * A missing or empty picture address falls back to the packaged picture, and a home without a
 * title gets an empty one.
 */
const homeLine = (home: Home) => ({
  item: home,
  title: home.title ?? '',
  icon: home.image?.mediumUrl ? { uri: home.image.mediumUrl } : DEFAULT_HOME_PICTURE,
});

/**
 * An action's title is a function, called anew each time the lines are built.
 */
const actionLine = (item: typeof REORDER_HOMES_ITEM | typeof ADD_NEW_HOME_ITEM) => ({
  item,
  title: item.title(),
  icon: item.icon,
});

/**
 * The order is fixed: all homes, the homes, reorder, add. Reordering needs at least two homes, so
 * a single home never shows that line. With two homes in share mode and no `showAllHomes`, just
 * the two homes remain.
 */
const linesOf = ({ homes, showAllHomes, isShareModal }: Props) => [
  ...(showAllHomes
    ? [{ item: ALL_HOMES_ITEM, title: ALL_HOMES_ITEM.title(), color: Color.LIGHT_DARK_GREY }]
    : []),
  ...homes.map(homeLine),
  ...(homes.length > 1 && !isShareModal ? [actionLine(REORDER_HOMES_ITEM)] : []),
  ...(isVorlaApp && !isShareModal ? [actionLine(ADD_NEW_HOME_ITEM)] : []),
];

/** The sheet that lists a person's homes. It can be shown without the popup context. */
export function HomePicker(props: Props) {
  const { hideOverlay, onPressHome } = props;
  // An empty selected id counts as none too, and the current home is marked instead.
  const chosenId = props.selectedHomeId || props.currentHomeId;
  const lines = linesOf(props);

  // Hiding comes first, so the sheet is already on its way out when the caller opens a screen or
  // an overlay.
  const press = (item: HomePickerItem) => {
    hideOverlay();
    onPressHome(item);
  };

  return (
    <PopupSheet
      visible={props.visible}
      onDismiss={hideOverlay}
      restOffset={leavingAbove(160)}
      haptic="always"
      label={t('homePicker.title')}
      style={styles.sheet}
      testID="GLobalHomePicker"
    >
      <PickerHeading>{t('homePicker.title')}</PickerHeading>
      {lines.map(({ item, ...line }, index) => (
        <RowHomePicker
          key={item.id}
          data={{
            ...line,
            testID: `ItemHome#${item.id}`,
            isSelected: item.id === chosenId,
            // Passes the original item, not the line made from it, since the caller decides by its
            // id.
            onPress: () => press(item),
          }}
          underline={index < lines.length - 1}
          isShareModal={props.isShareModal}
        />
      ))}
    </PopupSheet>
  );
}

const styles = StyleSheet.create({
  sheet: { paddingHorizontal: 3 * Padding.SMALL, paddingBottom: SHEET_BOTTOM_PADDING, overflow: 'hidden' },
});
