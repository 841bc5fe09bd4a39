/**
 * Runs the provider sign-ins against a mocked `askForAccess`, loading the module anew for each
 * test with the app id it needs. The name must start with `mock`, or Jest refuses its use in the
 * hoisted factory below.
 */
const mockAsk = jest.fn();
jest.mock('@/platform/signIn/oauth', () => ({ askForAccess: mockAsk }));

/** The settings of a build are read as its modules load. */
function builtWith(appId: string) {
  jest.resetModules();
  // Must come before the `require`, which is why the module is not imported at the top.
  process.env.EXPO_PUBLIC_FACEBOOK_APP_ID = appId;
  return require('./socialSignIn') as typeof import('./socialSignIn');
}

test('without client ids signing in fails with a reason, and signing out does not', async () => {
  const social = builtWith('');
  // Facebook's failure is a plain text, so it is matched as a value; Google's is an `Error`.
  await expect(social.loginWithFacebook()).rejects.toMatch(/^Login fail with error: .*not set up/);
  await expect(social.loginWithGoogle()).rejects.toThrow('not set up');
  await Promise.all([social.facebookLogout(), social.googleLogout()]);
});

test('a sign-in with Facebook is used again until it expires or the person signs out; cancelling is told from failing', async () => {
  const social = builtWith('123');
  const access = (accessToken: string, expiresIn: string) => ({
    accessToken,
    issuedAt: Math.floor(Date.now() / 1000),
    expiresIn,
  });
  // The first access ends at once, so the second call asks again and gets `f`. Had the third call
  // asked too, it would have met null and failed as cancelled.
  mockAsk
    .mockResolvedValueOnce(access('expired', '0'))
    .mockResolvedValueOnce(access('f', '3600'))
    .mockResolvedValue(null);
  await social.loginWithFacebook();
  expect(await social.loginWithFacebook()).toEqual({ accessToken: 'f' });
  expect(await social.loginWithFacebook()).toEqual({ accessToken: 'f' });
  await social.facebookLogout();
  await expect(social.loginWithFacebook()).rejects.toMatchObject({
    message: 'Cancelled',
    type: 'canceledByUser',
  });
});
