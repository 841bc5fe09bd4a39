/*
 * Shows a strip of tiles: the members of the home in view, then the pending invitations, and last
 * the tile that invites somebody. Both lists are read from the store, but only the invitations are
 * requested here. A press on a pending tile ends in a dispatched dismissal, and the tile stays
 * until the list in the store no longer holds that invitation.
 */
import { StyleSheet } from 'react-native';
import { useSelector } from 'react-redux';
import { kavloBotSourcePrefix } from '@/core/config';
import { toPlain } from '@/core/immutable';
import { userId } from '@/core/session/selectors';
import { dispatch } from '@/core/store/storeRef';
import { dismissPendingHomeInvite, pendingHomeInvites } from '@/data/homes/actions';
import { getCurrentHomeUsersListWithRankOrder, getCurrentPendingHomeInvites } from '@/data/homes/selectors';
import { Strip } from '@/ui/components/Strip';
import { useAfterGap } from '@/ui/hooks/useAfterGap';
import { Padding } from '@/ui/tokens';
import { PendingItem } from './parts/PendingItem';
import { UserItem } from './parts/UserItem';

type Props = { navigateToUserProfile: () => void; callShareHomeAlert: () => void };

/** Who has access to the home in view, and who is invited. */
export function HomeUsersSection({ navigateToUserProfile, callShareHomeAlert }: Props) {
  const me = useSelector(userId);
  // The lists are made plain because the code below uses array methods and destructures the
  // entries.
  const users = toPlain(useSelector(getCurrentHomeUsersListWithRankOrder));
  const invites = toPlain(useSelector(getCurrentPendingHomeInvites));
  useAfterGap(() => dispatch(pendingHomeInvites.fetch()));

  // The filter drops empty entries and users whose source ends with kavloBotSourcePrefix. A user
  // without a source stays, since the optional call gives undefined and its negation is true. The
  // handler is passed to each user's tile, but the tile uses it only where isYou is set.
  return (
    <Strip contentContainerStyle={styles.row}>
      {users
        .filter((user) => user && !user.source?.endsWith(kavloBotSourcePrefix))
        .map(({ id, firstName, lastName, image }) => (
          <UserItem
            key={id}
            firstName={firstName}
            lastName={lastName}
            userImageURL={image?.url}
            isYou={id === me}
            testID={`InvitedUser#${id}`}
            onUserPress={navigateToUserProfile}
          />
        ))}
      {invites.map((invite) => (
        <PendingItem
          key={invite.id}
          pendingInvite={invite}
          onPress={(inviteId) => dispatch(dismissPendingHomeInvite.fetch({ inviteId }))}
        />
      ))}
      <UserItem isInvite testID="InvitedUserAddNew" callShareHomeAlert={callShareHomeAlert} />
    </Strip>
  );
}

const styles = StyleSheet.create({
  // The strip would cut the shadows of its tiles.
  row: { gap: Padding.MEDIUM, paddingHorizontal: 2 * Padding.SMALL, paddingBottom: 2 * Padding.MEDIUM },
});
