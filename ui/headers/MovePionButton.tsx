/*
 * Draws a chip that opens the move screen for a pion. A press runs either the caller's `onPress`
 * or `movePion`; a caller that takes over the press can start the move later through the handle.
 * While loading, the chip is disabled and shows a progress circle at the width that its text had
 * before.
 */
import { type Ref, useImperativeHandle, useState } from 'react';
import { type LayoutChangeEvent, StyleSheet, Text, View } from 'react-native';
import { IMMUTABLE_EMPTY_OBJECT } from '@/core/constants/empty';
import { t } from '@/core/i18n/translate';
import { getCurrentScreenName } from '@/core/navigation/NavigationService';
import type { ScreenNavigation } from '@/core/navigation/types';
import { RouteNames } from '@/core/routeNames';
import type { ImmutablePion } from '@/data/records';
import { Touchable } from '@/ui/buttons/touchables/Touchable';
import { ProgressCircle } from '@/ui/components/ProgressCircle';
import { Color, Padding, TagsStyle } from '@/ui/tokens';

/**
 * Layout changes up to this size are ignored: after 130, a width of 132 differs by 2, which is not
 * more than 2, so 130 stays.
 */
const WIDTH_TOLERANCE = 2;
const PROGRESS_SIZE = 16;

export type MovePionHandle = { movePion: () => void };

export type MovePionButtonProps = {
  navigation: Pick<ScreenNavigation, 'navigate'>;
  pion?: ImmutablePion;
  /** Takes the place of `movePion`, for a screen that must save first and then calls it through `handleRef`. */
  onPress?: () => void;
  onMovePion?: () => void;
  /** The move screen calls it with the chosen folder. */
  onMovePionComplete?(card: { id: string; title?: string }): void;
  handleRef?: Ref<MovePionHandle>;
  isLoading?: boolean;
  testID?: string;
};

/** The chip "Place in folder", in the header of a pion that lies in none. */
export function MovePionButton({
  navigation,
  pion = IMMUTABLE_EMPTY_OBJECT,
  onPress,
  onMovePion,
  onMovePionComplete,
  handleRef,
  isLoading = false,
  testID = 'MovePionButton',
}: MovePionButtonProps) {
  // Undefined until the first layout with the text. A chip that starts out loading therefore has
  // no fixed width.
  const [width, setWidth] = useState<number>();
  const text = t('header.placeInFolder');

  // `onMovePion` runs before the navigation, so the caller hears of the move while its own screen
  // is still the current one. That also makes `getCurrentScreenName` name the screen the move
  // starts from.
  const movePion = () => {
    onMovePion?.();
    navigation.navigate(RouteNames.MOVE_PION, {
      pion,
      fromSourceScreen: getCurrentScreenName(),
      onGoBack: onMovePionComplete,
    });
  };
  // Without a dependency list the handle is renewed after every render, so a late call moves the
  // latest `pion` with the latest callbacks.
  useImperativeHandle(handleRef, () => ({ movePion }));

  const keepWidth = ({ nativeEvent: { layout } }: LayoutChangeEvent) => {
    // Layouts while loading are skipped, since the chip then holds the circle and its width is the
    // one set from here.
    if (!isLoading && Math.abs(layout.width - (width ?? 0)) > WIDTH_TOLERANCE) setWidth(layout.width);
  };

  return (
    <Touchable guarded label={text} testID={testID} disabled={isLoading} onPress={onPress ?? movePion}>
      <View
        testID={`${testID}.Chip`}
        onLayout={keepWidth}
        style={[
          TagsStyle.container,
          TagsStyle.richTagContainer,
          TagsStyle.tagHeaderContainer,
          styles.chip,
          isLoading && [styles.loading, { width }],
        ]}
      >
        {isLoading ? (
          <View style={styles.progress}>
            <ProgressCircle width={PROGRESS_SIZE} height={PROGRESS_SIZE} />
          </View>
        ) : (
          <Text numberOfLines={1} allowFontScaling={false} style={[TagsStyle.richTagText, styles.text]}>
            {text}
          </Text>
        )}
      </View>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  chip: {
    backgroundColor: Color.VORLA_DARK_BLUE,
    paddingLeft: Padding.SMALL,
    paddingRight: 2 * Padding.SMALL,
  },
  loading: { opacity: 0.7 },
  progress: { flexGrow: 1, alignItems: 'center', marginLeft: Padding.SMALL },
  text: { color: Color.WHITE },
});
