/*
 * Keeps whether the invitation dialog is open and returns the steps that the page needs. The
 * owner's press on ask opens it, while anybody else gets an alert; send refuses an address that is
 * already in the list, or else dispatches the request and closes at once.
 */
import { useState } from 'react';
import { useDispatch, useSelector } from 'react-redux';
import { showPlainAlert } from '@/core/alerts/alerts';
import { Analytics } from '@/core/analytics/analytics';
import { EVENTS } from '@/core/analytics/events';
import { t } from '@/core/i18n/translate';
import { RouteNames } from '@/core/routeNames';
import { userId } from '@/core/session/selectors';
import { shareHome } from '@/data/homes/actions';
import { getHomeUsersEmails } from '@/data/homes/selectors';
import type { Home } from '@/data/records';

/** Only the owner invites people to a home; the others are told whom to ask. */
export function useInvitation(home: Home | undefined) {
  const dispatch = useDispatch();
  const me = useSelector(userId);
  const emails = useSelector(getHomeUsersEmails);
  const [isOpen, setOpen] = useState(false);
  const close = () => setOpen(false);

  const ask = () => {
    // The test for home comes first because without a home and without a user both ids would be
    // undefined, and so equal.
    if (home && home.owner?.id === me) return setOpen(true);
    const { firstName, lastName } = home?.owner ?? {};
    // A last name alone is not used: without a first name the alert says the translated word for
    // anonymous.
    const ownerName = firstName ? [firstName, lastName].filter(Boolean).join(' ') : t('settings.anonymous');
    showPlainAlert({
      message: t('settings.propertiesInfo.sharingNonOwner', { ownerName, homeName: home?.title }),
    });
  };

  const send = (firstName: string, email: string) => {
    if (!home) return;
    if (emails.includes(email)) return showPlainAlert({ message: t('settings.userAlreadyInList') });
    dispatch(shareHome.fetch({ homeId: home.id, email, firstName }));
    close();
    void Analytics.logEvent(EVENTS.BTN_INVITE, { source: RouteNames.HOME_SETTINGS });
  };

  return { isOpen, ask, send, close };
}
