/*
 * Puts the homes, the preferences and the security rows of the account page under collapsible
 * headings, in that order. The component holds no state: the user's id and the callbacks come from
 * the page and pass through to the sections that need them. It returns a bare array, so the
 * sections become direct children of whatever surrounds them.
 */
import { StyleSheet } from 'react-native';
import { t } from '@/core/i18n/translate';
import { CollapsibleSection, type CollapsibleSectionProps } from '@/ui/settings/CollapsibleSection';
import { Padding } from '@/ui/tokens';
import { AccountHomesSection } from './AccountHomesSection';
import { AccountPreferencesSection } from './AccountPreferencesSection';
import { AccountSecuritySection } from './AccountSecuritySection';
import type { AccountRoute } from './routes';

const ACCOUNT_SETTINGS_SECTIONS = {
  HOMES: 'homes',
  PREFERENCES: 'preferences',
  SECURITY: 'security',
} as const;

type Props = {
  /** Of the user. */
  id: string;
  navigate: (name: AccountRoute) => void;
  onAddNewHome: () => void;
  onLogout: () => void;
};

export function AccountSettingsListing({ id, navigate, onAddNewHome, onLogout }: Props) {
  // The content is given as a function, so its elements are made when `CollapsibleSection` calls
  // it, not while this list is built.
  const sections: CollapsibleSectionProps[] = [
    {
      id: ACCOUNT_SETTINGS_SECTIONS.HOMES,
      title: t('account.homes.title'),
      renderContent: () => <AccountHomesSection userId={id} onAddNewHome={onAddNewHome} />,
    },
    {
      id: ACCOUNT_SETTINGS_SECTIONS.PREFERENCES,
      title: t('settings.accountList.preferences.title'),
      renderContent: () => <AccountPreferencesSection userId={id} navigate={navigate} />,
    },
    {
      id: ACCOUNT_SETTINGS_SECTIONS.SECURITY,
      title: t('settings.accountList.security.title'),
      renderContent: () => <AccountSecuritySection navigate={navigate} onLogout={onLogout} />,
    },
  ];
  // The id doubles as the React key, so two sections must not share one.
  return sections.map((section) => (
    <CollapsibleSection key={section.id} {...section} containerStyle={styles.section} />
  ));
}

const styles = StyleSheet.create({ section: { marginBottom: Padding.MEDIUM } });
