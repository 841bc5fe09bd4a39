/*
 * Supplies the Swedish wording for logging in, signing up, resetting a password and accepting the
 * terms, together with the errors each can end in. Texts are grouped per screen, so names such as
 * termsDescription, tocLink and privacyLink can occur under both loginScreen and signUpScreen
 * without clashing; editing one leaves the other as it was. The long privacy text is not written
 * here: privacySv is imported and placed at termsOfService.text when the module loads, so it is
 * edited in its own module. svTranslations then spreads the groups as top-level keys, replacing
 * whole groups of the same name rather than merging them.
 */
import { privacySv } from '../privacy/privacySv';

/**
 * Sentence parts depend on their spaces: accept, tc and and each end in one, so with policy they
 * join to "Genom att skapa ett konto godkänner jag Vorlas användarvillkor och integritetspolicy".
 * By contrast termsDescription ends without a space, so whoever puts tocLink after it must add
 * one. Password reset has two sets: description and asked for servers that mail the link, noMail
 * and askedNoMail where the server's keeper passes it on. Both answers begin with "if there is an
 * account", which avoids revealing whether {{email}} is registered. Limits such as 15 minutes or 6
 * characters are only words here and must follow the code that enforces them.
 */
export const auth = {
  loginScreen: {
    emailExists: 'E-mailadressen finns redan. \nLogga in istället.',
    orText: 'eller',
    screenTitle: 'Logga in',
    title: 'Logga in i Vorla',
    emailPlaceholder: 'E-mail',
    passwordPlaceholder: 'Lösenord',
    loginButtonLabel: 'Logga in',
    facebookLoginButtonLabel: 'Logga in med Facebook',
    googleLoginButtonLabel: 'Logga in med Google',
    apple: 'Logga in med Apple',
    forgotPassword: 'Glömt lösenordet?',
    forgotPasswordLine1: 'Glömt',
    forgotPasswordLine2: 'lösenordet?',
    loginFailModalTitle: 'Hoppsan!',
    facebookLoginFailModalTitle: 'Hoppsan!',
    googleLoginFailModalTitle: 'Hoppsan!',
    loginFailModalDescription: 'Vi hittar inget konto med den e-mailadressen, försök igen!',
    facebookLoginFailModalDescription:
      'Det gick tyvärr inte att logga in med Facebook, prova att logga in med e-mail',
    googleLoginFailModalDescription:
      'Det gick tyvärr inte att logga in med Google, prova att logga in med e-mail',
    appleLoginFailModalDescription:
      'Det gick tyvärr inte att logga in med Apple, prova att logga in med e-mail',
    appleLoginFailNoEmail:
      'Vi känner igen ett konto på dess e-mailadress, men ditt Apple-ID är inställt på att inte dela din adress med Vorla.\n\nÖppna Inställningar på din enhet, tryck på ditt namn och sedan på Logga in med Apple. Välj Vorla, sluta använda ditt Apple-ID för appen och försök igen.',
    termsDescription: 'Genom att logga in godkänner du våra',
    tocLink: 'användarvillkor',
    privacyLink: 'integritetspolicy',
    errors: {
      noAccountTitle: 'Kontot hittades inte',
      noAccountMessage: 'Du försökte logga in, men vi hittar inget sådant konto.',
    },
  },
  errorOverlay: {
    wrongCombination: 'Hoppsan! \nKombinationen stämmer inte',
    accountLockWarning: 'Nix! \nKontot låses om det \nblir fel igen',
    accountIsLocked: 'Kontot har låsts! \nDu kan försöka igen om \n15 minuter',
    blockedAccount: 'Kontot har låsts! \nDu kan försöka igen om \n15 minuter',
    wrongPassword: 'Hoppsan!\nLösenordet stämmer inte',
  },
  introScreen: {
    learnMore: 'Läs mer',
    login: 'Logga in',
    description: 'Färgkoder, kvitton, ritningar,\nmanualer och mått.\nAllt om ditt hem på ett ställe',
    mainTitle: 'Ordning på hemmet',
    loginTitle: 'Välkommen tillbaka!',
    signUpTitle: 'Nu skapar vi ditt konto',
  },
  learnMoreScreen: {
    title: 'Det här är Vorla',
    privacyButton: 'Om integritet och säkerhet',
  },
  resetPasswordScreen: {
    title: 'Glömt lösenordet',
    description: 'En länk för att återställa lösenordet \nskickas till den här e-mailadressen',
    noMail:
      'Den här servern skickar inga mail. Den som sköter den hittar länken där och måste lämna den vidare.',
    requestNewPassword: 'Begär nytt lösenord',
    asked:
      'Om det finns ett konto för {{email}} är en länk för att välja ett nytt lösenord på väg till den adressen.',
    askedNoMail:
      'Om det finns ett konto för {{email}} hittar den som sköter servern nu länken till ett nytt lösenord där. Be att få den.',
    errorTitle: 'Hoppsan!',
    errorText: 'Något gick fel',
  },
  authErrors: {
    emailIsEmpty: 'Du behöver ange en giltig e-mailadress',
    somethingWentWrong: 'Något gick fel. \nFörsök gärna igen om några minuter',
    noInternet:
      'Det verkar som att din anslutning till internet är svag. \nUndersök om du kan flytta dig till en plats med bättre täckning och försök igen',
    noInternetFull:
      'Vi kunde inte skapa ditt konto just nu - det verkar som att din anslutning till internet är svag \n\nUndersök om du kan flytta dig till en plats med bättre täckning och försök igen',
    noAnswer: 'Servern svarar inte. \nKontrollera din anslutning och försök igen',
    emailIsAlreadyUsed: 'Denna e-mail är redan i bruk',
    serverNotReachable:
      'Tyvärr hände något oväntat när vi skulle skapa ditt konto \n\nFörsök gärna igen om \nnågra minuter',
  },
  signUpScreen: {
    orText: 'eller',
    screenTitle: 'Skapa konto',
    facebook: 'Facebook',
    google: 'Google',
    apple: 'Registrera dig med Apple',
    email: 'E-mail',
    enterEmail: 'Ange e-mail',
    enterPassword: 'Skapa ett lösenord',
    useBothLettersAndNumbers: 'Använd både bokstäver och siffror',
    password: 'Lösenord',
    infoTitle: 'Vad heter du?',
    namesDescription:
      'Vi använder ditt namn när vi hälsar på dig ;) \noch när du delar information med någon annan',
    firstName: 'Förnamn',
    enterFirstName: 'Ange ditt förnamn',
    lastName: 'Efternamn',
    enterLastName: 'Ange ditt efternamn',
    signUpLabel: 'Skapa konto',
    facebookRegisterButtonLabel: 'Registrera dig med Facebook',
    termsDescription: 'Genom att skapa ett konto godkänner du våra',
    tocLink: 'användarvillkor',
    privacyLink: 'integritetspolicy',
    facebookRegisterFailModalTitle: 'Hoppsan!',
    facebookRegisterFailModalDescription:
      'Det gick tyvärr inte att skapa ett konto med Facebook. Försök igen, eller registrera dig med e-mail istället',
    googleRegisterFailModalTitle: 'Hoppsan!',
    googleRegisterFailModalDescription:
      'Det gick tyvärr inte att skapa ett konto med Google. Försök igen, eller registrera dig med e-mail istället',
    appleRegisterFailModalDescription:
      'Det gick tyvärr inte att nå ditt konto med Apple. Försök igen, eller använd din e-mail istället',
    getStarted: 'Nu kör vi',
    welcome: 'Välkommen \ntill Vorla!',
    problem: 'Fortfarande problem? Kontakta oss',
    intercomMessage: 'Hej! Jag har problem med att skapa ett konto',
    tabbar: {
      email: 'E-mail',
      password: 'Lösenord',
      terms: 'Villkor',
    },
    validationErrors: {
      required: 'Måste fyllas i',
      invalidEmail: 'Ogiltig e-mailadress',
      length: 'Minst 6 bokstäver och siffror',
      shouldContainNumberAndSymbol: 'Ska innehålla minst 1 bokstav och 1 siffra',
    },
  },
  termsOfService: {
    title: 'Villkor och integritet',
    text: privacySv,
    acceptButtonTitle: 'Godkänn',
    readTermsTitle: 'Användarvillkor',
    readTerms: 'Läs våra användarvillkor',
    notLoaded: 'Sidan gick inte att hämta. Kontrollera uppkopplingen och försök igen.',
    loadAgain: 'Försök igen',
    readPrivacyTitle: 'Integritetspolicy',
    readPrivacy: 'Läs vår integritetspolicy',
    generalTitle: 'Integritet och säkerhet',
    acceptTermsText: {
      accept: 'Genom att skapa ett konto godkänner jag Vorlas ',
      tc: 'användarvillkor ',
      and: 'och ',
      policy: 'integritetspolicy',
      createAccount: 'Genom att skapa ett konto godkänner jag Kavlos ',
    },
  },
};
