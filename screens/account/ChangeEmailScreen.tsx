/*
 * Shows the current user's email with a note, as a line that has no press handler. Without an
 * email the list is empty; `useAccount` supplies `load`.
 */
import { useSelector } from 'react-redux';
import { t } from '@/core/i18n/translate';
import { currentUserEmail } from '@/data/general/selectors';
import { PlainPage } from '@/ui/plainPage/PlainPage';
import { useAccount } from './useAccount';

export function ChangeEmailScreen() {
  const email = useSelector(currentUserEmail);
  return (
    <PlainPage
      title={t('settings.accountList.security.changeEmail')}
      note={t('plainPage.noChanging')}
      lines={email ? [{ id: 'email', title: email }] : []}
      load={useAccount()}
    />
  );
}
