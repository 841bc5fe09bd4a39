import { StyleSheet } from 'react-native';
import { type AppImage, isPackagedImage } from '@/ui/icons/entry';
import { AppIcons } from '@/ui/icons/registry';
import { Row } from '@/ui/rows/Row';
import type { RowProps } from '@/ui/rows/types';
import { ICON_BIG_SIZE, ICON_NORMAL_MARGIN, ICON_NORMAL_SIZE, iconSize, rowType } from '@/ui/tokens';

/** Stands in for the picture of a home that has none, and is drawn as large. */
export const DEFAULT_HOME_PICTURE: AppImage = require('@/src/images/vorla/defaultHome.png');

type Props = Pick<RowProps, 'underline' | 'allowFontScaling' | 'isShareModal'> & {
  data: Pick<RowProps, 'icon' | 'color' | 'testID' | 'withoutTapFeedback' | 'rowStyle' | 'titleStyle'> & {
    title: string;
    isSelected?: boolean;
    onPress?: () => void;
  };
};

/** A home with its picture, or an action whose smaller icon lines up with the pictures. */
export function RowHomePicker({ data: { isSelected = false, ...line }, ...look }: Props) {
  const isSmall = isPackagedImage(line.icon) && line.icon !== DEFAULT_HOME_PICTURE;
  return (
    <Row
      {...line}
      {...look}
      type={rowType.homePicker}
      iconSize={isSmall ? iconSize.normal : iconSize.big}
      iconStyle={isSmall && styles.smallIcon}
      rightIcon={isSelected ? AppIcons.CHECKMARK.free : undefined}
      rightIconSize={iconSize.small}
      rightIconStyle={styles.check}
      choice={isSelected ? { role: 'radio', checked: true } : undefined}
      disabled={isSelected}
    />
  );
}

const INSET = (ICON_BIG_SIZE - ICON_NORMAL_SIZE) / 2;

const styles = StyleSheet.create({
  smallIcon: { marginLeft: INSET, marginRight: ICON_NORMAL_MARGIN + INSET },
  check: { marginRight: 0 },
});
