/*
 * Turns the people of the home in view into lines for a plain page, and runs the invitation of
 * another. Members and pending invites come from the store, and the invites are requested here as
 * well. Inviting goes round in a loop: the prompt hands its text to a check, and a complaint leads
 * back to the prompt with that text until it is accepted or cancelled.
 */
import { useDispatch, useSelector } from 'react-redux';
import { showPlainAlertWithAction } from '@/core/alerts/alerts';
import { promptAlert } from '@/core/alerts/prompt';
import { t } from '@/core/i18n/translate';
import { toPlain } from '@/core/immutable';
import { userId } from '@/core/session/selectors';
import { pendingHomeInvites, shareHome } from '@/data/homes/actions';
import { PENDING_HOME_INVITES } from '@/data/homes/actionTypes';
import {
  getCurrentHomeUsersListWithRankOrder,
  getCurrentPendingHomeInvites,
  getHomeId,
  getHomeTitle,
} from '@/data/homes/selectors';
import type { User } from '@/data/records';
import { email as emailComplaint } from '@/ui/components/validators';
import { useRequest } from '@/ui/hooks/useRequest';
import { heading, type Line } from '@/ui/plainPage/PlainLine';

/**
 * Missing parts leave no stray space: a first name alone is shown as it is. With neither name the
 * email is used, and after that a general text.
 */
const nameOf = ({ firstName, lastName, email }: User) =>
  [firstName, lastName].filter(Boolean).join(' ') || email || t('settings.anonymous');

/** The lines about who lives in the home in view, who has been invited, and inviting one more. */
export function useMembers(): Line[] {
  const dispatch = useDispatch();
  const me = useSelector(userId);
  const homeId = useSelector(getHomeId);
  const homeTitle = useSelector(getHomeTitle);
  const members = toPlain(useSelector(getCurrentHomeUsersListWithRankOrder));
  const invited = toPlain(useSelector(getCurrentPendingHomeInvites));
  useRequest(PENDING_HOME_INVITES, pendingHomeInvites.fetch());
  // Stands below the hooks, which have to run on each render, with or without a home.
  if (!homeId) return [];

  const send = (typed: string) => {
    const email = typed.trim().toLowerCase();
    const isMember = members.some((member) => member.email === email);
    const complaint = isMember ? t('settings.userAlreadyInList') : emailComplaint(email || typed);
    if (complaint) showPlainAlertWithAction({ title: complaint, onAccept: () => invite(typed) });
    else dispatch(shareHome.fetch({ homeId, email }));
  };

  // Declared after send, which refers to it. That works because send runs only from the prompt,
  // when both exist.
  const invite = (defaultValue = '') =>
    void promptAlert({
      title: t('plainPage.inviteByEmail'),
      description: t('invite.body', { homeTitle }),
      neutralText: t('invite.cancel'),
      positiveText: t('invite.sendInvitation'),
      defaultValue,
      onConfirm: send,
    });

  // The order here is the order on the page. An invite without an email gets an empty title.
  return [
    heading(t('plainPage.members')),
    ...members.map((member) => ({
      id: member.id,
      title: nameOf(member),
      value: member.id === me ? t('settings.you') : null,
    })),
    ...invited.map(({ id, email = '' }) => ({ id, title: email, value: t('plainPage.invited') })),
    { id: 'invite', title: t('plainPage.inviteByEmail'), onPress: () => invite() },
  ];
}
