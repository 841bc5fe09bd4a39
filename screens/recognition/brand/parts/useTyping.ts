import { useRef, useState } from 'react';
import type { TextInput } from 'react-native';
import { FIELD_NAMES, PRODUCT_FIELDS, type ProductFieldName, type ProductFields } from '../fieldNames';

const { brand: BRAND, model: MODEL } = FIELD_NAMES;
const isNaming = (name: ProductFieldName) => name === BRAND || name === MODEL;

type Options = {
  texts: ProductFields;
  onChange: (name: ProductFieldName, text: string) => void;
  /** The person has left brand or model. */
  onNamed: () => void;
};

/** The field that is typed in, how the others look meanwhile, and the way from one to the next. */
export function useTyping({ texts, onChange, onNamed }: Options) {
  const inputs = useRef<Partial<Record<ProductFieldName, TextInput | null>>>({});
  const [active, setActive] = useState<ProductFieldName | null>(null);
  const [hasChanged, setChanged] = useState(false);

  const holdAs = (name: ProductFieldName) => (input: TextInput | null) => {
    inputs.current[name] = input;
  };
  const [handleFieldRefs] = useState(() =>
    Object.fromEntries(PRODUCT_FIELDS.map((name) => [name, holdAs(name)])),
  );

  // In its own turn, so that the field before has been drawn as the person left it.
  const focus = (name: ProductFieldName) => void setTimeout(() => inputs.current[name]?.focus());

  return {
    active,
    hasChanged,
    focus,
    /** Takes the text without counting the field as left: the person goes on to the model. */
    chooseBrand: (brand: string) => {
      onChange(BRAND, brand);
      setActive(null);
      focus(MODEL);
    },
    fields: {
      fieldValues: texts,
      handleFieldRefs,
      focusNextField: () => {
        if (active === BRAND) focus(MODEL);
        else if (active) inputs.current[active]?.blur();
      },
      showTitleByField: (name: ProductFieldName) => isNaming(name) || name === active || Boolean(texts[name]),
      showTextPlaceholder: (name: ProductFieldName) => !isNaming(name) && name !== active && !texts[name],
      onFocus: (name: ProductFieldName) => {
        setActive(name);
        setChanged(false);
      },
      onChange: (name: ProductFieldName, text: string) => {
        setChanged(true);
        onChange(name, text);
      },
      onBlur: (name: ProductFieldName) => {
        if (name !== active) return;
        setActive(null);
        if (isNaming(name)) onNamed();
      },
    },
  };
}
