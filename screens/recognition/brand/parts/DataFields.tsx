/*
 * Draws one input for each listed field and ties its name to the shared callbacks. It holds no
 * state: texts, focus and the choice of titles belong to the parent.
 */
import type { Ref } from 'react';
import { StyleSheet, type TextInput, View } from 'react-native';
import { t } from '@/core/i18n/translate';
import { Padding, Typography } from '@/ui/tokens';
import type { ProductFieldName, ProductFields } from '../fieldNames';
import { BrandModelInput } from './BrandModelInput';

/**
 * A new field name needs two translations, for example `brandTitle` and `brandPlaceholder` under
 * `editBrand.dataFields`.
 */
type Props = {
  /** In the order in which they stand. */
  sortedFieldsList: readonly ProductFieldName[];
  fieldValues: ProductFields;
  /**
   * A field may be left out here; it is then drawn without a ref, and the parent cannot focus it
   * through one.
   */
  handleFieldRefs: Partial<Record<ProductFieldName, Ref<TextInput>>>;
  /** The return key was pressed. */
  focusNextField: () => void;
  /**
   * Asked for each field during every render, so the answer must come from current state and
   * change nothing.
   */
  showTitleByField: (name: ProductFieldName) => boolean;
  showTextPlaceholder: (name: ProductFieldName) => boolean;
  onFocus: (name: ProductFieldName) => void;
  onBlur: (name: ProductFieldName) => void;
  /**
   * With brand and model listed, the first return key reads "next" and the second "done", yet both
   * call `focusNextField`, which has to tell where the focus is.
   */
  onChange: (name: ProductFieldName, text: string) => void;
};

/** What is known of a product, to be typed. */
export const DataFields = ({ sortedFieldsList, fieldValues, handleFieldRefs, ...props }: Props) => (
  <View style={styles.fields}>
    {sortedFieldsList.map((name, index) => (
      <BrandModelInput
        key={name}
        fieldName={name}
        title={t(`editBrand.dataFields.${name}Title`)}
        placeholder={t(`editBrand.dataFields.${name}Placeholder`)}
        value={fieldValues[name]}
        inputRef={handleFieldRefs[name]}
        returnKeyType={index === 0 ? 'next' : 'done'}
        onSubmitEditing={props.focusNextField}
        showTitle={props.showTitleByField(name)}
        showEmptyPlaceholder={props.showTextPlaceholder(name)}
        placeholderStyle={Typography.BM_INPUT_PLACEHOLDER}
        onFocus={() => props.onFocus(name)}
        onBlur={() => props.onBlur(name)}
        onChange={(text) => props.onChange(name, text)}
        wrapperStyle={styles.square}
      />
    ))}
  </View>
);

const styles = StyleSheet.create({
  fields: { paddingHorizontal: 2 * Padding.SMALL },
  square: { borderRadius: 0 },
});
