import { Image } from 'expo-image';
import type { ComponentType, ReactNode } from 'react';
import {
  type ImageStyle,
  type StyleProp,
  StyleSheet,
  Text,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';
import { t } from '@/core/i18n/translate';
import type { ImmutablePion } from '@/data/records';
import { Touchable } from '@/ui/components/touchables/Touchable';
import { PION_ICONS } from '@/ui/icons/pionIcons';
import { Row } from '@/ui/rows/Row';
import { iconSize, MicroTagsStyles, Padding, PionsStyles, rowType } from '@/ui/tokens';

/** Pions are drawn above this folder, so their owner hands its components down at start. Until then they are plain. */

export type PionViewProps = {
  pion: ImmutablePion;
  shadowsStyle: StyleProp<ViewStyle>;
  usePionBodyContainer: boolean;
  fromInboxOverlay: boolean;
  onPress: (argument: unknown) => void;
  navigateToMoveScreen: () => void;
  /** Drawn in place of the pion's menu button. */
  richTag: ReactNode;
};

type CardImageProps = {
  imageUrl?: string;
  imageWidth?: number;
  imageHeight?: number;
  placeholder?: string;
  backgroundColor?: string;
  isDocument?: boolean;
  containerStyle?: StyleProp<ViewStyle>;
  imageStyle?: StyleProp<ImageStyle>;
};

type MiniTagProps = {
  title: string;
  onPress?: () => void;
  containerStyle?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
};

type PionViews = {
  ConnectedPionComponentsByType: Partial<Record<string, ComponentType<PionViewProps>>>;
  CardImage: ComponentType<CardImageProps>;
  MiniTag: ComponentType<MiniTagProps>;
};

/** A pion whose kind has no component: its icon and its title. */
export const PlainPion = ({
  pion,
  onPress,
  richTag,
  shadowsStyle,
}: Pick<PionViewProps, 'pion'> & Partial<PionViewProps>) => (
  <View style={[PionsStyles.container, styles.plate, shadowsStyle]}>
    <View style={styles.name}>
      <Row
        type={rowType.value}
        title={pion.get('title') || t('squarePlates.untitled')}
        icon={PION_ICONS[pion.get('type')]?.squared}
        iconSize={iconSize.normal}
        onPress={() => onPress?.(pion)}
      />
    </View>
    {richTag}
  </View>
);

const PlainCardImage = ({
  imageUrl,
  placeholder,
  backgroundColor,
  containerStyle,
  imageStyle,
}: CardImageProps) => (
  <View style={[{ backgroundColor }, containerStyle]}>
    <Image source={imageUrl ?? placeholder} alt="" style={imageStyle} />
  </View>
);

const PlainMiniTag = ({ title, onPress, containerStyle, textStyle }: MiniTagProps) => (
  <Touchable label={title} onPress={onPress} style={[MicroTagsStyles.container, containerStyle]}>
    <Text style={[MicroTagsStyles.tagTextDefault, textStyle]}>{title}</Text>
  </Touchable>
);

export const pionViews: PionViews = {
  ConnectedPionComponentsByType: {},
  CardImage: PlainCardImage,
  MiniTag: PlainMiniTag,
};

export const registerPionViews = (views: Partial<PionViews>) => void Object.assign(pionViews, views);

const styles = StyleSheet.create({
  plate: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Padding.SMALL,
    borderRadius: 12,
    paddingHorizontal: Padding.MEDIUM,
  },
  name: { flex: 1 },
});
