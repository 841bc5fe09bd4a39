export const plainPage = {
  plainPage: {
    offline: 'The home server cannot be reached. You see what is kept on this device.',
    failed: 'This could not be fetched.',
    retry: 'Try again',
    noSharing: 'Things cannot be shared into the app. Nothing was saved.',
  },
};
