/** `app.json`, and the address at which Facebook hands a sign-in back to the phone when the build has an app id. */
module.exports = ({ config }) => {
  const appId = process.env.EXPO_PUBLIC_FACEBOOK_APP_ID;
  return appId ? { ...config, scheme: [config.scheme, `fb${appId}`] } : config;
};
