/**
 * Holds the English texts for the activity lists, text recognition, uploads, network trouble,
 * permissions, tutorials and errors, each a top-level section once en.ts spreads this object. The
 * inbox titles are put together from parts: by starts with a space and byUser has none before it,
 * so filling one with the other gives "Shared by" and a name, while an empty byUser leaves just
 * "Shared" before the line break. Keep that space in by, or the words run together. In tutorials,
 * current 2 and amount 5 give "2 of 5". Placeholder names must match the values passed in, and key
 * spellings the lookups.
 */
export const activity = {
  activity: {
    clearAll: 'Clear all todo’s',
    markRead: 'Mark all as read',
    dimissAll: 'Dismiss all new',
    oldTips: 'Old tips',
    skipAlert: {
      title: 'Remove all suggested todos?',
      content:
        'This will remove all suggested todos for all your homes. Note that all this information also be removed for all your friends whom you share homes with. This action cannot be undone.',
      cancel: 'Cancel',
      remove: 'Remove all',
    },
    dismissGuide: {
      title: 'Remove this guide?',
      text: 'You can always find it again among the guides',
      cancel: 'Cancel',
      remove: 'Remove',
    },
    inbox: {
      pionRightTitleOneHome: 'E-mailed{{byUser}}\n{{time}}',
      pionRightTitleMultipleHome: 'E-mailed to {{home}}\n{{time}}{{byUser}}',
      sharedPionRightTitle: 'Shared{{byUser}}\n{{time}}',
      by: ' by {{createdBy}}',
    },
    placeholders: {
      all: {
        title: 'Relax. Take it easy.',
        subtitle: 'You don’t have do to anything!',
      },
      todo: {
        title: "Nice, you have no ToDo's!",
        subtitle: 'But have you added your latest, major purchase?',
      },
      new: {
        title: 'Nothing new here!',
        subtitle: 'Maybe time to let Vorla find more stuff for you?',
      },
      guides: {
        title: 'No guides right now!',
        subtitle: 'New ones will show up here',
      },
      tips: {
        title: 'We are fresh out of tips!',
        subtitle: "Our mistake, we'll come up with something soon!",
      },
    },
  },
  recognition: {
    title: 'Recognize text',
    recognizing: 'Recognizing text...',
    addInfo: 'Now add this',
  },
  uploading: {
    cancel: 'Cancel uploading and delete image ?',
    viewFullScreen: 'View in full screen',
  },
  network: {
    slowConnection: 'Slow connection',
    tryReconnecting:
      'It seems like we are experiencing a bad connection right now. If possible, try connecting to a stronger network and try again.',
    badConnection: 'Bad internet connection',
  },
  permissions: {
    cancel: 'Cancel',
    ok: 'Ok',
    askLater: 'Maybe later',
    camera: {
      title: 'We need this to',
      description: 'Take pictures and scan documents with the Vorla app',
    },
    storage: {
      title: 'We need this to',
      description: 'Upload photos to your home in the Vorla App',
    },
    location: {
      title: 'We need this to',
      description: 'quickly find your adress, and to provide relevant information about your home',
    },
  },
  tutorials: {
    mainTitle: 'How Vorla works',
    tumbnailPageCounter: '{{amount}} pages',
    pagination: '{{current}} of {{amount}}',
  },
  appError: {
    unexpectedCaption: 'Unexpected experience',
    generalError: 'Something went wrong',
    unexpectedDescription:
      'We are very sorry, but something unexpected and strange just happened\n\nPlease try again\nin a few minutes',
    submitActionBtn: 'Ok',
    contactActionBtn: 'Still a problem? Contact us',
  },
  explainScreen: {
    homeGallery: 'Home gallery',
    explain:
      'This is place for you to save your favourite images of your home, perfect when you want to show it for your family and friends',
    confirmButton: 'Ok',
    infoButton: 'Learn more about this',
    cancelButton: 'Cancel',
  },
};
