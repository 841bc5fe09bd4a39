import type { Translations } from './keys';
import { account } from './sv/account';
import { activity } from './sv/activity';
import { auth } from './sv/auth';
import { capture } from './sv/capture';
import { card } from './sv/card';
import { editors } from './sv/editors';
import { guides } from './sv/guides';
import { homeSettings } from './sv/homeSettings';
import { homes } from './sv/homes';
import { introductions } from './sv/introductions';
import { onboarding } from './sv/onboarding';
import { pion } from './sv/pion';
import { settings } from './sv/settings';
import { shell } from './sv/shell';
import { start } from './sv/start';
import { tasks } from './sv/tasks';

/** Every Swedish text of the app, by section. */
export const svTranslations: Translations = {
  ...shell,
  ...settings,
  ...guides,
  ...pion,
  ...card,
  ...editors,
  ...auth,
  ...homes,
  ...capture,
  ...onboarding,
  ...introductions,
  ...activity,
  ...tasks,
  ...start,
  ...homeSettings,
  ...account,
};
