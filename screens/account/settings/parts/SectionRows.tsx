import { StyleSheet } from 'react-native';
import type { AppImage } from '@/ui/icons/entry';
import type { RowsListItem } from '@/ui/rows/listTypes';
import { RowsList } from '@/ui/rows/RowsList';
import { iconSize, Padding } from '@/ui/tokens';

/** The screens that a row of the account page leads to. */
export type AccountRoute = 'Notifications' | 'ChangePasswordScreen' | 'ChangeEmailScreen' | 'AppLock';

export const rowIcon = ({ free }: { free: AppImage }) => ({ icon: free, iconSize: iconSize.normal });

/** The one table of a section. */
export const SectionRows = ({ rows }: { rows: readonly RowsListItem[] }) => (
  <RowsList layoutType="list" data={[{ content: rows, containerStyle: styles.table }]} />
);

const styles = StyleSheet.create({ table: { marginBottom: 0, marginHorizontal: 2 * Padding.SMALL } });
