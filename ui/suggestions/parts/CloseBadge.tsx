import { Image, StyleSheet } from 'react-native';
import { t } from '@/core/i18n/translate';
import { Touchable } from '@/ui/buttons/touchables/Touchable';
import { Padding, ShadowStyles } from '@/ui/tokens';

const PICTURE = require('@/src/images/elements/icon_buttons/dismiss_badge.png');
const SIZE = 24;
/** The strip cuts off what reaches above it, and the next tile begins right beside it. */
const REACH = { top: 10, bottom: 18, left: 17, right: 3 };

type Props = { id: string; name: string; onClose: () => void };

/** The cross on the corner of a suggestion. */
export function CloseBadge({ id, name, onClose }: Props) {
  return (
    <Touchable
      label={`${t('controls.dismiss')}: ${name}`}
      testID={`Badge#close#${id}`}
      isTight
      hitSlop={REACH}
      onPress={onClose}
      style={styles.badge}
    >
      <Image source={PICTURE} style={styles.picture} />
    </Touchable>
  );
}

const styles = StyleSheet.create({
  badge: {
    ...ShadowStyles.SHADOW_8,
    position: 'absolute',
    top: -Padding.TINY,
    right: -Padding.TINY,
    zIndex: 10,
    borderRadius: SIZE / 2,
  },
  picture: { width: SIZE, height: SIZE },
});
