/*
 * Draws the title of the activity screen and, for some tabs, a button that deals with all items of
 * the tab at once. BULK_ACTIONS gives each such tab a label and a function that gathers the ids
 * from the store. BulkButton uses that function twice: while drawing, to see whether there is
 * anything to do, and at the press, to fix what will be dismissed.
 */
import { StyleSheet, Text, View } from 'react-native';
import { useSelector } from 'react-redux';
import { confirmRemoveAllTodosAlert } from '@/core/alerts/alerts';
import { EMPTY_FUNCTION } from '@/core/constants/empty';
import type { TextKey } from '@/core/i18n/keys';
import { t } from '@/core/i18n/translate';
import { dispatch, getState } from '@/core/store/storeRef';
import type { RootState } from '@/core/store/types';
import { TABS } from '@/data/cards/actionTypes';
import { activity } from '@/data/general/actions';
import { getNewIds, getTipsIds, getTodoIds } from '@/data/general/activitySelectors';
import { HeightType, Tappable, WidthType } from '@/ui/buttons/touchables/Tappable';
import { Color, FontStyle, Padding, SELECTOR_BAR_HEIGHT } from '@/ui/tokens';

/** Of the header and the tab bar below it. */
export const HEADER_MAX_HEIGHT = 216;

type BulkAction = { label: TextKey; select: (state: RootState) => { ids: string[]; cards?: string[] } };

/** What can be done with all that a tab stands for, in all homes at once. */
const BULK_ACTIONS: Partial<Record<string, BulkAction>> = {
  [TABS.TODO]: {
    label: 'activity.clearAll',
    // getTodoIds gives an object from to-do id to card. Keys and values come in the same order, so
    // the two arrays match by index: { a: 'x', b: 'y' } gives ids a, b and cards x, y. Two to-dos
    // in one card name it twice.
    select: (state) => {
      const cards = getTodoIds(state);
      return { ids: Object.keys(cards), cards: Object.values(cards) };
    },
  },
  [TABS.NEW]: { label: 'activity.dimissAll', select: (state) => ({ ids: getNewIds(state) }) },
  [TABS.TIPS]: { label: 'activity.markRead', select: (state) => ({ ids: getTipsIds(state) }) },
};

function BulkButton({ type, label, select }: BulkAction & { type: string }) {
  // select makes a new object at each call, which useSelector would take for a change. Reduced to
  // a boolean, it redraws the button only when the first item comes or the last one goes.
  const isOffered = useSelector((state: RootState) => select(state).ids.length > 0);
  if (!isOffered) return null;

  const press = () => {
    // More may come while the question stands.
    const dismissal = activity.dismissAll({ type, ...select(getState()) });
    // Dispatches the action made at the press and does not read the store again, so what arrives
    // during the question is left alone.
    const perform = () => void dispatch(dismissal);
    // To-dos are deleted for the whole household.
    if (type === TABS.TODO) confirmRemoveAllTodosAlert(EMPTY_FUNCTION, perform);
    else perform();
  };
  return (
    <Tappable onPress={press} heightType={HeightType.SHORT} widthType={WidthType.WIDE} style={styles.button}>
      <Text numberOfLines={1} style={styles.label}>
        {t(label)}
      </Text>
    </Tappable>
  );
}

export function ActivityHeader({ currentTabId }: { currentTabId: string }) {
  // Undefined for a tab without an entry, such as the inbox, and then there is no button. The key
  // below gives each tab a button of its own instead of passing one on.
  const action = BULK_ACTIONS[currentTabId];
  return (
    <View style={styles.header}>
      <Text role="heading" numberOfLines={1} style={styles.title}>
        {t('tabbar.activity')}
      </Text>
      {action && <BulkButton key={currentTabId} type={currentTabId} {...action} />}
    </View>
  );
}

/**
 * The header takes what the tab bar leaves of the common height. With a bar of 56 it would be 160
 * high.
 */
const styles = StyleSheet.create({
  header: {
    height: HEADER_MAX_HEIGHT - SELECTOR_BAR_HEIGHT,
    flexDirection: 'row',
    alignItems: 'flex-end',
    justifyContent: 'space-between',
    gap: Padding.SMALL,
    paddingHorizontal: 2 * Padding.SMALL,
    paddingBottom: Padding.SMALL,
    backgroundColor: Color.WHITE,
  },
  title: { ...FontStyle.TITLE_HUGE, flexShrink: 1, color: Color.BLACK_100 },
  button: { backgroundColor: Color.BLACK_3 },
  label: { ...FontStyle.TEXT_SMALL, color: Color.GRAY_6 },
});
