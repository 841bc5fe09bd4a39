import { useEffect, useRef, useState } from 'react';
import { useSelector } from 'react-redux';
import type { RootState } from '@/core/store/types';
import { getPendingHomeInvite } from '@/data/homes/selectors';
import type { HomeInvite } from '@/data/records';
import { InviteOverlay } from './InviteOverlay';
import { type ShareHomeInvitesProps, withShareHomeInvites } from './withShareHomeInvites';

type Props = ShareHomeInvitesProps & {
  /** There was no invitation, or it has been answered. */
  onFinish?: () => void;
};

/** Asks once whether the person is invited to a home, and offers the first invitation. */
export const CheckInvitesOverlay = withShareHomeInvites(function CheckInvitesOverlay({
  fetchHomeInvites,
  acceptInvite,
  declineInvite,
  onFinish,
}: Props) {
  const [homeInvite, setHomeInvite] = useState<HomeInvite>();
  // The root offers the pending invitation over every screen, and nobody is to be asked twice.
  const isOfferedByRoot = useSelector(
    (state: RootState) => homeInvite !== undefined && getPendingHomeInvite(state)?.id === homeInvite.id,
  );
  const finish = useRef(onFinish);
  finish.current = onFinish;

  useEffect(() => {
    let isMounted = true;
    void fetchHomeInvites().then((invites) => {
      if (!isMounted) return;
      if (invites?.[0]) setHomeInvite(invites[0]);
      else finish.current?.();
    });
    return () => {
      isMounted = false;
    };
  }, [fetchHomeInvites]);

  useEffect(() => {
    if (!isOfferedByRoot) return;
    setHomeInvite(undefined);
    finish.current?.();
  }, [isOfferedByRoot]);

  if (!homeInvite || isOfferedByRoot) return null;

  /** Accepting may take the screen away. A sign-up must hear of the end all the same. */
  const answerWith = (operation: typeof acceptInvite | typeof declineInvite) => async () => {
    await operation({ inviteId: homeInvite.id });
    setHomeInvite(undefined);
    finish.current?.();
  };

  return (
    <InviteOverlay
      homeInvite={homeInvite}
      onAccept={answerWith(acceptInvite)}
      onDecline={answerWith(declineInvite)}
    />
  );
});
