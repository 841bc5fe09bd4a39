/*
 * Fills the start tab when there is no home, choosing its content by how the load of the homes
 * stands. A failed or offline load gives a notice that can try again, and otherwise a text is
 * shown. The button for creating a home joins the text only when the load is done, since before
 * that the person may turn out to have homes already.
 */
import { StyleSheet, Text, View } from 'react-native';
import { t } from '@/core/i18n/translate';
import { openCreateHomeScreen } from '@/core/navigation/openCreateHomeScreen';
import { RoundedButton } from '@/ui/buttons/RoundedButton';
import { LoadNotice } from '@/ui/components/LoadNotice';
import type { Load } from '@/ui/hooks/useRequest';
import { TabPage } from '@/ui/tabs/TabPage';
import type { PageScrollProps } from '@/ui/tabs/types';
import { Color, FontStyle, Padding, SELECTOR_BAR_HEIGHT } from '@/ui/tokens';

/**
 * Space between the bar and the text.
 */
const BELOW_BAR = 104;
/** The header does not follow. */
const stay = () => undefined;

type Props = {
  /** Of the homes. */
  load: Load;
  /**
   * Passed on to the page except for onScroll, which is replaced.
   */
  scrollViewProps: PageScrollProps;
  topPadding: number;
};

/** What the start tab shows while there is no home. */
export function HomePlaceholder({ load, scrollViewProps, topPadding }: Props) {
  // The override has to follow the spread to take effect. The empty white bar below keeps the
  // height that the selector bar would take.
  return (
    <TabPage
      scrollViewProps={{ ...scrollViewProps, onScroll: stay }}
      contentContainerStyle={{ paddingTop: topPadding }}
    >
      <View style={styles.bar} />
      {load.status === 'failed' || load.status === 'offline' ? (
        <View style={styles.notice}>
          <LoadNotice load={load} hasContent={false} />
        </View>
      ) : (
        <Text allowFontScaling={false} style={styles.text}>
          {t('startScreen.placeholder')}
        </Text>
      )}
      {load.status === 'done' && (
        <RoundedButton
          title={t('browseScreen.addNewHome')}
          onPress={openCreateHomeScreen}
          touchableContainerStyle={styles.button}
        />
      )}
    </TabPage>
  );
}

const styles = StyleSheet.create({
  bar: { height: SELECTOR_BAR_HEIGHT, backgroundColor: Color.WHITE },
  text: { ...FontStyle.TITLE_NORMAL, marginTop: BELOW_BAR, color: Color.BLACK(), textAlign: 'center' },
  notice: { margin: 2 * Padding.SMALL },
  button: { alignSelf: 'center', marginTop: 2 * Padding.MEDIUM },
});
