import { type Ref, useState } from 'react';
import { Pressable, ScrollView, type ScrollViewProps, StyleSheet, View } from 'react-native';
import { getFrame, isWeb } from '@/core/config';
import { t } from '@/core/i18n/translate';

type Props = ScrollViewProps & {
  /** A tap above the sheet. */
  onDismiss?: () => void;
  ref?: Ref<ScrollView>;
};

/** Holds a sheet below a spacer as high as itself, so the scroll offset is the part of the sheet that shows. */
export function SheetScroller({ onDismiss, children, ...scroll }: Props) {
  const [height, setHeight] = useState(getFrame().height);
  return (
    <ScrollView
      {...scroll}
      onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)}
      overScrollMode="never"
      showsVerticalScrollIndicator={false}
      keyboardShouldPersistTaps="handled"
      scrollToOverflowEnabled
    >
      {onDismiss ? (
        <Pressable
          role="button"
          aria-label={t('controls.dismiss')}
          {...(isWeb && { tabIndex: -1 })}
          onPress={() => onDismiss()}
          style={[styles.spacer, { height }]}
        />
      ) : (
        <View style={{ height }} />
      )}
      {children}
    </ScrollView>
  );
}

const styles = StyleSheet.create({ spacer: { cursor: 'auto' } });
