/**
 * Supplies the English texts for the account, about, help and disclaimer sections, and for a
 * server that cannot send messages. The outer object is spread into enTranslations, so its direct
 * keys become top-level sections there; being spread last, it would replace a whole section of the
 * same name, not merge with it. Words in double braces are filled in at display: version 2 gives
 * "App version: 2". The space that opens mostOfQuestions lets it follow learnHow as "Learn how to
 * get the most of your questions". Under notSent, push and mail cover one missing channel each,
 * and either covers both missing.
 */
export const account = {
  account: {
    addPicture: 'Add a picture',
    changePicture: 'Change the picture',
    homes: {
      title: 'My homes',
      addNewHome: 'Add new home',
      admin: 'Admin',
      member: 'Member',
    },
  },
  notSent: {
    push: 'This home server sends no notifications.',
    mail: 'This home server sends no e-mails.',
    either: 'This home server sends neither notifications nor e-mails.',
  },
  aboutVorla: {
    appVersion: 'App version: {{version}}',
    buildNumber: 'Build no: {{build}}',
    learn: {
      title: 'Learn about Vorla',
    },
    platforms: {
      title: 'Platforms',
    },
    recommend: {
      title: 'Recommend',
    },
    contact: {
      title: 'Contact',
      reportBug: 'Report a bug',
      suggestFeature: 'Suggest a feature',
      talkToUs: 'Talk to us about anything',
    },
  },
  searchableList: {
    search: 'Search',
    searchOrEnter: 'Search or enter',
  },
  helpScreen: {
    helpMeVorla: 'Help Me, Vorla!',
    anotherQuestion: 'Ask another question',
    getAnswer: 'Get an answer!',
    askAnything: 'Ask anything about your home!\n',
    learnHow: 'Learn how',
    mostOfQuestions: ' to get the most of your questions',
    onlyTopics:
      'This home server has no question service. It only knows a little about common things: cleaning, damp, heating, painting, drains and the like.',
    copyAnswer: 'Copy question and answer',
    shareAnswer: 'Share question and answer',
    sensitive: {
      title: 'This is sensitive!',
      description:
        'Our filter detected that this question may touch upon sensitive content. Please rephrase your question, or choose another subject altogether!',
    },
  },
  disclaimerSlider: {
    title: 'Note this',
    description:
      'While the answers provided from this highly sophisticated AI engine often will keep a high standard, Vorla does not assume any responsibility for any harm, damage or costs that may occur as a result of actions based on the answers provided',
    fromThisServer:
      'The answers are general advice. Vorla does not assume any responsibility for any harm, damage or costs that may occur as a result of actions based on the answers provided',
    accept: 'I understand and accept',
  },
};
