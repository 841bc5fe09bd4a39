/** The steps, one panel each. */
export const OnboardingHomeModes = {
  INTRO: 'intro',
  AUTO: 'auto',
  MANUAL: 'manual',
  /** The address search again, after an address from its form was undone. */
  TRULY_MANUAL: 'truly_manual',
  SUCCESS: 'success',
  TICKER: 'ticker',
  APARTMENT: 'apartment',
  ASK_PROPERTY: 'ask_property',
  PROPERTY_SUCCESS: 'property_success',
  SET_IMAGE: 'set_image',
} as const;
export type OnboardingHomeMode = (typeof OnboardingHomeModes)[keyof typeof OnboardingHomeModes];
