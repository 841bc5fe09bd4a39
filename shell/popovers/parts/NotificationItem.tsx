/*
 * Shows the pion of a notification as a still preview that acts as one large button. The content
 * comes from the props or else from the store, and its type selects the component that draws it. A
 * press opens the folder and then tells the parent.
 */
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { toPlain } from '@/core/immutable';
import type { RootState } from '@/core/store/types';
import { getPionByIdFromCard } from '@/data/cards/pionSelectors';
import { internalNotifyTypes } from '@/data/notification/actions';
import type { ImmutablePion } from '@/data/records';
import { CardPionComponentsByType } from '@/pions/componentTables';
import { pionTitle } from '@/pions/frame/pionTexts';
import { Touchable } from '@/ui/buttons/touchables/Touchable';
import { OUT_OF_REACH } from '@/ui/layers/Unreachable';
import { PionsStyles } from '@/ui/tokens';
import { handleCardNavigateNotification } from '../handleCardNavigateNotification';

const KNOWN_TYPES: string[] = [internalNotifyTypes.PION_CREATED, internalNotifyTypes.PION_UPDATED];

type Props = {
  /**
   * Also the pion's id in its folder, used when no pion is handed in.
   */
  id: string;
  cardId: string;
  type: string;
  /** Without it, the pion is looked up in its folder. */
  pion?: ImmutablePion;
  onPress: () => void;
};

/** A pion as its folder shows it. None of its own controls work: the whole of it opens the folder. */
export function NotificationItem({ id, cardId, type, pion, onPress }: Props) {
  const content = useSelector((state: RootState) => pion ?? getPionByIdFromCard(state, cardId, id));
  // The pion may be missing from the folder; then nothing is drawn.
  if (!content || !KNOWN_TYPES.includes(type)) return null;
  const Kind = CardPionComponentsByType[content.get('type')];
  if (!Kind) return null;

  const handlePress = () => {
    // Navigation comes first, as onPress may clear the list and remove this item. It logs its
    // errors instead of throwing, so onPress still runs.
    handleCardNavigateNotification({ cardId, pion: content });
    onPress();
  };

  // The preview is hidden from screen readers, so the touchable laid over it carries the label.
  return (
    <View>
      <View aria-hidden style={styles.content} {...OUT_OF_REACH}>
        <Kind
          pion={content}
          shadowsStyle={PionsStyles.shadowPlateSelected}
          usePionBodyContainer={false}
          fromNotification
        />
      </View>
      <Touchable
        label={pionTitle(toPlain(content))}
        feedback="none"
        onPress={handlePress}
        style={StyleSheet.absoluteFill}
      />
    </View>
  );
}

const styles = StyleSheet.create({ content: { pointerEvents: 'none' } });
