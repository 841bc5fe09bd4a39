/*
 * Joins a section header to a body that folds, with one boolean as the only state. That boolean
 * drives the turn of the chevron, the link, the expanded state for screen readers and the body, so
 * they cannot disagree. Since the header gets a press handler and no menu items, its title folds
 * the section and no ellipsis appears.
 */
import { type ReactNode, useState } from 'react';
import {
  Easing,
  type ImageSourcePropType,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';
import { useLayoutTransition } from '@/ui/hooks/animatedValues';
import { Collapsible } from '@/ui/lists/Collapsible';
import { SectionHeader } from '@/ui/sections/SectionHeader';
import { Padding } from '@/ui/tokens';

const TURN_TIME = 200;

export type CollapsibleSectionProps = {
  id: string;
  title: string;
  renderContent: () => ReactNode;
  icon?: ImageSourcePropType;
  /** A link at the right of the title, while the section is open. */
  subtitle?: string;
  onSubtitlePress?: () => void;
  containerStyle?: StyleProp<ViewStyle>;
  contentContainerStyle?: StyleProp<ViewStyle>;
};

/** A section of a settings page. It starts open, and a press on its title folds it. */
export function CollapsibleSection({
  renderContent,
  subtitle,
  containerStyle,
  contentContainerStyle,
  ...header
}: CollapsibleSectionProps) {
  const [collapsed, setCollapsed] = useState(false);
  // Open is 0 and folded is 1, so halfway through the chevron stands at -45 degrees; folded, it
  // points right.
  const turn = useLayoutTransition(collapsed ? 1 : 0, TURN_TIME, Easing.ease);
  const rotate = turn.interpolate({ inputRange: [0, 1], outputRange: ['0deg', '-90deg'] });

  // The content is rendered while folded too, so `renderContent` runs on every render.
  return (
    <View style={containerStyle}>
      <SectionHeader
        {...header}
        subtitle={collapsed ? undefined : subtitle}
        expanded={!collapsed}
        chevron
        chevronStyle={{ transform: [{ rotate }] }}
        onPress={() => setCollapsed(!collapsed)}
        containerStyle={styles.header}
      />
      <Collapsible collapsed={collapsed} style={contentContainerStyle}>
        {renderContent()}
      </Collapsible>
    </View>
  );
}

/**
 * The header's own row grows by default; in this column that would stretch it in height, so
 * growing is turned off.
 */
const styles = StyleSheet.create({
  header: { flexGrow: 0, paddingHorizontal: 2 * Padding.SMALL, paddingVertical: Padding.MEDIUM },
});
