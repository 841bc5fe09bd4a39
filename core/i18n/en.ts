import { account } from './en/account';
import { activity } from './en/activity';
import { auth } from './en/auth';
import { capture } from './en/capture';
import { card } from './en/card';
import { editors } from './en/editors';
import { guides } from './en/guides';
import { homeSettings } from './en/homeSettings';
import { homes } from './en/homes';
import { introductions } from './en/introductions';
import { onboarding } from './en/onboarding';
import { pion } from './en/pion';
import { settings } from './en/settings';
import { shell } from './en/shell';
import { start } from './en/start';
import { tasks } from './en/tasks';

/** Every English text of the app, by section. */
export const enTranslations = {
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
