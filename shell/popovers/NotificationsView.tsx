import { type ReactNode, useEffect, useLayoutEffect, useRef } from 'react';
import { Animated, AppState, Easing, type LayoutChangeEvent, StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { getFrame } from '@/core/config';
import { SoundPath } from '@/core/constants/app';
import { dispatch } from '@/core/store/storeRef';
import { clearNotificationList, removeCardFromNotify } from '@/data/notification/actions';
import { getItemsToNotify } from '@/data/notification/selectors';
import { playSound } from '@/pions/playSound';
import { useAnimatedValue } from '@/ui/hooks/animatedValues';
import { InLayer } from '@/ui/layers/InLayer';
import { STATUS_BAR_HEIGHT } from '@/ui/tokens';
import { NotificationItem } from './parts/NotificationItem';
import { NotificationPopover } from './parts/NotificationPopover';

/** Android draws the app under its status bar, which is as high as the camera needs. */
const TOP_INSET = Math.max(30, STATUS_BAR_HEIGHT);
const MAX_SHARE_OF_HEIGHT = 0.6;
const DURATION_TO_EXPAND = 240;

/** Its children stand on its lower edge, so a new one comes down from above as it grows. It shrinks at once. */
function Area({ children }: { children: ReactNode }) {
  const height = useAnimatedValue(0);
  const target = useRef(0);

  const follow = ({ nativeEvent: { layout } }: LayoutChangeEvent) => {
    const toValue = Math.min(layout.height + TOP_INSET, getFrame().height * MAX_SHARE_OF_HEIGHT);
    const duration = toValue > target.current ? DURATION_TO_EXPAND : 0;
    target.current = toValue;
    Animated.timing(height, { toValue, duration, easing: Easing.linear, useNativeDriver: false }).start();
  };

  return (
    <Animated.View style={[styles.area, { height }]}>
      <View role="log" aria-live="polite" onLayout={follow} style={styles.list}>
        {children}
      </View>
    </Animated.View>
  );
}

/** What others add to the home while the app is open, as popovers over the top of the screen. */
export function NotificationsView() {
  const visibleNotifications = useSelector(getItemsToNotify);
  const count = visibleNotifications.size;
  const countBefore = useRef(count);

  // The queue is kept over a restart, but what it held then is no news now.
  useLayoutEffect(() => void dispatch(clearNotificationList()), []);

  useEffect(() => {
    if (count > countBefore.current && AppState.currentState === 'active') playSound(SoundPath.notification);
    countBefore.current = count;
  }, [count]);

  if (!count) return null;
  return (
    <InLayer level="popover">
      <Area>
        {visibleNotifications.toArray().map((entry) => (
          <NotificationPopover
            key={entry.get('id')}
            onSwipe={() => dispatch(removeCardFromNotify(entry.get('id')))}
          >
            <NotificationItem
              id={entry.get('id')}
              cardId={entry.get('cardId')}
              type={entry.get('type')}
              pion={entry.get('pion')}
              onPress={() => dispatch(clearNotificationList())}
            />
          </NotificationPopover>
        ))}
      </Area>
    </InLayer>
  );
}

const styles = StyleSheet.create({
  area: { position: 'absolute', top: 0, left: 0, right: 0, pointerEvents: 'box-none' },
  list: { position: 'absolute', bottom: 0, left: 0, right: 0, pointerEvents: 'box-none' },
});
