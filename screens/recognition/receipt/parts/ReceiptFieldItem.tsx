/*
 * Draws one row for a field of the receipt: its title, then what it holds or a placeholder, and at
 * the end a currency picker or a button for being done where these apply. The row keeps no state
 * of its own. Values come in as props, and presses go out through callbacks that carry the row's
 * name, the title and the value each having their own. A few flags are worked out first (folder or
 * not, filled, collecting words, laid out as a column), and they steer both the markup and the
 * styles.
 */
import { Image, StyleSheet, Text, View } from 'react-native';
import { isWeb } from '@/core/config';
import { formattedDateString } from '@/core/dates/dates';
import { t } from '@/core/i18n/translate';
import { getAmountDisplay } from '@/data/pionHelpers';
import { categoryTitle } from '@/pions/event/categories';
import { RoundedButton, RoundedButtonSize } from '@/ui/buttons/RoundedButton';
import { Touchable } from '@/ui/buttons/touchables/Touchable';
import { getCategoryIcon } from '@/ui/icons/categoryIcons';
import { AppIcons } from '@/ui/icons/registry';
import { CurrencyPicker } from '@/ui/pickers/CurrencyPicker';
import { findAmount, readAmount } from '@/ui/popups/amount/numberText';
import { TAG_FLAT_POSITIONS, TagFlat } from '@/ui/tags/TagFlat';
import { Color, FontStyle, Padding } from '@/ui/tokens';
import { isScanField, isTextField, type ReceiptFieldName, type ReceiptValues } from './receiptFields';
import type { ReceiptTag } from './useReceiptFolder';

/**
 * The currency has no row of its own: it is changed by the picker at the end of a filled amount
 * row.
 */
export type RowName = Exclude<ReceiptFieldName, 'currency'>;

type Props = {
  name: RowName;
  values: ReceiptValues;
  homeId?: string | null;
  /**
   * Read only by the `tagged` row, because `values` has no entry for the folder.
   */
  tag?: ReceiptTag | null;
  /** The next word that is tapped on the receipt goes here. */
  active: boolean;
  underlined: boolean;
  /** The row was pressed, or what it holds. */
  onPress: (name: RowName) => void;
  /**
   * The value part and the folder's tag call this, while the title calls `onPress`. The parent can
   * so tell choosing a field from opening it.
   */
  onPressEnter: (name: RowName) => void;
  onDone: () => void;
  /**
   * Can only be called while the amount holds some text, since the picker is not drawn otherwise.
   */
  onChangeCurrency: (code: string) => void;
};

const TEXTS = 'receiptContentScreen.fields';

/** Nothing for what cannot be shown, such as an amount without a number. */
function displayText(name: Exclude<RowName, 'tagged'>, values: ReceiptValues): string {
  switch (name) {
    case 'purchased_at':
      // An empty date is returned as it is, so the formatter gets only a text that holds
      // something.
      return values.purchased_at && formattedDateString(values.purchased_at);
    case 'amount': {
      // The amount is still the text from the receipt, so the number has to be found in it first:
      // "1.234,50 kr" is read as 1234.5.
      const amount = readAmount(findAmount(values.amount));
      // Compared with null and not just tested for being falsy, so that an amount of 0 is still
      // shown.
      return amount === null ? '' : getAmountDisplay(amount);
    }
    case 'expenseTypes':
      // Only the first category is named. With two or more the row leaves this text out and shows
      // their icons alone.
      return values.expenseTypes[0] ? categoryTitle(values.expenseTypes[0]) : '';
    default:
      return values[name];
  }
}

/**
 * Without a type the list becomes one undefined entry, so a single icon is still drawn. Of three
 * types the layers are 3, 2 and 1: each icon lies above the one after it, which a negative margin
 * pulls underneath.
 */
const Categories = ({ types }: { types: readonly string[] }) =>
  (types.length ? types : [undefined]).map((type, index) => (
    <Image
      key={type ?? ''}
      aria-hidden
      source={getCategoryIcon(type).round}
      style={[styles.category, { zIndex: types.length - index }, index > 0 && styles.overlapping]}
    />
  ));

