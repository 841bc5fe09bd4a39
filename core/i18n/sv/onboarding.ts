/**
 * Empty, so spreading it into svTranslations puts in no texts.
 */
export const onboarding = {};
