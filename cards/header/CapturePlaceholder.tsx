import { type StyleProp, View, type ViewStyle } from 'react-native';
import { AddPhotosPage } from '@/capture/camera/AddPhotosPage';
import { ALL_ORIENTATIONS, openFullScreenCamera } from '@/capture/camera/FullScreenCamera';
import type { ImmutableCard, ImmutablePion } from '@/data/records';
import { useFrame } from '@/ui/layers/useFrame';
import { Color, FontStyle, Padding } from '@/ui/tokens';

const DARK_MODE = 'dark';
export const LIGHT_MODE = 'light';
const FULL_SCREEN_MODE = 'fullScreen';
export const HEADER_MODE = 'headerMode';
export const CAPTURE_PLACEHOLDER_ID = 'capturePlaceholderID';

/** Ends the photos of a gallery, which draws a `CapturePlaceholder` for it. */
export const capturePlaceholderItem = { id: CAPTURE_PLACEHOLDER_ID };

const COLORS = {
  [DARK_MODE]: {
    page: Color.DEEP_DARK,
    text: Color.WHITE,
    button: require('@/src/images/camera/snap.png'),
  },
  [LIGHT_MODE]: {
    page: Color.WHITE,
    text: Color.DEFAULT_BUTTON_TEXT_COLOR,
    button: require('@/src/images/camera/snap_blue.png'),
  },
} as const;

const SIZES = {
  [FULL_SCREEN_MODE]: { text: FontStyle.TITLE_BIG, below: 58, animationType: 'none' },
  [HEADER_MODE]: { text: FontStyle.TITLE_MEDIUM, below: 4 * Padding.MEDIUM, animationType: 'slide' },
} as const;

type Props = {
  colorMode?: keyof typeof COLORS;
  sizeMode?: keyof typeof SIZES;
  /** Where the photos go: into this photo item, else into a new one of this folder. */
  cameraProps?: { card?: ImmutableCard | null; pion?: ImmutablePion | null };
  /** Of the page over a whole screen. */
  containerSize?: { width: number; height: number };
  style?: StyleProp<ViewStyle>;
};

/** The last page of a gallery, which adds photos to it. */
export function CapturePlaceholder({
  colorMode = DARK_MODE,
  sizeMode = FULL_SCREEN_MODE,
  cameraProps,
  containerSize,
  style,
}: Props) {
  const { width } = useFrame();
  const colors = COLORS[colorMode];
  const sizes = SIZES[sizeMode];
  const openCamera = () =>
    openFullScreenCamera({
      ...cameraProps,
      multicapture: true,
      supportedOrientations: ALL_ORIENTATIONS,
      animationType: sizes.animationType,
    });

  return (
    <View style={[style, sizeMode === FULL_SCREEN_MODE && (containerSize ?? { width })]}>
      <AddPhotosPage
        onPress={openCamera}
        color={colors.text}
        shutter={colors.button}
        textStyle={sizes.text}
        ground={colors.page}
        style={{ paddingBottom: sizes.below }}
      />
    </View>
  );
}
