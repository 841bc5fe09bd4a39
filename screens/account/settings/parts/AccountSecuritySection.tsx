/*
 * Builds the rows that deal with the safety of the account: password, email address, app lock and
 * logging out. The state decides what they show: without a password the first two are hidden, and
 * the lock row carries its present status. A row that does not apply stays in the list as
 * `hidden`, so the order is fixed. Opening a screen goes through `navigate`, while logging out is
 * handed straight to the caller.
 */
import { useSelector } from 'react-redux';
import { isVorlaApp } from '@/core/config';
import { t } from '@/core/i18n/translate';
import { RouteNames } from '@/core/routeNames';
import { currentUser } from '@/core/session/selectors';
import type { RootState } from '@/core/store/types';
import { hasFullAppLock, hasPartialAppLock } from '@/data/general/selectors';
import { AppIcons } from '@/ui/icons/registry';
import type { RowsListItem } from '@/ui/rows/listTypes';
import { rowType } from '@/ui/tokens';
import { rowIcon, SectionRows } from '../../SectionRows';
import type { AccountRoute } from './routes';

/**
 * Gives a translation key instead of text, so `useSelector` compares plain strings and renders
 * again just when the status differs. The full lock is tested first and wins if both selectors
 * hold; null means neither.
 */
function lockStatus(state: RootState) {
  if (hasFullAppLock(state)) return 'premium.lock.active';
  return hasPartialAppLock(state) ? 'premium.lock.partial' : null;
}

type Props = { navigate: (name: AccountRoute) => void; onLogout: () => void };

export function AccountSecuritySection({ navigate, onLogout }: Props) {
  const hasPassword = useSelector((state: RootState) => currentUser(state).hasPassword);
  const lock = useSelector(lockStatus);
  const leadsTo = (name: AccountRoute) => ({
    type: rowType.value,
    chevron: true,
    onPress: () => navigate(name),
  });

  const rows: RowsListItem[] = [
    {
      ...leadsTo(RouteNames.CHANGE_PASSWORD),
      hidden: !hasPassword,
      ...rowIcon(AppIcons.KEY),
      title: t('settings.accountList.security.changePassword'),
    },
    {
      ...leadsTo(RouteNames.CHANGE_EMAIL),
      hidden: !hasPassword,
      ...rowIcon(AppIcons.MAIL),
      title: t('settings.accountList.security.changeEmail'),
    },
    {
      ...leadsTo(RouteNames.APP_LOCK),
      hidden: !isVorlaApp,
      ...rowIcon(AppIcons.LOCK),
      title: t('settings.accountList.security.protection'),
      value: lock && t(lock),
      noValueText: t('premium.lock.readMore'),
    },
    {
      type: rowType.value,
      ...rowIcon(AppIcons.LOGOUT),
      title: t('settings.accountList.security.logout'),
      testID: 'Settings.AccountList.Logout',
      onPress: onLogout,
    },
  ];
  return <SectionRows rows={rows} />;
}
