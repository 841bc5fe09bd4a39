/*
 * Draws a one-line text button in two sizes and two colourings. It sits directly on `Pressable`,
 * so it doesn't fade when pressed, and quick repeated presses each reach `onPress`.
 */
import { memo } from 'react';
import { Pressable, type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { testProps } from '@/core/testProps';

/**
 * These values double as keys of `styles`, so a new one needs its entry there. A size needs two:
 * 'large' picks both `large` and `largeTitle`.
 */
export const ACTION_BUTTON_TYPES = { FILLED: 'filled', FILLED_ALT: 'filledAlt' } as const;
export const ACTION_BUTTON_SIZE = { SMALL: 'small', LARGE: 'large' } as const;

type Props = {
  title: string;
  onPress: () => void;
  type?: (typeof ACTION_BUTTON_TYPES)[keyof typeof ACTION_BUTTON_TYPES];
  size?: (typeof ACTION_BUTTON_SIZE)[keyof typeof ACTION_BUTTON_SIZE];
  disabled?: boolean;
  /**
   * Goes to the visible body inside the touch area, not to the touch area itself.
   */
  containerStyle?: StyleProp<ViewStyle>;
  testID?: string;
};

/** The flat text button of overlays and sign-in screens. */
export const ActionButton = memo(function ActionButton({
  title,
  onPress,
  type = ACTION_BUTTON_TYPES.FILLED,
  size = ACTION_BUTTON_SIZE.SMALL,
  disabled = false,
  containerStyle,
  testID = '',
}: Props) {
  // The disabled style comes last, so its opacity of 0.5 wins over one in `containerStyle`. An
  // empty `testID` adds no test properties.
  return (
    <Pressable
      role="button"
      onPress={onPress}
      disabled={disabled}
      {...(testID ? testProps(testID) : undefined)}
    >
      <View style={[styles.body, styles[size], styles[type], containerStyle, disabled && styles.disabled]}>
        <Text
          numberOfLines={1}
          allowFontScaling={false}
          style={[
            styles[`${size}Title`],
            { color: type === ACTION_BUTTON_TYPES.FILLED ? '#fff' : '#007AFF' },
          ]}
        >
          {title}
        </Text>
      </View>
    </Pressable>
  );
});

const styles = StyleSheet.create({
  body: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
  small: { padding: 5, borderRadius: 6, alignSelf: 'center' },
  large: { paddingVertical: 16, borderRadius: 10 },
  filled: { backgroundColor: '#037AFF' },
  filledAlt: { backgroundColor: '#fff' },
  disabled: { opacity: 0.5 },
  smallTitle: { fontSize: 12, lineHeight: 14, fontWeight: '600' },
  largeTitle: { fontSize: 17, lineHeight: 24, fontWeight: '600' },
});
