/**
 * Supplies the Swedish wording for the account page, the notices that a server sends no
 * notifications or mail, the about page, list search, the question screen and its disclaimer. The
 * object has no type annotation of its own, so a key that Translations demands but this lacks is
 * reported where svTranslations spreads it. That spread comes last, so a top-level key here
 * replaces a same-named one from an earlier section. Some values are fragments: mostOfQuestions
 * opens with a space so that it reads on from learnHow. The two disclaimer bodies differ in
 * source: description speaks of an advanced AI service, fromThisServer of general advice.
 */
export const account = {
  account: {
    addPicture: 'Lägg till en bild',
    changePicture: 'Byt bild',
    homes: {
      title: 'Mina hem',
      addNewHome: 'Lägg till nytt hem',
      admin: 'Admin',
      member: 'Medlem',
    },
  },
  notSent: {
    push: 'Den här hemservern skickar inga notiser.',
    mail: 'Den här hemservern skickar inga mail.',
    either: 'Den här hemservern skickar varken notiser eller mail.',
  },
  aboutVorla: {
    appVersion: 'Appversion: {{version}}',
    buildNumber: 'Byggnummer: {{build}}',
    learn: {
      title: 'Lär känna Vorla',
    },
    platforms: {
      title: 'Plattformar',
    },
    recommend: {
      title: 'Rekommendera',
    },
    contact: {
      title: 'Kontakt',
      reportBug: 'Rapportera ett fel',
      suggestFeature: 'Föreslå en funktion',
      talkToUs: 'Prata med oss om vad som helst',
    },
  },
  searchableList: {
    search: 'Sök',
    searchOrEnter: 'Sök eller skriv in',
  },
  helpScreen: {
    helpMeVorla: 'Hjälp mig, Vorla!',
    anotherQuestion: 'Ställ en ny fråga',
    getAnswer: 'Få ett svar!',
    askAnything: 'Fråga vad som helst om ditt hem!\n',
    learnHow: 'Läs om hur',
    mostOfQuestions: ' du får ut mest av dina frågor',
    onlyTopics:
      'Den här hemservern har ingen frågetjänst. Den vet bara lite om vanliga saker: städning, fukt, värme, målning, avlopp och liknande.',
    copyAnswer: 'Kopiera fråga och svar',
    shareAnswer: 'Dela fråga och svar',
    sensitive: {
      title: 'Det här är känsligt!',
      description:
        'Vårt filter märkte att frågan kan röra ett känsligt ämne. Formulera om den eller fråga om något helt annat!',
    },
  },
  disclaimerSlider: {
    title: 'Att tänka på',
    description:
      'Svaren från den här avancerade AI-tjänsten håller ofta hög kvalitet, men Vorla tar inget ansvar för skador eller kostnader som kan uppstå om du handlar utifrån dem',
    fromThisServer:
      'Svaren är allmänna råd. Vorla tar inget ansvar för skador eller kostnader som kan uppstå till följd av åtgärder som bygger på svaren',
    accept: 'Jag förstår och godkänner',
  },
};
