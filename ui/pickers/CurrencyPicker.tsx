/*
 * Shows a currency code as a button and opens a searchable list to change it. The code starts as
 * the caller's default or else the home's currency, and is then kept in local state, so a choice
 * shows at once whether or not the owner passes it back. Both a fallback to the home's currency
 * and a choice reach the owner through `onChange`.
 */
import { useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet, Text } from 'react-native';
import { useSelector } from 'react-redux';
import { t } from '@/core/i18n/translate';
import type { RootState } from '@/core/store/types';
import { getHomeCountryISOById, getHomeCurrencyById, getHomeId } from '@/data/homes/selectors';
import { Touchable } from '@/ui/buttons/touchables/Touchable';
import { Color, FontStyle, Padding } from '@/ui/tokens';
import { currencySearch } from './currencySearch';
import { SearchableList } from './SearchableList';

type Props = {
  /**
   * An empty string counts as none, just like null.
   */
  defaultCurrency?: string | null;
  /** The home whose currency it is otherwise: that in view, unless it is given. */
  homeId?: string | null;
  /** A chosen code; at first also the home's, if there is no `defaultCurrency`. */
  onChange: (code: string) => void;
  /** Follows `onChange` when it was the person who chose. */
  onChoose?: () => void;
  /**
   * Shows the code in larger coloured type, without the filled plate.
   */
  outlined?: boolean;
};

/** A currency code that opens the list of countries and their currencies. */
export function CurrencyPicker({ defaultCurrency, homeId, onChange, onChoose, outlined = false }: Props) {
  const home = useSelector(getHomeId);
  // Only null or undefined falls back to the home in view.
  const homeCurrency = useSelector((state: RootState) => getHomeCurrencyById(state, homeId ?? home));
  const countryISO = useSelector((state: RootState) => getHomeCountryISOById(state, homeId ?? home));
  const given = defaultCurrency || homeCurrency;
  const [shown, setShown] = useState(given);
  const [listOpen, setListOpen] = useState(false);

  // An effect event reads the current props without being a dependency, so a new `onChange` from
  // the owner does not report the default again.
  const reportDefault = useEffectEvent(() => {
    if (!defaultCurrency && homeCurrency) onChange(homeCurrency);
  });
  useEffect(() => reportDefault(), []);
  // A choice lasts while `given` stays the same. If the owner passes back the chosen code, nothing
  // visible changes; if it passes another, that one replaces the choice.
  useEffect(() => setShown(given), [given]);

  // `onChange` comes before `onChoose`, so an owner that moves on in `onChoose` has already been
  // told the code. The list is not closed here but through its own `onClose`.
  const choose = (code: string) => {
    setShown(code);
    onChange(code);
    onChoose?.();
  };

  return (
    <>
      <Touchable
        label={`${t('homeSettingsScreen.settings.currency')} ${shown ?? ''}`}
        onPress={() => setListOpen(true)}
        style={outlined ? styles.outlined : styles.plate}
      >
        <Text allowFontScaling={false} style={outlined ? styles.outlinedCode : styles.code}>
          {shown}
        </Text>
      </Touchable>
      <SearchableList
        {...currencySearch({ chosen: shown, countryISO, onChoose: choose })}
        visible={listOpen}
        onClose={() => setListOpen(false)}
      />
    </>
  );
}

const styles = StyleSheet.create({
  plate: {
    height: 28,
    justifyContent: 'center',
    marginLeft: Padding.SMALL,
    paddingHorizontal: Padding.SMALL,
    borderRadius: 4,
    backgroundColor: Color.VORLA_BRIGHT_SAND,
  },
  code: { ...FontStyle.TEXT_BIG, color: Color.BLACK_100 },
  outlined: { marginLeft: Padding.MEDIUM },
  outlinedCode: { ...FontStyle.CARD_TITLE_BIG, color: Color.BUTTON_BLUE_TEXT_COLOR },
});
