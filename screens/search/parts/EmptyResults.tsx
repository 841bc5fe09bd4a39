/*
 * Fills the room of a result list that has no rows, with either a retry notice after a failed load
 * or a placeholder card for a new folder beside a line saying that nothing was found. The flag
 * alone decides, so a failure is not passed off as an empty answer.
 */
import { StyleSheet, Text, View } from 'react-native';
import { CreateCardPlaceholder, newFolderItem } from '@/cards/lists/CreateCardPlaceholder';
import { t } from '@/core/i18n/translate';
import { LoadNotice } from '@/ui/components/LoadNotice';
import { Color, FontStyle, Padding } from '@/ui/tokens';

/**
 * Built once when the module loads, so each render hands the placeholder the same object.
 */
const NEW_FOLDER = newFolderItem();

type Props = {
  /** Nobody can say that there is nothing. */
  hasFailed: boolean;
  onRetry: () => void;
  onAddFolder: () => void;
};

/** Stands in place of results. */
export const EmptyResults = ({ hasFailed, onRetry, onAddFolder }: Props) =>
  hasFailed ? (
    <View style={styles.notice}>
      <LoadNotice load={{ status: 'failed', retry: onRetry }} hasContent={false} />
    </View>
  ) : (
    <View style={styles.row}>
      <CreateCardPlaceholder card={NEW_FOLDER} onPress={onAddFolder} />
      <Text style={styles.text}>{t('search.notFound')}</Text>
    </View>
  );

const styles = StyleSheet.create({
  notice: { padding: Padding.SMALL },
  row: { flexDirection: 'row', alignItems: 'center', gap: 2 * Padding.SMALL, padding: 2 * Padding.SMALL },
  text: { ...FontStyle.TEXT_BIG, flex: 1, color: Color.BLACK(50) },
});
