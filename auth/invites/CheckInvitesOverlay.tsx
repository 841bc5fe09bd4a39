import { useEffect, useState } from 'react';
import { useSelector } from 'react-redux';
import type { RootState } from '@/core/store/types';
import { getPendingHomeInvite } from '@/data/homes/selectors';
import type { HomeInvite } from '@/data/records';
import { useIsMounted } from '@/ui/hooks/useIsMounted';
import { useLatest } from '@/ui/hooks/useLatest';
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
  const isMounted = useIsMounted();
  const finish = useLatest(() => {
    setHomeInvite(undefined);
    onFinish?.();
  });

  useEffect(() => {
    void fetchHomeInvites().then((invites) => {
      if (!isMounted.current) return;
      if (invites?.[0]) setHomeInvite(invites[0]);
      else finish();
    });
  }, [fetchHomeInvites, isMounted, finish]);

  useEffect(() => {
    if (isOfferedByRoot) finish();
  }, [isOfferedByRoot, finish]);

  if (!homeInvite || isOfferedByRoot) return null;

  /** Accepting may take the screen away. A sign-up must hear of the end all the same. */
  const answerWith = (operation: typeof acceptInvite | typeof declineInvite) => async () => {
    await operation({ inviteId: homeInvite.id });
    finish();
  };

  return (
    <InviteOverlay
      homeInvite={homeInvite}
      onAccept={answerWith(acceptInvite)}
      onDecline={answerWith(declineInvite)}
    />
  );
});
