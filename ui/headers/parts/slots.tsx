import type { ReactElement, ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Title } from '@/ui/titles/Title';
import { Padding } from '@/ui/tokens';

export type BarProps = {
  /** A text becomes a `Title`. */
  title?: ReactElement | string | null | false;
  left?: ReactNode;
  right?: ReactNode;
  hidden?: boolean;
};

export const titleElement = (title: BarProps['title'], unified = false) =>
  title && typeof title === 'string' ? <Title title={title} unified={unified} /> : title || null;

/** Stands in an empty side, so that the title stays in the middle. */
export const EmptySide = () => <View style={styles.empty} />;

/** The title gives way to the sides, which must never be pushed off the screen. */
export const Middle = ({ children }: { children: ReactNode }) => (
  <View style={styles.middle}>{children}</View>
);

const styles = StyleSheet.create({
  empty: { width: 32, height: 32, marginHorizontal: Padding.SMALL },
  middle: { flexShrink: 1 },
});
