/**
 * An empty set of English texts, so no key path starts here.
 */
export const onboarding = {};
