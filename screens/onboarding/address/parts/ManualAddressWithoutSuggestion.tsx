/*
 * Collects an address line by line, with a country from a picker, and hands it to `onSubmit`. The
 * starting values are settled once, from the given home or from kept data, another home's country
 * and the last search. After that the typed text lives in a ref and the country in state, and
 * `getAddress` joins the two. For a new home the result is also kept outside the component, so
 * that opening the form again brings it back.
 */
import { useEffect, useRef, useState } from 'react';
import { StyleSheet, Text, type TextInput, View } from 'react-native';
import { SubmitButton } from '@/auth/kit/SubmitButton';
import { authStyles, inputStyles } from '@/auth/kit/styles';
import { TextButton } from '@/auth/kit/TextButton';
import { isWeb } from '@/core/config';
import { isSwedish, t } from '@/core/i18n/translate';
import { useBackButton } from '@/core/navigation/useBackButton';
import { getState } from '@/core/store/storeRef';
import { countriesData, getCountryNameOf } from '@/data/countries';
import { getHomeJs } from '@/data/homes/selectors';
import { dismissKeyboard } from '@/platform/input/keyboard';
import { Touchable } from '@/ui/buttons/touchables/Touchable';
import { KeyboardAwareScrollView } from '@/ui/keyboard/KeyboardAwareScrollView';
import { heightOf } from '@/ui/layers/layers';
import { Color, Padding } from '@/ui/tokens';
import { getTempHomeData, saveTempHomeData, type TempHomeData } from '../../tempHomeData';
import { detectDeviceCountryCode } from '../detectDeviceCountryCode';
import type { HomeAddress, ManualAddress } from '../types';
import { CountryPicker } from './CountryPicker';
import { type AddressField, HomeAddressInput } from './HomeAddressInput';

const PLACEHOLDERS = {
  addressLine1: 'onboardingHome.manualHomeCreation.address1',
  addressLine2: 'onboardingHome.manualHomeCreation.address2',
  city: 'onboardingHome.manualHomeCreation.city',
  zipCode: 'onboardingHome.manualHomeCreation.zip',
} as const;

/**
 * The order decides the focus as well: the first field takes it, and the last one submits the
 * form.
 */
const fieldsInOrder = (): AddressField[] =>
  isSwedish()
    ? ['addressLine1', 'addressLine2', 'zipCode', 'city']
    : ['addressLine1', 'addressLine2', 'city', 'zipCode'];

/** A household's homes are mostly in one country. */
function otherHomesCountry(): HomeAddress {
  // Read once from the store without subscribing, as it only serves for the starting values.
  const home = getHomeJs(getState());
  return { country: getCountryNameOf(home), countryISO: home.countryISO };
}

/** Where it `detects` the device's country, that one comes chosen. Until then there is nothing to choose from. */
function useCountries({ country, countryISO = '' }: HomeAddress, detects: boolean) {
  const [countries, setCountries] = useState(() => (detects ? [] : countriesData()));
  const [selected, select] = useState(country ? { Name: country, Code: countryISO } : undefined);
  // The list is filled even when the country stays unknown, so the person can still choose. In
  // that case `find` gives `undefined` and nothing is selected. The answer "SE" is compared with
  // `Code2`, while the `Code` handed on is "SWE".
  useEffect(() => {
    if (!detects) return;
    // An answer that comes after the form has gone is dropped.
    let isGone = false;
    void detectDeviceCountryCode().then((code) => {
      if (isGone) return;
      const all = countriesData();
      setCountries(all);
      select(all.find(({ Code2 }) => Code2 === code));
    });
    return () => {
      isGone = true;
    };
  }, [detects]);
  return { countries, selected, select };
}

type Props = {
  /** What was searched for. */
  initialAddress?: string;
  /** That of a home which has been made. Without it, what is typed is kept for a new one. */
  current?: HomeAddress;
  /** It may be fading out. */
  visible: boolean;
  /** What was submitted is being looked up. */
  busy?: boolean;
  onSubmit: (address: ManualAddress) => void;
  onCancel: () => void;
};

