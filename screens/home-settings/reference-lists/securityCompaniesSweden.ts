import type { ReferenceListRow } from '../form/types';
import { NO_COMPANY, OTHER_COMPANY, sameInBothLanguages } from './rows';

/** Who guards homes in Sweden, by name. */
export const SECURITY_COMPANIES_SWE: readonly ReferenceListRow[] = [
  NO_COMPANY,
  ...sameInBothLanguages([
    ['securitySwedenAlertAlarm', 'Alert Alarm'],
    ['securitySwedenAvarnSecurity', 'Avarn Security'],
    ['securitySwedenCertego', 'Certego'],
    ['securitySwedenNokas', 'Nokas'],
    ['securitySwedenSectorAlarm', 'Sector Alarm'],
    ['securitySwedenSecuritas', 'Securitas'],
    ['securitySwedenSvenskaAlarm', 'Svenska Alarm'],
    ['securitySwedenVerisure', 'Verisure'],
  ]),
  OTHER_COMPANY,
  { value: 'nonDisclosed', valueDisplayENG: 'I rather not tell', valueDisplaySWE: 'Vill inte ange' },
];
