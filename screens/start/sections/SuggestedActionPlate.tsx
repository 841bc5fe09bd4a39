/*
 * Draws one suggestion as a pressable plate, with a picture when it has an icon and a title below,
 * and carries out its action. A press goes to the caller's onPress first and then to open, which
 * hands a deep link to openAddress or a carousel to the messaging service. An action of another
 * kind, or one without a value, ends with the callback.
 */
import { type StyleProp, StyleSheet, Text, type ViewStyle } from 'react-native';
import { SuggestedActionSubTypes, SuggestedActionTypes } from '@/core/constants/lists';
import { isURL } from '@/core/links';
import type { SuggestedAction } from '@/data/quickStart/records';
import { showMessagingCarousel } from '@/platform/services/messaging';
import { Touchable } from '@/ui/buttons/touchables/Touchable';
import { CachedImage } from '@/ui/components/CachedImage';
import { openAddress } from '@/ui/device/openPage';
import { findIconByName } from '@/ui/icons/findIcon';
import { getAppIconURL } from '@/ui/icons/remoteImages';
import { usePageWidth } from '@/ui/layers/useFrame';
import { Color, FontStyle, Padding, ShadowStyles } from '@/ui/tokens';

const { DEEP_LINK, INTERCOM } = SuggestedActionTypes;

function open({ type, subType, value }: NonNullable<SuggestedAction['action']>) {
  // A deep link whose value isURL turns down is dropped without a message.
  if (type === DEEP_LINK && value && isURL(value)) openAddress(value);
  if (type === INTERCOM && subType === SuggestedActionSubTypes.CAROUSEL && value)
    showMessagingCarousel(value);
}

type Props = {
  suggestedAction: SuggestedAction;
  /** Is told first of a press, which then opens the action. */
  onPress?: (action: SuggestedAction) => void;
  backgroundColor?: string;
  containerStyle?: StyleProp<ViewStyle>;
  testID?: string;
};

/** Something that the person may want to do next. */
export function SuggestedActionPlate({
  suggestedAction,
  onPress,
  backgroundColor = Color.WHITE,
  containerStyle,
  testID = 'SuggestedActionPlate',
}: Props) {
  // The icon is a name: one that findIconByName does not know is loaded from getAppIconURL
  // instead.
  const { icon, title, action } = suggestedAction;
  // Leaves room for two plates in a row: the grid around them takes 2 * Padding.SMALL at either
  // side and as much between them, six in all, so three come off each half. Change this together
  // with the grid's gap and padding.
  const width = usePageWidth() / 2 - 3 * Padding.SMALL;

  const press = () => {
    onPress?.(suggestedAction);
    if (action) open(action);
  };

  return (
    <Touchable
      testID={testID}
      onPress={press}
      style={[styles.plate, { width, backgroundColor }, containerStyle]}
    >
      {icon ? (
        <CachedImage source={findIconByName(icon) ?? { uri: getAppIconURL(icon) }} style={styles.icon} />
      ) : null}
      <Text allowFontScaling={false} style={styles.title}>
        {title}
      </Text>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  plate: { ...ShadowStyles.SHADOW_STANDARD, minHeight: 96, padding: Padding.SMALL, borderRadius: 12 },
  icon: { width: 32, height: 32, marginBottom: Padding.TINY },
  title: { ...FontStyle.TITLE_TINY, color: Color.BLACK(80) },
});
