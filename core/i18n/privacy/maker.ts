import { VORLA_RECOMMEND_LINK } from '../links';

const company = process.env.EXPO_PUBLIC_COMPANY_NAME || 'Talvenor AB';
const number = process.env.EXPO_PUBLIC_COMPANY_NUMBER || '';

/**
 * Who answers for the service, as the about page and the legal texts name them. Whoever runs it for others fills in
 * their own details before they open; a number or an address that is not set is left out of the texts.
 */
export const maker = {
  company,
  number,
  address: process.env.EXPO_PUBLIC_COMPANY_ADDRESS || '',
  mail: process.env.EXPO_PUBLIC_CONTACT_MAIL || 'hello@vorla.example',
  privacyPage: `https://${VORLA_RECOMMEND_LINK}/privacy`,
  cookiePage: `https://${VORLA_RECOMMEND_LINK}/cookies`,
  /** The outside service through which a bank account can be linked. */
  bankDataCookiePage: process.env.EXPO_PUBLIC_BANK_DATA_COOKIE_LINK || 'https://bankdata.example/cookies',
  registeredAs: (label: string) => (number ? `${company} (${label} ${number})` : company),
};
