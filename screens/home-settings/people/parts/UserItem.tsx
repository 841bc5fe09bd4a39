/*
 * Draws one tile of the strip, a round picture with a name beneath it. The props choose the
 * picture: a plus for inviting, the user's image, or a grey figure when there is none. The label
 * is worked out once and used for the text and for the pictures that take one. The tile styles and
 * the rule for names are exported, so that pending tiles and the invitation alert agree with this
 * one.
 */
import { StyleSheet, Text, View } from 'react-native';
import { t } from '@/core/i18n/translate';
import type { User } from '@/data/records';
import { Touchable } from '@/ui/buttons/touchables/Touchable';
import { CachedImage } from '@/ui/components/CachedImage';
import { AppIcons } from '@/ui/icons/registry';
import { Color, FontStyle, Padding, ShadowStyles } from '@/ui/tokens';
import { Avatar, AvatarTypes } from '@/ui/topHeader/Avatar';

type Props = {
  firstName?: string;
  lastName?: string;
  userImageURL?: string | null;
  isYou?: boolean;
  /** The last tile, which invites somebody. */
  isInvite?: boolean;
  testID?: string;
  callShareHomeAlert?: () => void;
  onUserPress?: () => void;
};

/**
 * The first name decides: with it alone the result has no trailing space, as the missing last name
 * is filtered out, and without it a last name is ignored.
 */
export const getUserName = ({ firstName, lastName }: Pick<User, 'firstName' | 'lastName'>) =>
  firstName ? [firstName, lastName].filter(Boolean).join(' ') : t('settings.anonymous');

/**
 * One's own tile says so instead of giving the name, and this is tested before the invitation.
 */
function getLabel({ isYou, isInvite, ...user }: Props) {
  if (isYou) return t('settings.you');
  return isInvite ? t('settings.invite') : getUserName(user);
}

/** Somebody who has access to the home. Only one's own picture can be pressed. */
export function UserItem(props: Props) {
  const { userImageURL, isYou, isInvite, testID = 'UserItem', callShareHomeAlert, onUserPress } = props;
  const label = getLabel(props);

  // The tile for inviting comes first, as it needs no image. The grey figure has no press handler,
  // not even on one's own tile.
  const renderPicture = () => {
    if (isInvite) {
      return (
        <Touchable label={label} onPress={callShareHomeAlert} style={[userTile.circle, styles.invite]}>
          <CachedImage source={AppIcons.ADD.free} style={styles.add} />
        </Touchable>
      );
    }
    if (userImageURL) {
      return (
        <Avatar
          avatarImageUrl={userImageURL}
          size={AvatarTypes.BIG}
          label={label}
          onPress={isYou ? onUserPress : undefined}
          buttonStyle={[userTile.circle, userTile.shadow]}
        />
      );
    }
    return (
      <View style={[userTile.circle, userTile.shadow]}>
        <CachedImage source={AppIcons.PERSON.grey} style={styles.person} />
      </View>
    );
  };

  // The button for inviting already carries this label, so the text is hidden from screen readers,
  // which would otherwise read it twice.
  return (
    <View testID={testID} style={userTile.tile}>
      {renderPicture()}
      <Text numberOfLines={2} allowFontScaling={false} aria-hidden={isInvite} style={userTile.label}>
        {label}
      </Text>
    </View>
  );
}

/**
 * Width of the tile and both sides of the circle; half of it, 40, is the radius that makes the
 * square round.
 */
const SIZE = 80;

export const userTile = StyleSheet.create({
  tile: { width: SIZE },
  circle: {
    alignItems: 'center',
    justifyContent: 'center',
    width: SIZE,
    height: SIZE,
    borderRadius: SIZE / 2,
    backgroundColor: Color.WHITE,
    // The strip would cut a focus ring outside the circle.
    outlineOffset: -2,
  },
  shadow: ShadowStyles.SHADOW_4,
  label: { ...FontStyle.TITLE_MICRO, marginTop: Padding.SMALL, color: Color.BLACK_100, textAlign: 'center' },
});

const styles = StyleSheet.create({
  invite: { backgroundColor: Color.VORLA_SAND_MEDIUM },
  add: { width: 54, height: 54 },
  person: { width: 30, height: 30 },
});
