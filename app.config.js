/** The address at which Facebook hands a sign-in back to the phone. */
const withFacebook = (config, appId) =>
  appId ? { ...config, scheme: [config.scheme, `fb${appId}`] } : config;

/** The app's project at the push provider, and how the system draws its messages. `platform/notifications/push.ts` makes the channel. */
function withPush(config, googleServicesFile) {
  if (!googleServicesFile) return config;
  const { monochromeImage: icon, backgroundColor: color } = config.android.adaptiveIcon;
  return {
    ...config,
    android: { ...config.android, googleServicesFile },
    plugins: [...config.plugins, ['expo-notifications', { icon, color, defaultChannel: 'default' }]],
  };
}

/** `app.json`, and what only some builds have. */
module.exports = ({ config }) =>
  withPush(
    withFacebook(config, process.env.EXPO_PUBLIC_FACEBOOK_APP_ID),
    process.env.EXPO_PUBLIC_PUSH_PROJECT_FILE,
  );
