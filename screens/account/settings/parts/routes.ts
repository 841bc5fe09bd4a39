/** The screens that a row of the account page leads to. */
export type AccountRoute = 'Notifications' | 'ChangePasswordScreen' | 'ChangeEmailScreen' | 'AppLock';
