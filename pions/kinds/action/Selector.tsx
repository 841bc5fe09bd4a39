/*
 * Shows two or three picture buttons for recording a folder's product and carries out the one
 * pressed. The receipt and the type plate are created through functions handed in by the parent
 * and take the tile away, whereas the manual way only opens a screen and leaves the tile where it
 * is.
 */
import { type ImageSourcePropType, StyleSheet, Text, View } from 'react-native';
import { PionTypes } from '@/core/constants/pions';
import type { TextKey } from '@/core/i18n/keys';
import { t } from '@/core/i18n/translate';
import { RouteNames } from '@/core/routeNames';
import type { PionKindProps } from '@/pions/frame/PionKind';
import { ImageButton } from '@/ui/buttons/ImageButton';
import { Padding, Typography } from '@/ui/tokens';
import type { PlateCreation, ReceiptCreation } from './creation';

const BUTTON = 8 * Padding.SMALL;

type ChoiceProps = { label: TextKey; source: ImageSourcePropType; onPress: () => void; testID?: string };

/**
 * The visible text is hidden from screen readers because the button carries the same words as its
 * label. There the first run of white space, which may be a line break, becomes a single blank.
 */
const Choice = ({ label, ...button }: ChoiceProps) => (
  <View style={styles.choice}>
    <Text aria-hidden style={styles.label}>
      {t(label)}
    </Text>
    <ImageButton {...button} label={t(label).replace(/\s+/, ' ')} width={BUTTON} withShadow />
  </View>
);

type Props = Pick<PionKindProps, 'navigate'> &
  PlateCreation &
  Pick<ReceiptCreation, 'createReceiptWithTitle'> & {
    folder: { cardId?: string | null; title?: string | null };
    offersReceipt: boolean;
    /** Takes the tile away. */
    remove: () => void;
  };

/** The ways to record a folder's product. */
export function Selector({
  folder,
  navigate,
  offersReceipt,
  remove,
  createPlateWithTitle,
  createReceiptWithTitle,
}: Props) {
  const { cardId } = folder;

  // `remove` only starts the shrinking and returns, so the creation is asked for at once and does
  // not wait for the tile to vanish.
  const addReceipt = () => {
    remove();
    createReceiptWithTitle({ cardId, title: t('pion.pionHeaderTitles.receipt'), type: PionTypes.RECEIPT });
  };
  const addTypePlate = () => {
    remove();
    createPlateWithTitle({ cardId, title: t('pion.typePlate.defaultTitle'), type: PionTypes.TYPE_PLATE });
  };
  // The folder itself serves as the screen's parameters, for example { cardId: 'c', title:
  // 'Kitchen' }. Without `navigate` the press does nothing.
  const enterManually = () => navigate?.(RouteNames.BRAND, folder);

  return (
    <View style={styles.row}>
      {offersReceipt && (
        <Choice
          label="pion.action.selector.receipt"
          source={require('@/src/images/selectorBar/active/receipt_button.png')}
          onPress={addReceipt}
        />
      )}
      <Choice
        label="pion.action.selector.typePlate"
        source={require('@/src/images/selectorBar/active/typeplate_button.png')}
        onPress={addTypePlate}
      />
      <Choice
        label="pion.action.selector.manual"
        source={require('@/src/images/selectorBar/active/brandmodel_button.png')}
        onPress={enterManually}
        testID="ActionPionCreateBMPionManually"
      />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flex: 1, flexDirection: 'row', justifyContent: 'space-around' },
  choice: { alignItems: 'center' },
  label: { ...Typography.FAB_ITEM, lineHeight: 14, marginBottom: Padding.TINY },
});
