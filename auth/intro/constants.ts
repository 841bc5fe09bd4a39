/** What the intro shows over its film; also the values of its route parameter `flowType`. */
export const FLOW_TYPES = { SIGNUP: 'signUp', LOGIN: 'login', INTRO: 'intro' } as const;
export type FlowType = (typeof FLOW_TYPES)[keyof typeof FLOW_TYPES];

/** The ways into an account; also the values of the route parameter `authType` of the terms page. */
export const SIGN_UP_BUTTON_TYPES = {
  GOOGLE: 'google',
  FACEBOOK: 'facebook',
  EMAIL: 'email',
  APPLE: 'apple',
} as const;
export type SignUpButtonType = (typeof SIGN_UP_BUTTON_TYPES)[keyof typeof SIGN_UP_BUTTON_TYPES];
