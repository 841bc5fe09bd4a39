import type { ComponentType, ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { t } from '@/core/i18n/translate';
import type { ImmutablePion } from '@/data/records';
import { PION_ICONS } from '@/ui/icons/pionIcons';
import { Row } from '@/ui/rows/Row';
import { iconSize, Padding, PionsStyles, rowType } from '@/ui/tokens';

/** Pions are drawn above this folder, so the shell hands their components down at start. Until then they are plain. */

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

type PionViews = Partial<Record<string, ComponentType<PionViewProps>>>;

let getViews = (): PionViews => ({});

/** Takes `() => ConnectedPionComponentsByType`: a function, so that no kind of pion loads while the app starts. */
export function registerPionViews(views: () => PionViews) {
  getViews = views;
}

export const getPionView = (type: string): ComponentType<PionViewProps> => getViews()[type] ?? PlainPion;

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
