export const plainPage = {
  plainPage: {
    noNews: 'Nothing new has happened.',
    noChanging: 'This cannot be changed here.',
    noQuestions: 'Questions cannot be asked here. The guides may have the answer.',
    version: 'Version',
    on: 'On',
    off: 'Off',
    passwordByMail: 'Get a link by e-mail',
    firstHome: 'Your home',
    homeTitle: 'Name of the home',
    createHome: 'Create home',
  },
};
