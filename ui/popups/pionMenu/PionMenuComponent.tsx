/*
 * Draws the menu of one thing as a sheet: a heading, one row for each action, and a footer with a
 * delete button and a line about the origin. The options of the popup supply all of it. Unless
 * `withoutDelete` is set, the last entry of `pickerItems` is taken out of the rows and its
 * `onPress` goes to the red button. Ordinary rows and that button act through `closeThen`, whereas
 * a slider row handles its own changes and leaves the menu open.
 */
import { Image, StyleSheet, Text, View } from 'react-native';
import { formattedDateString } from '@/core/dates/dates';
import { t } from '@/core/i18n/translate';
import { sentenceCase } from '@/core/text';
import { ButtonColors, RoundedButton, RoundedButtonSize } from '@/ui/buttons/RoundedButton';
import { Shade } from '@/ui/components/Shade';
import { useMenu } from '@/ui/layers/menus';
import { RowEllipsisMenu } from '@/ui/rows/RowEllipsisMenu';
import { Color, FontStyle, Padding, rowType } from '@/ui/tokens';
import { usePopupBody } from '../context';
import { belowBackdrop, HEADING_HEIGHT, PopupSheet } from '../PopupSheet';
import { MenuHeading } from '../parts/headings';
import type { PionMenuItem, PionMenuOptions } from '../types';
import { RowSlider } from './RowSlider';

/**
 * Used both as the sheet's bottom padding and in its `closeLine`, so the two change together.
 */
const BOTTOM_PADDING = 4 * Padding.SMALL;
const SHADE_STRENGTH = 2;

/** A name that begins with a capital is the user's own spelling, and is kept. */
const asHeading = (name: string) =>
  name.charAt(0) === name.charAt(0).toUpperCase() ? name : sentenceCase(name);

/**
 * `headerIconComponent` wins over `headerIcon`, and without either no picture is drawn. A text
 * such as "kitchen CABINET" becomes "Kitchen cabinet"; one that starts with a digit is kept as it
 * is, because upper-casing does not change a digit.
 */
const Header = ({ headerIconComponent, headerIcon, headerText }: PionMenuOptions) => (
  <View style={styles.header}>
    <Shade from="bottom" strength={SHADE_STRENGTH} />
    {headerIconComponent ?? (headerIcon ? <Image source={headerIcon} style={styles.icon} /> : null)}
    {headerText ? <MenuHeading style={styles.name}>{asHeading(headerText)}</MenuHeading> : null}
  </View>
);

/**
 * The two parts are independent: `withoutDelete` removes only the button, and the origin line
 * needs both `createdBy` and `createdAt`, so one of them alone shows nothing.
 */
function Footer({
  withoutDelete,
  createdBy,
  createdAt,
  onDelete,
}: PionMenuOptions & { onDelete: () => void }) {
  return (
    <View style={styles.footer}>
      <Shade from="top" strength={SHADE_STRENGTH} />
      {!withoutDelete && (
        <RoundedButton
          title={t('pion.delete')}
          size={RoundedButtonSize.SMALL}
          buttonColor={ButtonColors.RED}
          inversed
          onPress={onDelete}
          testID="common.GlobalPopup.PionMenuComponent.DeleteButton"
        />
      )}
      {createdBy && createdAt ? (
        <Text style={styles.origin}>
          {t('pion.menu.pionMenuFooter', {
            createdBy,
            createdAt: formattedDateString(createdAt, 'DD MMM YYYY'),
          })}
        </Text>
      ) : null}
    </View>
  );
}

type RowProps = { item: PionMenuItem; underline: boolean; onPress: () => void };

function MenuRow({ item, underline, onPress }: RowProps) {
  // A slider has nothing to press, so the `onPress` of the row is dropped here.
  if (item.type === rowType.slider) return <RowSlider data={item} underline={underline} />;
  // The item's own `onPress` is left out on purpose: the row must use the one from its props,
  // which goes through `closeThen`.
  const { label, description, icon, isDangerStyle, rightElement, withoutTapFeedback, testID } = item;
  return (
    <RowEllipsisMenu
      data={{
        title: label,
        subtitle: description,
        icon,
        isDangerStyle,
        rightElement,
        withoutTapFeedback,
        testID,
        onPress,
      }}
      underline={underline}
      allowFontScaling
    />
  );
}

/** What can be done with one thing: an item, a folder, a list or a section. */
export function PionMenuComponent() {
  const popup = usePopupBody<'pion_menu'>();
  const { pickerItems = [], withoutDelete, closeThen } = popup;
  useMenu(popup.visible, popup.hideOverlay);
  // With the items Share and Last, the rows are just Share, and Last turns into the delete button.
  // A caller that has no delete action must therefore set `withoutDelete`, or its last item loses
  // its row. An empty list gives no rows, and the button then has no action to hand over.
  const rows = withoutDelete ? pickerItems : pickerItems.slice(0, -1);

  // Rows are keyed by their label, so two items of one menu must not share a label. The last row
  // has no underline: of three rows, those at index 0 and 1 get one.
  return (
    <PopupSheet
      visible={popup.visible}
      onDismiss={popup.hideOverlay}
      closeLine={HEADING_HEIGHT + BOTTOM_PADDING}
      restOffset={belowBackdrop}
      label={popup.headerText}
      style={styles.sheet}
      testID="PION_PICKER"
    >
      <Header {...popup} />
      <View style={styles.rows}>
        {rows.map((item, index) => (
          <MenuRow
            key={item.label}
            item={item}
            underline={index < rows.length - 1}
            onPress={() => closeThen(item.onPress)}
          />
        ))}
      </View>
      <Footer {...popup} onDelete={() => closeThen(pickerItems.at(-1)?.onPress)} />
    </PopupSheet>
  );
}

const styles = StyleSheet.create({
  sheet: { paddingTop: 1.5 * Padding.SMALL, paddingBottom: BOTTOM_PADDING, overflow: 'hidden' },
  header: { alignItems: 'center' },
  icon: { width: 20, height: 20, borderRadius: 5, marginBottom: Padding.SMALL },
  name: { marginBottom: Padding.SMALL, marginHorizontal: 4 * Padding.SMALL },
  rows: { paddingLeft: 2 * Padding.SMALL },
  footer: { alignItems: 'center', paddingTop: 1.5 * Padding.SMALL, paddingHorizontal: 7 * Padding.SMALL },
  origin: {
    ...FontStyle.CARD_TAG_MICRO,
    color: Color.BLACK_60,
    textAlign: 'center',
    marginTop: 1.5 * Padding.SMALL,
  },
});
