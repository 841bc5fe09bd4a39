import { StyleSheet, View } from 'react-native';
import { Touchable } from '@/ui/buttons/touchables/Touchable';
import { CachedImage } from '@/ui/components/CachedImage';
import { ProgressCircle } from '@/ui/components/ProgressCircle';
import { CENTRED, Color, shadow } from '@/ui/tokens';
import { fitPage, type Size } from './fitPage';

const BOX = 88;
const LONGEST_SIDE = 80;

type Props = {
  /** What a screen reader calls it. */
  label: string;
  uri?: string | null;
  /** Of the page that the picture shows. */
  size?: Size | null;
  /** The document is still on its way, or is being turned into something else. */
  isPending: boolean;
  /** From 0 to 1. */
  progress?: number;
  circle?: number;
  onPress?: () => void;
  testID?: string;
};

/** The first page of a document or a receipt, on a sheet that can be pressed. */
export function PagePreview({ label, uri, size, isPending, progress, circle = 36, onPress, testID }: Props) {
  return (
    <View style={styles.box}>
      {isPending ? (
        <ProgressCircle
          showsText
          progress={progress}
          width={circle}
          height={circle}
          color={Color.DEFAULT_BUTTON_TEXT_COLOR}
        />
      ) : (
        <Touchable label={label} testID={testID} disabled={!onPress} onPress={onPress} style={styles.sheet}>
          {uri ? (
            <CachedImage
              source={{ uri }}
              contentFit="cover"
              style={[styles.page, fitPage(LONGEST_SIDE, size)]}
            />
          ) : (
            <View style={styles.empty} />
          )}
        </Touchable>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  box: { ...CENTRED, width: BOX, height: BOX, borderRadius: 10, backgroundColor: Color.BLACK_3 },
  sheet: { ...shadow(4, 0.2, 4, 8), borderRadius: 2, backgroundColor: Color.WHITE },
  page: { borderRadius: 2 },
  empty: { width: BOX, height: BOX, borderRadius: 12, backgroundColor: Color.WHITE_50 },
});
