import { type ComponentProps, useLayoutEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { isWeb } from '@/core/config';
import { keepFocusOut } from '@/platform/input/focus';
import { Unreachable } from './Unreachable';

function CoveredInBrowser({ when, children }: ComponentProps<typeof Unreachable>) {
  const content = useRef<View>(null);
  useLayoutEffect(() => (when ? keepFocusOut(content.current) : undefined), [when]);

  return (
    <>
      <View ref={content} aria-hidden={when} style={styles.content}>
        {children}
      </View>
      {when && <View style={StyleSheet.absoluteFill} />}
    </>
  );
}

/**
 * `Unreachable` for what lies under a layer. In a browser that one has every element inside styled and laid out anew,
 * which over a long list takes several frames; this one puts a pane over them and leaves them as they are.
 */
export const Covered = isWeb ? CoveredInBrowser : Unreachable;

const styles = StyleSheet.create({ content: { ...StyleSheet.absoluteFill, pointerEvents: 'box-none' } });