/** One row of the sheet: what the field is called, and what it holds. */
export function ReceiptFieldItem(props: Props) {
  const { name, values, tag, active, underlined, onPress, onPressEnter } = props;
  const isTag = name === 'tagged';
  // A folder with an empty title gives an empty text here. Its tag then shows the text for
  // untitled ones, not the placeholder.
  const text = isTag ? (tag?.title ?? '') : displayText(name, values);
  // Goes by the raw value, not by `text`. An amount of "Total" counts as filled though no number
  // can be shown for it: the row then has its own placeholder and also the currency picker. The
  // folder must be checked by `tag`, as `values[name]` would be undefined there.
  const isFilled = isTag ? Boolean(tag) : values[name].length > 0;
  // True only for the store and the description, and only once they hold something. An active row
  // that is empty shows neither cursor nor button.
  const collectsWords = active && isTextField(name) && isFilled;
  // A filled description puts its title above as a small caption and may run over several lines.
  // While empty it looks like the other rows.
  const isColumn = name === 'description' && isFilled;

  // An active empty row shows a prompt that is the same for all fields. Any other row uses the
  // placeholder of its own field.
  const placeholder = t(
    active && !isFilled ? `${TEXTS}.activatedPlaceholder` : (`${TEXTS}.${name}.placeholder` as const),
  );
  // While the row is active, the end of the text has to stay visible, because new words are added
  // there. So the ellipsis moves to the head, and in a browser the text is aligned to the end and
  // overflows at its start. A column shows all its lines and needs none of this.
  const value = (
    <View style={[styles.shown, collectsWords && styles.growing, active && !isColumn && styles.endInSight]}>
      <Text
        numberOfLines={isColumn ? undefined : 1}
        ellipsizeMode={active ? 'head' : 'tail'}
        style={[styles.text, !text && styles.placeholder, active && !isColumn && styles.uncut]}
      >
        {text || placeholder}
      </Text>
    </View>
  );
  // Null in every row but the one for categories, which leaves out both the icons and the spoken
  // label elsewhere.
  const types = name === 'expenseTypes' ? values.expenseTypes : null;

  return (
    <View style={[styles.row, underlined && styles.underlined]}>
      {active && <Image aria-hidden source={AppIcons.RIGHT.free} style={styles.marker} />}
      <View style={[styles.content, isColumn && styles.column]}>
        <Touchable onPress={() => onPress(name)} style={[styles.name, isColumn && styles.caption]}>
          <View style={!active && !isFilled && isScanField(name) && styles.plate}>
            <Text
              numberOfLines={1}
              style={[isColumn ? styles.captionText : styles.title, active && styles.activeTitle]}
            >
              {t(`${TEXTS}.${name}.title`)}
            </Text>
          </View>
        </Touchable>
        {isTag && tag ? (
          <TagFlat
            title={text || t('squarePlates.untitled')}
            imageUrl={tag.image?.mediumUrl}
            imageBackgroundColor={tag.image?.averageColor}
            imagePosition={TAG_FLAT_POSITIONS.RIGHT}
            onPress={() => onPressEnter(name)}
            style={styles.tag}
          />
        ) : (
          <Touchable
            label={types?.map(categoryTitle).join(', ')}
            onPress={() => onPressEnter(name)}
            style={[styles.value, isColumn && styles.below]}
          >
            {/* Of several categories only the signs are shown. */}
            {!(types && types.length > 1) && value}
            {types && <Categories types={types} />}
          </Touchable>
        )}
      </View>
      {name === 'amount' && isFilled && (
        <CurrencyPicker
          defaultCurrency={values.currency}
          homeId={props.homeId}
          onChange={props.onChangeCurrency}
        />
      )}
      {collectsWords && (
        <>
          <View style={styles.cursor} />
          <RoundedButton title={t('header.done')} size={RoundedButtonSize.SMALL} onPress={props.onDone} />
        </>
      )}
    </View>
  );
}

/**
 * A minimum and not a fixed height: a description with several lines makes its row taller.
 */
export const ROW_HEIGHT = 40;
/**
 * Both the left margin of the row and the size of the arrow, which is placed absolutely inside
 * that margin. The content therefore does not shift when a row becomes active.
 */
const MARKER = 16;
const CATEGORY = 28;

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: ROW_HEIGHT,
    marginLeft: MARKER,
    paddingRight: 2 * Padding.SMALL,
  },
  underlined: { borderBottomWidth: StyleSheet.hairlineWidth, borderColor: Color.BLACK_20 },
  marker: { position: 'absolute', left: -MARKER, width: MARKER, height: MARKER },
  content: { flex: 1, flexDirection: 'row', alignItems: 'center', minHeight: ROW_HEIGHT },
  column: { flexDirection: 'column', alignItems: 'stretch', paddingVertical: Padding.TINY },
  // Room for a browser's focus ring, which would run into the text.
  name: {
    flexGrow: 1,
    minHeight: ROW_HEIGHT,
    justifyContent: 'center',
    alignItems: 'flex-start',
    marginLeft: -Padding.TINY,
    paddingLeft: Padding.TINY,
  },
  caption: { flexGrow: 0, minHeight: 0 },
  title: { ...FontStyle.TEXT_BIG, color: Color.BLACK_100 },
  captionText: { ...FontStyle.CAPS_SMALL, color: Color.BLACK_50, textTransform: 'uppercase' },
  activeTitle: { color: Color.VORLA_DARK_BLUE },
  plate: {
    height: 28,
    justifyContent: 'center',
    marginLeft: -Padding.SMALL,
    paddingHorizontal: Padding.SMALL,
    borderRadius: 4,
    backgroundColor: Color.VORLA_SAND_MEDIUM,
  },
  value: {
    flexShrink: 1,
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: ROW_HEIGHT,
    marginLeft: Padding.MEDIUM,
  },
  shown: { flexShrink: 1 },
  below: { minHeight: 0, marginLeft: 0 },
  text: { ...FontStyle.TEXT_BIG, color: Color.BLACK_100 },
  placeholder: { color: Color.BLACK_30 },
  // Up to the cursor.
  growing: { left: 4 },
  // A browser cuts a text only at its end.
  endInSight: isWeb ? { flexDirection: 'row', justifyContent: 'flex-end', overflow: 'hidden' } : {},
  uncut: isWeb ? ({ flexShrink: 0, maxWidth: 'none' } as object) : {},
  tag: { maxWidth: '60%', marginLeft: Padding.MEDIUM },
  category: { width: CATEGORY, height: CATEGORY, marginLeft: Padding.SMALL },
  overlapping: { marginLeft: -Padding.SMALL },
  cursor: {
    width: 2,
    height: 20,
    marginHorizontal: Padding.TINY,
    backgroundColor: Color.DEFAULT_BUTTON_TEXT_COLOR,
  },
});
