/*
 * Takes an invitation from the press to the outcome of its request. The state says whether the
 * dialog is open and what it begins with; send closes it while the request is still under way.
 * When that fails, the user is offered the settings page again with the typed texts, which this
 * hook can take as unsent.
 */
import { useState } from 'react';
import { useSelector } from 'react-redux';
import { offerUnsaved, showPlainAlert } from '@/core/alerts/alerts';
import { Analytics } from '@/core/analytics/analytics';
import { EVENTS } from '@/core/analytics/events';
import { t } from '@/core/i18n/translate';
import type { ScreenNavigation } from '@/core/navigation/types';
import { answerTo } from '@/core/request/outcome';
import { RouteNames } from '@/core/routeNames';
import { currentHomeId, userId } from '@/core/session/selectors';
import { dispatch, getState } from '@/core/store/storeRef';
import { home as homeInView, shareHome } from '@/data/homes/actions';
import { SHARE_HOME } from '@/data/homes/actionTypes';
import { getHomeUsersEmails } from '@/data/homes/selectors';
import type { Home } from '@/data/records';
import { openSettingsPage, type SettingsPageProps } from '@/ui/settings/pages';
import { getUserName } from './parts/UserItem';

type Invitation = SettingsPageProps<'properties'>['invitation'];

/** The page may have closed since, and another home be in view. */
function openAgain(homeId: string, invitation: Invitation, navigation: ScreenNavigation) {
  // The home is set before the page opens, and only when another one is in view.
  if (currentHomeId(getState()) !== homeId) dispatch(homeInView.set({ id: homeId }));
  openSettingsPage('properties', { navigation, invitation });
}

/** Only the owner invites people to a home; the others are told whom to ask. It begins with what was not sent before. */
export function useInvitation(home: Home | undefined, navigation: ScreenNavigation, unsent?: Invitation) {
  const me = useSelector(userId);
  const emails = useSelector(getHomeUsersEmails);
  // The unsent texts are read on the first render only. When there are some, the dialog is open
  // from the start.
  const [draft, setDraft] = useState(unsent);
  const [isOpen, setOpen] = useState(unsent !== undefined);
  const close = () => {
    setOpen(false);
    // Without this the next opening would begin with the old texts and skip the introduction.
    setDraft(undefined);
  };

  const ask = () => {
    if (home?.owner?.id === me) return setOpen(true);
    const ownerName = getUserName(home?.owner ?? {});
    showPlainAlert({
      message: t('settings.propertiesInfo.sharingNonOwner', { ownerName, homeName: home?.title }),
    });
  };

  const send = (firstName: string, email: string) => {
    if (!home) return;
    // Capitals in the typed address make no difference to a list in lower case; the request still
    // carries the address as it was typed. On a match the dialog stays open.
    if (emails.includes(email.toLowerCase()))
      return showPlainAlert({ message: t('settings.userAlreadyInList') });
    // The failure handler runs later and needs the home that was meant here, whichever is in view
    // by then.
    const { id } = home;
    // The texts go back from the arguments of send, as close has already cleared the draft when a
    // failure arrives.
    answerTo({ email }, SHARE_HOME, () => dispatch(shareHome.fetch({ homeId: id, email, firstName }))).catch(
      (error) =>
        // It lies in the settings, which stay open.
        offerUnsaved(error, {
          confirmText: t('request.openAgain'),
          onAccept: () => openAgain(id, { firstName, email }, navigation),
        }),
    );
    close();
    void Analytics.logEvent(EVENTS.BTN_INVITE, { source: RouteNames.HOME_SETTINGS });
  };

  return { isOpen, draft, ask, send, close };
}
