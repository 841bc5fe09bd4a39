import type { ColorType, HeightType, WidthType } from '@/ui/components/touchables/Tappable';
import type { PionMenuItem } from '@/ui/popups/types';

export type PionMenuProps = {
  items?: readonly PionMenuItem[];
  /** Shows the caller's own menu in place of the drop-down list. */
  renderCustomMenu?: () => void;
  onOpenMenu?: () => void;
  ellipsisColor?: string;
  colorType?: ColorType;
  heightType?: HeightType;
  widthType?: WidthType;
  /** The white, rounded button. */
  unified?: boolean;
  testID?: string;
};
