import { useNavigation } from '@react-navigation/native';
import type { ReactNode } from 'react';
import { FlatList, StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { t } from '@/core/i18n/translate';
import type { ScreenNavigation } from '@/core/navigation/types';
import { LoadNotice } from '@/ui/components/LoadNotice';
import { BackButton } from '@/ui/headers/BackButton';
import type { Load } from '@/ui/hooks/useRequest';
import { useStatusBarStyle } from '@/ui/hooks/useStatusBarStyle';
import { Color, FontStyle, Padding } from '@/ui/tokens';
import { AVATARS_TOP } from '@/ui/topHeader/constants';
import { PageAvatars } from '@/ui/topHeader/PageAvatars';
import { type Line, PlainLine } from './PlainLine';
import { PageTitle } from './parts/PageTitle';

const NO_LINES: Line[] = [];

type Props = {
  title: string;
  /** Makes the title a button. */
  onPressTitle?: () => void;
  /** A tab has the avatars that open the settings in place of a way back. */
  isTab?: boolean;
  /** A few words under the title. */
  note?: string;
  lines?: readonly Line[];
  /** How the request stands that brings the lines. What is stored shows meanwhile, and also when it fails. */
  load?: Load;
  /** Said when there are no lines and none are on their way. */
  empty?: string;
  /** Between the title and the lines. */
  children?: ReactNode;
};

/** A title and a list: the page of every screen that has no look of its own. */
export function PlainPage({
  title,
  onPressTitle,
  isTab,
  note,
  lines = NO_LINES,
  load,
  empty,
  children,
}: Props) {
  const navigation = useNavigation<ScreenNavigation>();
  useStatusBarStyle('dark-content');
  const { top, bottom } = useSafeAreaInsets();
  const isSettled = !load || load.status === 'done';

  return (
    <View style={[styles.page, { paddingTop: isTab ? AVATARS_TOP : top }]}>
      <View style={isTab ? styles.avatars : styles.bar}>
        {isTab && <PageAvatars navigation={navigation} />}
        {!isTab && navigation.canGoBack() && (
          <BackButton title={t('header.back')} onPress={navigation.goBack} />
        )}
      </View>
      <FlatList
        data={lines}
        renderItem={renderLine}
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={[styles.content, !isTab && { paddingBottom: bottom + 3 * Padding.SMALL }]}
        ListHeaderComponent={
          <>
            <PageTitle title={title} onPress={onPressTitle} />
            {note ? <Text style={styles.note}>{note}</Text> : null}
            {load && <LoadNotice load={load} hasContent={lines.length > 0 || Boolean(children)} />}
            {children}
          </>
        }
        ListEmptyComponent={isSettled && empty ? <Text style={styles.note}>{empty}</Text> : null}
      />
    </View>
  );
}

const renderLine = ({ item }: { item: Line }) => <PlainLine {...item} />;

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: Color.WHITE },
  bar: { height: 44, flexDirection: 'row', alignItems: 'center' },
  avatars: { paddingHorizontal: 2 * Padding.SMALL },
  content: { paddingHorizontal: 2 * Padding.SMALL, paddingBottom: 3 * Padding.SMALL },
  note: { ...FontStyle.TEXT_BIG, color: Color.BLACK_60, marginBottom: Padding.MEDIUM },
});