/** An address that is typed by hand. Anything may be left out. */
export function ManualAddressWithoutSuggestion({
  initialAddress = '',
  current,
  visible,
  busy,
  onSubmit,
  onCancel,
}: Props) {
  // Fixed for the life of the form, so a change of language does not move fields under somebody's
  // fingers.
  const [order] = useState(fieldsInOrder);
  // Kept data wins over the other home's country. That includes an empty country, which leads to
  // detection instead. Having no kept data adds nothing to the spread.
  const [known] = useState((): TempHomeData => current ?? { ...otherHomesCountry(), ...getTempHomeData() });
  const [initial] = useState((): Record<AddressField, string> => {
    const { addressLine1, addressLine2, city, zipCode, searched } = known;
    // Suppose "Skogen 1" was searched and its line then changed to "Skogen 1B". The same search
    // brings back "Skogen 1B", while a search for "Another" replaces that line only. An empty
    // search replaces nothing.
    const isSearchNewer = initialAddress && initialAddress !== searched;
    return {
      addressLine1: (isSearchNewer ? initialAddress : addressLine1) || '',
      addressLine2: addressLine2 || '',
      city: city || '',
      zipCode: zipCode || '',
    };
  });
  // The inputs hold their own text, so this ref only has to be current when the address is read.
  // Each change makes a new object and leaves `initial` as it was.
  const typed = useRef(initial);
  const inputs = useRef<Partial<Record<AddressField, TextInput | null>>>({});
  // Detection is for a new home without a known country; an existing home is left as it is.
  const { countries, selected, select } = useCountries(known, !current && !known.country);
  const [isChoosing, setChoosing] = useState(false);
  const [isTyped, setTyped] = useState(false);

  // Without a chosen country both values are empty strings, never `undefined`.
  const getAddress = () => ({
    ...typed.current,
    country: selected?.Name ?? '',
    countryISO: selected?.Code ?? '',
  });
  // The search text is kept along with the address, so that the next opening can tell whether the
  // search is newer.
  const keep = () => {
    if (!current) saveTempHomeData({ ...getAddress(), searched: initialAddress });
  };
  // Keeps the data before handing it on, so nothing typed is lost if what follows fails or takes
  // the form away.
  const handleSaveHome = () => {
    keep();
    onSubmit({ ...getAddress(), title: typed.current.addressLine1 });
  };
  const handleChangeText = (type: AddressField, text: string) => {
    // Setting the flag again changes nothing, so at most the first letters typed draw the form
    // anew.
    typed.current = { ...typed.current, [type]: text };
    setTyped(true);
  };
  const handleSubmitEditing = (type: AddressField, isLast: boolean) => {
    const next = order[order.indexOf(type) + 1];
    if (isLast) handleSaveHome();
    else if (next) inputs.current[next]?.focus();
  };
  const handleRef = (type: AddressField, input: TextInput | null) => {
    inputs.current[type] = input;
  };

  // In a browser Back is the ordinary way out of a page, and takes nothing back.
  const goBack = () => {
    // For an existing home Back submits the changes. For a new one it keeps them and leaves.
    if (current) handleSaveHome();
    else {
      keep();
      onCancel();
    }
    return true;
  };
  // A missing country may be `undefined` or empty, while no selection gives `undefined`. Making
  // them equal stops an untouched form from counting as edited. `isTyped` stays set even if the
  // old text is typed back.
  const isEdited = isTyped || selected?.Name !== (known.country || undefined);
  useBackButton(
    goBack,
    // The form of an existing home lies in a layer, which Back closes as long as there is nothing to save.
    current
      ? { enabled: isWeb && visible && isEdited, height: heightOf('popup') }
      : { enabled: isWeb && visible },
  );

  const openPicker = () => {
    // The list is empty while the device's country is being detected, so a press does nothing
    // until then.
    if (!countries.length) return;
    dismissKeyboard();
    setChoosing(true);
  };
  const placeholder = t('onboardingHome.manualHomeCreation.country');

  // "Cancel" goes straight to `onCancel` and does not call `keep`, unlike Back. The fields get
  // `initial` and not `typed`, since they read their value only once.
  return (
    <View testID="ManualAddressWithoutSuggestion" style={styles.page}>
      <KeyboardAwareScrollView showsVerticalScrollIndicator={false}>
        {order.map((type, index) => (
          <HomeAddressInput
            key={type}
            type={type}
            order={index}
            initialValue={initial[type]}
            placeholder={t(PLACEHOLDERS[type])}
            isLast={index === order.length - 1}
            onChangeText={handleChangeText}
            onSubmit={handleSubmitEditing}
            handleRef={handleRef}
          />
        ))}
        <Touchable
          label={selected ? `${placeholder}: ${selected.Name}` : placeholder}
          onPress={openPicker}
          style={[inputStyles.inputContainer, authStyles.input]}
        >
          <Text numberOfLines={1} style={[styles.country, !selected && styles.placeholder]}>
            {selected?.Name ?? placeholder}
          </Text>
        </Touchable>
        <View style={authStyles.confirmButtonContainer}>
          <SubmitButton
            text={t('onboardingHome.done')}
            onPress={handleSaveHome}
            busy={busy}
            testID="LoginScreenSubmitButton"
          />
        </View>
      </KeyboardAwareScrollView>
      <View style={authStyles.bottomContainerInputsScreen}>
        <TextButton
          title={t('header.cancel')}
          onPress={onCancel}
          titleStyle={authStyles.cancel}
          testID="SignUpScreenCancelButton"
        />
      </View>
      <CountryPicker
        visible={isChoosing}
        countries={countries}
        selected={selected}
        onSelect={select}
        onClose={() => setChoosing(false)}
      />
    </View>
  );
}

/**
 * The country is a text made to look like an input, so it takes over the input's style and then
 * undoes the height and the spacing at the top. Those lines have to come after the spread to win.
 */
const styles = StyleSheet.create({
  page: { flex: 1, paddingBottom: Padding.MEDIUM },
  country: {
    ...StyleSheet.flatten(inputStyles.textInput),
    minHeight: undefined,
    marginTop: 0,
    paddingTop: 0,
    color: Color.BLACK_100,
  },
  placeholder: { color: Color.GRAY_6 },
});
