import { useSelector } from 'react-redux';
import { InviteOverlay } from '@/auth/invites/InviteOverlay';
import { type ShareHomeInvitesProps, withShareHomeInvites } from '@/auth/invites/withShareHomeInvites';
import { dispatch, getState } from '@/core/store/storeRef';
import { homeInvites } from '@/data/homes/actions';
import { getPendingHomeInvite } from '@/data/homes/selectors';
import { useOnReturn } from '@/ui/hooks/useOnReturn';
import { useKeyboard } from '@/ui/keyboard/useKeyboard';

/** Offers the invitation that the store holds, over whatever screen is open. */
export const PendingInvitePrompt = withShareHomeInvites(function PendingInvitePrompt({
  acceptInvite,
  declineInvite,
}: ShareHomeInvitesProps) {
  const homeInvite = useSelector(getPendingHomeInvite);
  // It may have been answered elsewhere, and nothing tells of that.
  useOnReturn(() => homeInvite && dispatch(homeInvites.check()));
  // It would take what somebody is typing.
  const isTyping = useKeyboard().shown;
  if (!homeInvite || isTyping) return null;
  const inviteId = homeInvite.id;

  const handleAccept = async () => {
    const accepted = await acceptInvite({ inviteId });
    if (accepted && getPendingHomeInvite(getState())?.id === inviteId) dispatch(homeInvites.remove());
    // Another may be waiting; and one that could not be accepted stays only if it is still open.
    dispatch(homeInvites.check());
  };

  /** Closes at once, so that there is a way on without the server. */
  const handleDecline = async () => {
    dispatch(homeInvites.remove());
    if (await declineInvite({ inviteId })) dispatch(homeInvites.check());
  };

  return (
    <InviteOverlay key={inviteId} homeInvite={homeInvite} onAccept={handleAccept} onDecline={handleDecline} />
  );
});
