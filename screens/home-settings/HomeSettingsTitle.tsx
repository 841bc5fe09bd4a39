/*
 * Shows the home's name above its postal address and turns the name into a text field when it is
 * pressed. `useEditing` holds the text and the editing state; a name that passes `isName` goes to
 * the form's `saveChanges`, which shows it and sends it. The address is only read here.
 */
import { StyleSheet, Text, TextInput, View } from 'react-native';
import { EMPTY_FUNCTION } from '@/core/constants/empty';
import { t } from '@/core/i18n/translate';
import { getCountryNameOf } from '@/data/countries';
import type { Home } from '@/data/records';
import { Touchable } from '@/ui/buttons/touchables/Touchable';
import { HapticFeedback } from '@/ui/device/haptics';
import { caretAtEnd, GROWS_WITH_TEXT, NO_FOCUS_RING } from '@/ui/forms/inputs';
import { useEditing } from '@/ui/hooks/useEditing';
import { Color, FontStyle, Padding } from '@/ui/tokens';
import { useHomeSettingsFormContext } from './form/formContext';

/**
 * Empty parts are dropped before joining, so they leave neither a blank line nor a stray comma.
 * With only the zip code '123 45' and the country Sweden, the result is '123 45', a line break and
 * 'Sweden'.
 */
const postalAddress = (home: Home) =>
  [
    home.addressLine1,
    home.addressLine2,
    [home.zipCode, home.city].filter(Boolean).join(', '),
    getCountryNameOf(home),
  ]
    .filter(Boolean)
    .join('\n');

/**
 * Spaces alone do not count: '  ' is refused, while ' Ann ' passes, and is not trimmed here.
 */
const isName = (text: string) => text.trim() !== '';

/** The top of the page: the home's name, which is edited in place, and where the home lies. */
export function HomeSettingsTitle({ home }: { home: Home | null }) {
  const { saveChanges } = useHomeSettingsFormContext();
  // A home without a name could not be chosen anywhere, so the old one returns.
  const name = useEditing(home?.title, { onSave: (text) => saveChanges('title', text), isValid: isName });

  const edit = () => {
    HapticFeedback.trigger('impactLight');
    name.start();
  };

  // The field and the button take turns in the same place. An empty name still gives the button a
  // label, from the same text that the field uses as its placeholder. Without a home the address
  // stays blank.
  return (
    <View style={styles.block}>
      <Text allowFontScaling={false} style={styles.caption}>
        {t('homeSettingsScreen.about')}
      </Text>
      {name.editing ? (
        <TextInput
          {...name.field}
          ref={caretAtEnd}
          testID="HomeSettingsTitle"
          aria-label={t('editHomeForm.nameOfHome')}
          placeholder={t('editHomeForm.nameOfHome')}
          placeholderTextColor={Color.BLACK_20}
          autoFocus
          multiline
          submitBehavior="blurAndSubmit"
          blurOnSubmit
          // Only with it does a browser keep Enter's line break out of the name.
          onSubmitEditing={EMPTY_FUNCTION}
          returnKeyType="done"
          autoCapitalize="sentences"
          autoCorrect
          allowFontScaling={false}
          style={[styles.name, styles.field]}
        />
      ) : (
        <Touchable
          testID="HomeSettingsTitle"
          label={name.text || t('editHomeForm.nameOfHome')}
          onPress={edit}
        >
          <Text allowFontScaling={false} style={styles.name}>
            {name.text}
          </Text>
        </Touchable>
      )}
      <Text allowFontScaling={false} style={styles.address}>
        {home && postalAddress(home)}
      </Text>
    </View>
  );
}

/**
 * `name` is shared by the field and the plain text, so the letters look the same in both; `field`
 * only adds what an input needs to sit in the text's place.
 */
const styles = StyleSheet.create({
  block: { gap: Padding.TINY, padding: 2 * Padding.MEDIUM, paddingBottom: Padding.MEDIUM },
  caption: {
    ...FontStyle.CAPS_SMALL,
    color: Color.BLACK_60,
    textAlign: 'center',
    textTransform: 'uppercase',
  },
  name: { ...FontStyle.TITLE_HUGE, color: Color.BLACK_100, textAlign: 'center' },
  field: { ...GROWS_WITH_TEXT, ...NO_FOCUS_RING, padding: 0 },
  address: { ...FontStyle.TEXT_SMALL, color: Color.BLACK_60, textAlign: 'center' },
});
