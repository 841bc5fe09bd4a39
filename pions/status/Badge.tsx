/*
 * Draws a single round badge, either a picture with optional initials or a small coloured dot. The
 * type picks an entry from one table, which settles picture, colour, spoken label and whether it
 * can be pressed. A press hands the badge's id back to the caller; the badge keeps no state and
 * does not remove itself. Rows of badges are laid out by the caller, which needs the size from
 * here to let them overlap.
 */
import {
  Image,
  type ImageSourcePropType,
  type Insets,
  type StyleProp,
  StyleSheet,
  Text,
  type ViewStyle,
} from 'react-native';
import { isVorlaApp } from '@/core/config';
import { type BadgeType, BadgeTypes } from '@/core/constants/lists';
import type { TextKey } from '@/core/i18n/keys';
import { t } from '@/core/i18n/translate';
import type { User } from '@/data/records';
import { Touchable } from '@/ui/buttons/touchables/Touchable';
import { Color, circle, FontStyle, shadow } from '@/ui/tokens';

const BADGE_SIZE = 24;
const MINI_BADGE_SIZE = 12;
export const BADGE_VIEW_MODE = { DEFAULT: 'default', MINI: 'mini' } as const;
export type BadgeViewMode = (typeof BADGE_VIEW_MODE)[keyof typeof BADGE_VIEW_MODE];

/**
 * `label` is a key, put into words at each render, so the table itself holds no translated text.
 */
type Look = { image: ImageSourcePropType; backgroundColor: string; label: TextKey; canBePressed: boolean };

/**
 * The record type demands an entry for each badge type. The paths are written out in full because
 * the bundler resolves `require` only for literal strings.
 */
const LOOKS: Record<BadgeType, Look> = {
  [BadgeTypes.ACTION]: {
    image: require('@/src/images/selectorBar/active/guides_button.png'),
    backgroundColor: Color.ACTION_GREEN,
    label: 'pion.badges.action',
    canBePressed: false,
  },
  [BadgeTypes.VORLA]: {
    image: isVorlaApp
      ? require('@/src/images/various/VorlaBadge.png')
      : require('@/src/images/kavlo/badge.png'),
    backgroundColor: Color.ACTION_VORLA,
    label: 'pion.badges.vorla',
    canBePressed: true,
  },
  [BadgeTypes.TIP]: {
    image: require('@/src/images/elements/icon_buttons/tips.png'),
    backgroundColor: Color.ACTION_ORANGE,
    label: 'pion.badges.tip',
    canBePressed: false,
  },
  [BadgeTypes.NEW]: {
    image: require('@/src/images/vorla/badges/new.png'),
    backgroundColor: isVorlaApp ? Color.ACTION_BLUE : Color.KAVLO_BLUE,
    label: 'pion.badges.new',
    canBePressed: true,
  },
  [BadgeTypes.CLOSE]: {
    image: require('@/src/images/elements/icon_buttons/dismiss_badge.png'),
    backgroundColor: Color.WHITE,
    label: 'controls.dismiss',
    canBePressed: true,
  },
};

/**
 * Without a mode the full size counts. Half of the result is the overlap in a row: 12 for the full
 * badge, 6 for the mini one.
 */
export const getBadgeSize = (mode?: BadgeViewMode) =>
  mode === BADGE_VIEW_MODE.MINI ? MINI_BADGE_SIZE : BADGE_SIZE;

/**
 * Spreading splits by code point, so a character made of two UTF-16 units stays whole, where
 * `name[0]` would cut it. An empty or missing name gives undefined.
 */
const firstCharacter = (name?: string) => [...(name ?? '')][0];

/** Nothing for somebody who lacks one of the names. */
function getInitials({ firstName, lastName }: Pick<User, 'firstName' | 'lastName'>): string {
  // Case is kept: Anna berg becomes "Ab". Anna alone gives an empty string, not "A".
  const initials = [firstCharacter(firstName), firstCharacter(lastName)];
  return initials.every(Boolean) ? initials.join('') : '';
}

type Props = {
  /**
   * Not drawn; it is what `onDismiss` receives.
   */
  id: string;
  type: BadgeType;
  /** A picture, or only a dot of its colour. */
  mode?: BadgeViewMode;
  /** Whose initials stand on the picture. */
  createdBy?: User | null;
  /**
   * Reached only by types that can be pressed. Without it a press does nothing.
   */
  onDismiss?: (id: string) => void;
  /** How far its touch area reaches beyond it. On a folder's picture it does not: that opens the folder. */
  reach?: Insets;
  /**
   * Applied last, so it can override the badge's own look; a row sets its overlap and stacking
   * through it.
   */
  style?: StyleProp<ViewStyle>;
  testID?: string;
};

/** One round mark. Those that only tell of something let a press through to what lies below. */
export function Badge({ id, type, mode, createdBy, onDismiss, reach, style, testID = 'Badge' }: Props) {
  const { image, backgroundColor, label, canBePressed } = LOOKS[type];
  const isMini = mode === BADGE_VIEW_MODE.MINI;
  // A mark that cannot be pressed is both disabled and closed to pointer events: disabling alone
  // would still let it catch the touch meant for what lies below.
  return (
    <Touchable
      testID={testID}
      label={t(label)}
      role={canBePressed ? 'button' : 'img'}
      disabled={!canBePressed}
      isTight={type !== BadgeTypes.CLOSE}
      hitSlop={reach}
      onPress={() => onDismiss?.(id)}
      style={[isMini ? styles.dot : styles.badge, { backgroundColor }, !canBePressed && styles.mark, style]}
    >
      {!isMini && <Image source={image} style={styles.image} />}
      {!isMini && createdBy && (
        <Text allowFontScaling={false} style={styles.initials}>
          {getInitials(createdBy)}
        </Text>
      )}
    </Touchable>
  );
}

/**
 * The picture is taken out of the layout, so the initials lie over it. Their line height equals
 * the badge's, which centres them vertically.
 */
const styles = StyleSheet.create({
  badge: { ...circle(BADGE_SIZE), ...shadow(4, 0.3, 4, 8), alignItems: 'center' },
  mark: { pointerEvents: 'none' },
  image: { ...StyleSheet.absoluteFill, ...circle(BADGE_SIZE) },
  dot: { ...circle(MINI_BADGE_SIZE), ...shadow(2, 0.2, 4, 4) },
  initials: { ...FontStyle.TITLE_MICRO, lineHeight: BADGE_SIZE, color: Color.WHITE },
});
