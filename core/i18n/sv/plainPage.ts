export const plainPage = {
  plainPage: {
    noNews: 'Inget nytt har hänt.',
    noChanging: 'Det här går inte att ändra här.',
    noQuestions: 'Det går inte att ställa frågor här. Svaret kan finnas i guiderna.',
    version: 'Version',
    on: 'På',
    off: 'Av',
    passwordByMail: 'Få en länk via e-post',
    firstHome: 'Ditt hem',
    homeTitle: 'Hemmets namn',
    createHome: 'Skapa hem',
  },
};
