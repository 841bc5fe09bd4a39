import type { Ref } from 'react';
import type { View } from 'react-native';
import { isWeb } from '@/core/config';
import { richEditorStyles } from '@/pions/richText/editorStyles';
import { RichIcon, type RichIconName } from '@/pions/richText/RichIcons';
import { Touchable } from '@/ui/buttons/touchables/Touchable';

type Props = {
  /** Its name for a screen reader. */
  label: string;
  icon: RichIconName;
  /** Left out for a tool that only acts, and is never on or off. */
  isOn?: boolean;
  disabled?: boolean;
  onPress: () => void;
  ref?: Ref<View>;
};

/** One sign on the bar. It can also be pressed from above. */
export const Tool = ({ icon, isOn, ...others }: Props) => (
  <Touchable
    {...others}
    {...{ [isWeb ? 'aria-pressed' : 'aria-selected']: isOn }}
    style={[richEditorStyles.toolBarIconContainer, richEditorStyles.topButtonHitsop]}
  >
    <RichIcon name={icon} />
  </Touchable>
);
