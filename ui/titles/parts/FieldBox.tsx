import type { ReactNode } from 'react';
import { StyleSheet, type TextStyle, View } from 'react-native';
import { Padding, Typography } from '@/ui/tokens';
import { titleWidth } from '../titleWidth';

export const FIELD_HEIGHT = 4 * Padding.SMALL;

export const FIELD_TEXT: TextStyle = {
  ...Typography.HEADER_TEXT,
  minHeight: 30,
  padding: 0,
  textAlign: 'center',
};

/** The room of a title that is typed in the middle of a bar. */
export const FieldBox = ({ children }: { children: ReactNode }) => (
  <View style={[styles.box, { width: titleWidth() }]}>{children}</View>
);

const styles = StyleSheet.create({
  box: {
    maxWidth: '100%',
    height: FIELD_HEIGHT,
    justifyContent: 'center',
    borderRadius: 6,
    overflow: 'hidden',
  },
});
