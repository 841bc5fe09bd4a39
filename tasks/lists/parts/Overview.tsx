/*
 * Lays out the tab's first view: a header, a scrolling column of rows and the add button. It picks
 * the perspectives of the homes in view, passes them on with the lists and the actions to
 * `overviewSections`, and draws the sections that come back. The height of the content is measured
 * on the way, as it decides whether the button has room for its text.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { toDay } from '@/core/dates/dates';
import { t } from '@/core/i18n/translate';
import type { ScreenNavigation } from '@/core/navigation/types';
import { RouteNames } from '@/core/routeNames';
import type { RootState } from '@/core/store/types';
import { getHomesJs } from '@/data/homes/selectors';
import { hasScreenMessage } from '@/data/quickStart/selectors';
import type { TasksList } from '@/data/records';
import { getTasksListsPerspectivesJS, showDirectCreateContainer } from '@/data/tasks/selectors';
import { FAB, FAB_SIZE } from '@/ui/buttons/FAB';
import { LoadNotice } from '@/ui/components/LoadNotice';
import { MessageBlock } from '@/ui/hints/MessageBlock';
import { useClock } from '@/ui/hooks/useClock';
import type { Load } from '@/ui/hooks/useRequest';
import { useFrame } from '@/ui/layers/useFrame';
import { RowsList } from '@/ui/rows/RowsList';
import { Color, Padding } from '@/ui/tokens';
import { TopHeader } from '@/ui/topHeader/TopHeader';
import { type OverviewActions, overviewSections } from './overviewSections';

/** The add button shows its text only while the rows leave this much of the frame's height. */
const ROOM_FOR_FAB_TEXT = 130;

/**
 * The actions for opening, adding and reordering are not named below; they are gathered as
 * `actions` and passed on together.
 */
type Props = OverviewActions & {
  navigation: ScreenNavigation;
  homeId: string | null;
  isAllHomes: boolean;
  lists: readonly TasksList[];
  load: Load;
  onChangeHome: () => void;
};

/** The perspectives and the lists of the current home, or of all homes, each with its number of open tasks. */
export function Overview({ navigation, homeId, isAllHomes, lists, load, onChangeHome, ...actions }: Props) {
  const homes = useSelector(getHomesJs);
  // The day is an input of the selector, so the perspectives are worked out for the day it is now.
  const today = useClock(toDay);
  const byHome = useSelector((state: RootState) => getTasksListsPerspectivesJS(state, today));
  const isEmpty = useSelector(showDirectCreateContainer);
  const hasMessage = useSelector((state: RootState) => hasScreenMessage(state, RouteNames.TASKS_LISTS));
  const { height } = useFrame();
  // Starts at the full height, so the button shows no text until the content is measured. In a
  // frame 800 high the text needs content below 670.
  const [contentHeight, setContentHeight] = useState(height);

  // Perspectives are kept by home id. With all homes in view they follow the order of the homes,
  // and a home without an entry adds none.
  const perspectives = (isAllHomes ? homes.map(({ id }) => id) : [homeId]).flatMap(
    (id) => byHome[id ?? ''] ?? [],
  );
  const sections = overviewSections({ homes, isAllHomes, isEmpty, lists, perspectives }, actions);

  return (
    <View style={styles.screen}>
      <TopHeader title={t('tabbar.tasks')} withSearch withShadows {...{ navigation, onChangeHome }} />
      <ScrollView
        testID="TasksOverview"
        contentContainerStyle={styles.content}
        onContentSizeChange={(_, measured) => setContentHeight(measured)}
      >
        {hasMessage && (
          <MessageBlock
            screen={RouteNames.TASKS_LISTS}
            collapsedHeight={2 * Padding.SMALL + Padding.TINY}
            contentPadding={Padding.BIG + Padding.SMALL}
          />
        )}
        <View style={styles.rows}>
          <RowsList layoutType="list" data={sections} />
          {/* Below the rows, so that none moves under a finger when it appears. */}
          <View style={styles.besideFAB}>
            <LoadNotice load={load} hasContent={!isEmpty} />
          </View>
        </View>
      </ScrollView>
      <FAB
        enableInnerContainer={false}
        fabText={t('tasks.createNewTask')}
        showFABText={contentHeight < height - ROOM_FOR_FAB_TEXT}
        onPress={actions.onAddTask}
      />
    </View>
  );
}

/**
 * The bottom padding lets the last row scroll clear of the add button, and the margin keeps the
 * load notice from running under it.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Color.VORLA_BRIGHT_SAND },
  content: { paddingBottom: FAB_SIZE + 3 * Padding.SMALL },
  besideFAB: { marginRight: FAB_SIZE },
  rows: { padding: 2 * Padding.SMALL },
});
