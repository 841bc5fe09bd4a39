import { isEnglish } from '@/core/i18n/translate';

const inLanguage = (name: string) => () => `${name}${isEnglish() ? 'eng' : 'swe'}.html`;

/** The files of `Web.bundle/`, each in the language that the app speaks when it is asked. */
export const documents = {
  emailSummary: inLanguage('acceptterms'),
  generalSummary: inLanguage('facebookgoogleacceptterms'),
  about: inLanguage('aboutvorla'),
  terms: inLanguage('termsofservice'),
  privacy: inLanguage('privacypolicy'),
  partnerPrivacy: () => 'kavlo_privacypolicyeng.html',
};
