import { StyleSheet } from 'react-native';
import type { AppImage } from '@/ui/icons/entry';
import type { RowsListItem } from '@/ui/rows/listTypes';
import { RowsList } from '@/ui/rows/RowsList';
import { iconSize, Padding } from '@/ui/tokens';

export const rowIcon = ({ free }: { free: AppImage }) => ({ icon: free, iconSize: iconSize.normal });

/** The one table of a section of the account's page or the About page. */
export const SectionRows = ({ rows }: { rows: readonly RowsListItem[] }) => (
  <RowsList layoutType="list" data={[{ content: rows, containerStyle: styles.table }]} />
);

const styles = StyleSheet.create({ table: { marginBottom: 0, marginHorizontal: 2 * Padding.SMALL } });
