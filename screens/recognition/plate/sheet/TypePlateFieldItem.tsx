/*
 * Draws one field as a pressable row: a filled one shows its title in capitals above the value, an
 * empty one shows only its placeholder. The texts come from translation keys built from `name`, so
 * each field name needs both a `Title` and a `Placeholder` entry.
 */
import { StyleSheet, Text, View } from 'react-native';
import Svg, { Path } from 'react-native-svg';
import { t } from '@/core/i18n/translate';
import { Touchable } from '@/ui/buttons/touchables/Touchable';
import { Color, FontStyle, Padding } from '@/ui/tokens';
import type { ProductFieldName } from '../../brand/fieldNames';
import { ROW } from './rowLook';

type Props = {
  name: ProductFieldName;
  value: string;
  /** It takes the next word that is tapped. */
  active?: boolean;
  onPress: () => void;
};

/** One field in the sheet of a type plate. */
export function TypePlateFieldItem({ name, value, active = false, onPress }: Props) {
  // Looked up for an empty field too, because the label needs it although only the placeholder is
  // drawn. With the value "Asko" the label is the title, a comma and "Asko".
  const title = t(`editBrand.dataFields.${name}Title`);
  return (
    <Touchable
      label={value ? `${title}, ${value}` : title}
      aria-selected={active}
      testID={`TypePlateField.${name}`}
      onPress={onPress}
      style={ROW}
    >
      {active && (
        <Svg width={6} height={8} style={styles.mark}>
          <Path d="M0 0 6 4 0 8Z" fill={Color.DEFAULT_BUTTON_TEXT_COLOR} />
        </Svg>
      )}
      {value ? (
        <View>
          <Text style={styles.title}>{title.toUpperCase()}</Text>
          <Text numberOfLines={1} style={styles.value}>
            {value}
          </Text>
        </View>
      ) : (
        <Text numberOfLines={1} style={styles.placeholder}>
          {t(`editBrand.dataFields.${name}Placeholder`)}
        </Text>
      )}
    </Touchable>
  );
}

/**
 * The mark is positioned absolutely, so the text does not shift when the field becomes active or
 * stops being so.
 */
const styles = StyleSheet.create({
  // The row begins further in.
  mark: { position: 'absolute', left: 7 - 2 * Padding.SMALL },
  title: { ...FontStyle.CAPS_SMALL, color: Color.BLACK_50 },
  value: { ...FontStyle.TEXT_BIG, color: Color.BLACK_100 },
  placeholder: { ...FontStyle.TEXT_BIG, color: Color.BLACK_30 },
});
