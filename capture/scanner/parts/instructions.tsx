import type { ReactNode } from 'react';
import { Image, ScrollView, type StyleProp, StyleSheet, Text, type TextStyle, View } from 'react-native';
import { requestAction } from '@/core/actions/toolkit';
import { t } from '@/core/i18n/translate';
import { dispatch } from '@/core/store/storeRef';
import { TOGGLE_DATA_PLATE_OVERLAY, TOGGLE_RECEIPT_OVERLAY } from '@/data/general/actions';
import { ACTION_BUTTON_SIZE, ACTION_BUTTON_TYPES, ActionButton } from '@/ui/components/ActionButton';
import { Blur } from '@/ui/components/Blur';
import { useSystemBar } from '@/ui/hooks/useSystemBar';
import { useFrame } from '@/ui/layers/useFrame';
import { Color, FontStyle } from '@/ui/tokens';

type OverlayProps = { onHide: () => void };

type Props = OverlayProps & {
  texts: 'receiptOverlay' | 'dataPlateOverlay';
  /** Remembers that it is never to be shown again. */
  complete: typeof TOGGLE_RECEIPT_OVERLAY;
  top: number;
  picture?: ReactNode;
  textStyle?: StyleProp<TextStyle>;
};

/** Tells how to scan, before the first picture. */
function Instructions({ texts, complete, top, picture, textStyle, onHide }: Props) {
  const systemBar = useSystemBar();
  const neverShowAgain = () => {
    onHide();
    dispatch(requestAction(complete)({ completed: true }));
  };
  return (
    <View style={styles.overlay}>
      <Blur tint="dark" strength={3} />
      <ScrollView
        contentContainerStyle={[styles.content, { paddingTop: top, paddingBottom: BOTTOM + systemBar }]}
      >
        <View style={styles.upper}>
          <Text role="heading" allowFontScaling={false} style={styles.title}>
            {t(`${texts}.title`)}
          </Text>
          {picture}
          <Text allowFontScaling={false} style={[styles.text, textStyle]}>
            {t(`${texts}.text`)}
          </Text>
        </View>
        <View style={styles.buttons}>
          <ActionButton
            title={t(`${texts}.ok`)}
            type={ACTION_BUTTON_TYPES.FILLED}
            size={ACTION_BUTTON_SIZE.LARGE}
            onPress={onHide}
          />
          <ActionButton
            title={t(`${texts}.neverShowAgain`)}
            type={ACTION_BUTTON_TYPES.CANCEL}
            size={ACTION_BUTTON_SIZE.LARGE}
            onPress={neverShowAgain}
          />
        </View>
      </ScrollView>
    </View>
  );
}

export function ReceiptOverlay({ onHide }: OverlayProps) {
  const { height } = useFrame();
  return (
    <Instructions
      texts="receiptOverlay"
      complete={TOGGLE_RECEIPT_OVERLAY}
      top={height < SMALL_HEIGHT ? 90 : 130}
      textStyle={styles.farText}
      onHide={onHide}
    />
  );
}

export function DataPlateOverlay({ onHide }: OverlayProps) {
  const { height } = useFrame();
  const picture = (
    <Image
      source={require('@/src/images/overlays/dataPlate.png')}
      style={[styles.picture, { marginTop: 0.08 * height, marginBottom: 0.04 * height }]}
    />
  );
  return (
    <Instructions
      texts="dataPlateOverlay"
      complete={TOGGLE_DATA_PLATE_OVERLAY}
      top={0.09 * height}
      picture={picture}
      onHide={onHide}
    />
  );
}

const BOTTOM = 56;
const SMALL_HEIGHT = 700;

const styles = StyleSheet.create({
  overlay: { ...StyleSheet.absoluteFill, backgroundColor: Color.BLACK(85) },
  content: { flexGrow: 1, alignItems: 'center', justifyContent: 'space-between' },
  upper: { width: '100%', alignItems: 'center' },
  title: { ...FontStyle.TITLE_HUGE, color: Color.WHITE, textAlign: 'center' },
  text: { ...FontStyle.TITLE_MEDIUM, color: Color.WHITE, textAlign: 'center', marginHorizontal: 24 },
  picture: { width: 318, height: 198, marginLeft: 21 },
  farText: { marginTop: 104 },
  buttons: { width: 296, marginTop: 24, gap: 24 },
});
