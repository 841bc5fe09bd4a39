/*
 * Draws the address search from the `search` object and sends each action back to it. Typed text
 * goes to `handleChangeText`, which refreshes the suggestions; pressing a suggestion, or
 * submitting the text, moves the search on. The new state then comes back through `search` and
 * decides the title, the buttons and the tooltip. The page keeps no state of its own, so the owner
 * of `search` decides how long a search lives.
 */
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { t } from '@/core/i18n/translate';
import { ACTION_BUTTON_TYPES, ActionButton } from '@/ui/buttons/ActionButton';
import { Tooltip } from '@/ui/hints/Tooltip';
import { Color, FontStyle, Padding, STATUS_BAR_HEIGHT } from '@/ui/tokens';
import { EditableAddressSuggestion } from './EditableAddressSuggestion';
import { FadeableText } from './FadeableText';
import { GoogleAttribution } from './GoogleAttribution';
import { PAGE, PAGE_TITLE } from './looks';
import { PlaceButton } from './PlaceButton';
import type { useAddressSearch } from './useAddressSearch';

/** In seconds. A tooltip hides so long after it was put up. */
const TOOLTIPS = {
  INPUT: { text: 'onboardingHome.streetNumberHint', textAlign: 'left', hideTime: 4 },
  LARGE_BOX: { text: 'onboardingHome.notCompletePrompt', textAlign: 'center', hideTime: 6 },
} as const;
const TOOLTIP_DELAY = 0.5;

/**
 * Derived from the hook itself, so a change to what it returns is type-checked here. The import is
 * type-only: the caller runs the hook.
 */
type Search = ReturnType<typeof useAddressSearch>;

function getTitleText({ value, cityLine }: Search) {
  // Empty text is tested before the town, because clearing the field keeps the town. With
  // Stockholm still chosen, an emptied field asks for the home address again, not for a number.
  if (!value) return t('onboardingHome.addHomeAddress');
  // `cityLine` is undefined until the town is known. After "Storgatan" is chosen the title
  // therefore asks for street and city first, and for the number once the town has been found.
  return t(cityLine ? 'onboardingHome.addStreetNumber' : 'onboardingHome.addStreetAndCity');
}

type Props = {
  search: Search;
  /**
   * Offered only while the field is empty.
   */
  onSkip: () => void;
  /** The home is there already, and so may be most of its address: the form can be reached without a search. */
  isForHome: boolean;
  /** Without it there is no form to go to. */
  onAddManually?: () => void;
};

