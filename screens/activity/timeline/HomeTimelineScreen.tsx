/*
 * Feeds the timeline tab: the stored sections of the current home and today's date become entries,
 * and the state of the fetch decides whether they are shown yet. Two route params work as one-time
 * orders: `addNew` opens the editor from an effect, while `timelineId` waits until the fetch has
 * ended. Each is cleared before it is carried out, so that it does not run twice.
 */
import { useFocusEffect } from '@react-navigation/native';
import { useEffect, useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { Analytics } from '@/core/analytics/analytics';
import { ACTIONS, EVENTS, STATE } from '@/core/analytics/events';
import { EMPTY_ARRAY } from '@/core/constants/empty';
import { toDay } from '@/core/dates/dates';
import type { ScreenProps } from '@/core/navigation/types';
import { currentHomeId } from '@/core/session/selectors';
import { getState } from '@/core/store/storeRef';
import type { RootState } from '@/core/store/types';
import { getTimelineByHomeId, getTimelineEvent, getTimelines } from '@/data/general/timelineSections';
import { FAB } from '@/ui/buttons/FAB';
import { LoadNotice } from '@/ui/components/LoadNotice';
import { useClock } from '@/ui/hooks/useClock';
import { useStatusBarStyle } from '@/ui/hooks/useStatusBarStyle';
import { useTabPress } from '@/ui/hooks/useTabPress';
import { Color } from '@/ui/tokens';
import { toEntries } from './parts/entries';
import { eventActions } from './parts/eventActions';
import { Timeline } from './parts/Timeline';
import { useTimelineFetch } from './parts/useTimelineFetch';

const logVisit = () => void Analytics.logEvent(EVENTS.TIMELINE_SCREEN, { state: STATE.LOADED });

export function HomeTimelineScreen({ navigation, route }: ScreenProps<'HomeTimeline'>) {
  const { addNew, timelineId } = route.params ?? {};
  // The day goes into both the sections and the entries, so both are worked out anew when it
  // changes.
  const today = useClock(toDay);
  const homeId = useSelector(currentHomeId);
  const isStored = useSelector((state: RootState) => getTimelines(state).has(homeId ?? ''));
  const sections = useSelector((state: RootState) => getTimelineByHomeId(state, today));
  const entries = useMemo(() => toEntries(sections, today), [sections, today]);
  const actions = useMemo(() => eventActions(navigation), [navigation]);

  const openNamedEvent = () => {
    if (!timelineId) return;
    navigation.setParams({ timelineId: undefined });
    // Read from the store at the moment of the call, as the `sections` of the last render may not
    // hold the answer that has just come. An id that is not found opens nothing.
    const event = getTimelineEvent(getState(), timelineId);
    if (event) actions.editEvent(event);
  };
  const load = useTimelineFetch({ homeId, timelineId, onEnded: openNamedEvent });

  useEffect(() => {
    if (!addNew) return;
    navigation.setParams({ addNew: undefined });
    actions.addEvent();
  }, [addNew, navigation, actions]);

  useStatusBarStyle('dark-content');
  useFocusEffect(logVisit);
  useTabPress(ACTIONS.OPEN_TIMELINE, { firstRunApart: true });

  // Before the first answer nobody knows whether the home lacks the events that the placeholders ask for.
  const isKnown = isStored || load.status === 'done';

  // `homeId` as the key mounts the timeline afresh for another home, so no scroll position or row
  // state is carried over.
  return (
    <View style={styles.screen}>
      <Timeline
        key={homeId}
        entries={isKnown ? entries : EMPTY_ARRAY}
        actions={actions}
        navigation={navigation}
        notice={<LoadNotice load={load} hasContent={isStored} />}
      />
      <FAB enableInnerContainer={false} onPress={actions.addEvent} />
    </View>
  );
}

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: Color.WHITE } });
