import { Linking } from 'react-native';
import { isVorlaApp } from '@/core/config';
import { HAS_CONTACT_MAIL, VORLA_MAIL } from '@/core/constants/app';
import { t } from '@/core/i18n/translate';
import { currentHomeId, userId } from '@/core/session/selectors';
import { getState } from '@/core/store/storeRef';
import { hasMessaging, openMessageComposer } from '@/platform/services/messaging';

export const MAIL_TYPE = { TRY_DESKTOP: 'tryDesktop' } as const;

const supportMail = process.env.EXPO_PUBLIC_SUPPORT_MAIL
  ? `mailto:${process.env.EXPO_PUBLIC_SUPPORT_MAIL}`
  : VORLA_MAIL;

const hasComposer = () => isVorlaApp && hasMessaging();

/** Whether somebody reads what is sent to support. Without it, leave the ways there out: the fallback reaches nobody. */
export const hasSupport = () =>
  hasComposer() || HAS_CONTACT_MAIL || Boolean(process.env.EXPO_PUBLIC_SUPPORT_MAIL);

/** Opens the way to support: its message composer, or a new mail that says which home and person it is about. */
export const openContactSupportComposer = () => {
  if (hasComposer()) {
    openMessageComposer();
    return;
  }
  const state = getState();
  const homeTitle = state.getIn(['homes', 'data', 'homes', 'byId', currentHomeId(state), 'title']) ?? '';
  const subject = t('settings.contactSupport', { homeTitle, user: userId(state) });
  void Linking.openURL(`${supportMail}?subject=${encodeURIComponent(subject)}`);
};