/** Finds an address while it is typed. */
export function SearchPage({ search, onSkip, isForHome, onAddManually }: Props) {
  const { value, suggestions, cityLine, stage } = search;
  // False at stage NONE, so nothing is drawn. Every other stage needs an entry of the same name in
  // `TOOLTIPS`. The stage is also the key of the tooltip, so going from INPUT to LARGE_BOX mounts
  // a new one, which starts its own delay and hiding time.
  const tooltip = stage !== 'NONE' && TOOLTIPS[stage];

  // Needs both a text and a town. "Storgatan " gives the pale button and "Storgatan 12" the filled
  // one, since a digit counts as complete. The pale one can still be pressed: submitting without a
  // digit is what brings up the warnings.
  const doneButton = () =>
    value && cityLine ? (
      <ActionButton
        type={search.isComplete ? ACTION_BUTTON_TYPES.FILLED : ACTION_BUTTON_TYPES.WHITE_AND_GREY}
        title={t('header.done')}
        onPress={search.handleSubmit}
        testID="OnBoardingHomeScreenManualSkipButton"
        containerStyle={styles.button}
      />
    ) : null;
  // Drops the town but keeps the text, and searches again without the town in front: "Stockholm,
  // Sweden  Stor" becomes "Stor".
  const wrongCityButton = () => (
    <ActionButton
      type={ACTION_BUTTON_TYPES.BORDER}
      title={t('guidePortal.wrongCity')}
      onPress={search.handleResetCityCountry}
      containerStyle={[styles.button, styles.wrongCity]}
    />
  );

  // Taps must be "handled" by the list: otherwise the first tap on a suggestion, with the keyboard
  // open, would only close the keyboard.
  return (
    <View style={PAGE}>
      <Text role="heading" style={PAGE_TITLE}>
        {getTitleText(search)}
      </Text>
      <EditableAddressSuggestion
        showTopTitle={false}
        primaryText={value}
        secondaryText={cityLine}
        onChangeText={search.handleChangeText}
        onSubmit={search.handleSubmit}
        renderRightContent={doneButton}
        renderCustomWrongCityComponent={wrongCityButton}
        textInputStyle={styles.text}
        secondaryStyle={styles.town}
        containerStyle={!value && !cityLine && styles.line}
      />
      <ScrollView
        keyboardShouldPersistTaps="handled"
        aria-busy={search.isResolving}
        style={search.isResolving && styles.resolving}
        contentContainerStyle={styles.places}
      >
        {suggestions.map((prediction, index) => (
          <PlaceButton
            key={prediction.place_id}
            primaryText={prediction.structured_formatting.main_text}
            secondaryText={prediction.structured_formatting.secondary_text}
            onPress={() => void search.handlePressPrediction(prediction)}
            style={index === 0 && styles.first}
            testID="OnBoardingHomeScreen.ManualPlaceButton"
          />
        ))}
      </ScrollView>
      <View style={styles.bottom}>
        {suggestions.length > 0 && <GoogleAttribution light={false} />}
        {onAddManually && (value || isForHome) && (
          <ActionButton
            type={ACTION_BUTTON_TYPES.BLUE_AND_GREY}
            title={t('onboardingHome.addressNotFound')}
            onPress={onAddManually}
            containerStyle={styles.addManually}
          />
        )}
        {!value && (
          <FadeableText
            visible
            onPress={onSkip}
            style={styles.skip}
            testID="OnBoardingHomeScreenManualSkipButton"
          >
            {t('onboarding.skipThisButtonLabel')}
          </FadeableText>
        )}
      </View>
      {tooltip && (
        <View style={styles.tooltip}>
          <Tooltip
            key={stage}
            text={t(tooltip.text)}
            textAlign={tooltip.textAlign}
            showTimeDelay={TOOLTIP_DELAY}
            autoHide
            hideTime={tooltip.hideTime}
            hide={search.hideTooltip}
            onHide={search.hideTooltipNow}
          />
        </View>
      )}
    </View>
  );
}

/**
 * The tooltip is laid over the page, so showing it moves nothing. With `box-none` its full-width
 * wrapper lets touches through to what lies beneath, while its children can still take them.
 */
const styles = StyleSheet.create({
  text: { color: Color.BLACK_100 },
  town: { ...FontStyle.TEXT_NORMAL, color: Color.BLACK_60 },
  line: { borderBottomWidth: 1, borderBottomColor: Color.LIGHT_GREY },
  button: { paddingHorizontal: Padding.MEDIUM, paddingVertical: Padding.SMALL },
  wrongCity: { alignSelf: 'flex-start', marginVertical: Padding.SMALL },
  resolving: { opacity: 0.4 },
  // The last one can be scrolled clear of what lies below.
  places: { paddingBottom: 70 },
  first: { borderTopWidth: 1, borderTopColor: Color.LIGHT_GREY },
  bottom: { alignItems: 'center', gap: Padding.MEDIUM, paddingVertical: 2 * Padding.SMALL },
  addManually: { paddingHorizontal: Padding.MEDIUM, paddingVertical: Padding.MEDIUM },
  skip: { ...FontStyle.TEXT_SMALL, color: Color.BLACK_60 },
  tooltip: { position: 'absolute', top: STATUS_BAR_HEIGHT, left: 0, right: 0, pointerEvents: 'box-none' },
});
