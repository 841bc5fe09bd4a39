import { type BottomTabNavigationOptions, createBottomTabNavigator } from '@react-navigation/bottom-tabs';
import { CommonActions, type NavigationAction, useIsFocused } from '@react-navigation/native';
import { type ReactNode, useEffect, useState } from 'react';
import { Image, StyleSheet, Text } from 'react-native';
import { useSelector } from 'react-redux';
import { afterInteractions } from '@/core/afterInteractions';
import { isWeb } from '@/core/config';
import { t } from '@/core/i18n/translate';
import type { TabName } from '@/core/navigation/types';
import { RouteNames } from '@/core/routeNames';
import { language } from '@/core/session/selectors';
import { useHomeFailureAlerts } from '@/screens/home-settings/useHomeFailureAlerts';
import { useLatest } from '@/ui/hooks/useLatest';
import { useKeyboard } from '@/ui/keyboard/useKeyboard';
import { Covered } from '@/ui/layers/Covered';
import { Color, FontStyle } from '@/ui/tokens';
import { forNavigator } from './routes';
import { TABS, type Tab } from './tabs';

const Tabs = createBottomTabNavigator();

type Layout = { navigation: { dispatch: (action: NavigationAction) => void }; children: ReactNode };
type Params = { screen?: string; params?: object; pop?: boolean; tabBarVisible?: boolean };

const optionsOf = (
  { icon, label, testID, hidesBar, isAlwaysMounted }: Tab,
  params?: Params,
): BottomTabNavigationOptions => ({
  headerShown: false,
  lazy: !isAlwaysMounted,
  tabBarActiveTintColor: Color.BLACK(),
  tabBarInactiveTintColor: Color.TABBAR_INACTIVE,
  tabBarStyle: [styles.bar, hidesBar && params?.tabBarVisible === false && styles.hidden],
  tabBarLabelPosition: 'below-icon',
  tabBarItemStyle: isWeb && styles.item,
  tabBarButtonTestID: testID,
  tabBarAccessibilityLabel: t(label),
  tabBarIcon: ({ focused }) => <Image source={focused ? icon.active : icon.passive} style={styles.icon} />,
  tabBarLabel: ({ color }) => (
    <Text allowFontScaling={false} numberOfLines={1} style={[styles.label, { color }]}>
      {t(label)}
    </Text>
  ),
});

/**
 * The Folders tab sees to it that a home is in view, and asks for a new one when the last has gone. So it is mounted
 * without being opened, as soon as the first screen is drawn.
 */
function FoldersInWaiting({ navigation, children }: Layout) {
  const preload = useLatest(() => navigation.dispatch(CommonActions.preload(RouteNames.BROWSE)));
  useEffect(() => afterInteractions(preload), [preload]);
  return children;
}

/**
 * A browser lays the tabs out one over the other, and the keys would go through those that are not seen. A page is built anew
 * in another language, but not under somebody who types.
 */
function Page({ children }: { children: ReactNode }) {
  const current = useSelector(language);
  const [shown, setShown] = useState(current);
  const isTyping = useKeyboard().shown;
  if (shown !== current && !isTyping) setShown(current);
  return (
    <Covered key={shown} when={!useIsFocused()}>
      {children}
    </Covered>
  );
}

/** The five tabs. What "Main" was opened with goes to the start tab, but for what says which tab to show. */
export function TabNavigation({ firstTab, params = {} }: { firstTab: TabName; params?: Params }) {
  useHomeFailureAlerts();
  const { screen: _tab, params: _ofTab, pop: _pop, ...startParams } = params;

  return (
    <Tabs.Navigator
      initialRouteName={firstTab}
      layout={(tabs) => <FoldersInWaiting {...tabs} />}
      screenLayout={({ children }) => <Page>{children}</Page>}
    >
      {TABS.map((tab) => (
        <Tabs.Screen
          key={tab.name}
          name={tab.name}
          getComponent={forNavigator(tab.screen)}
          initialParams={tab.name === RouteNames.HOME_START ? startParams : undefined}
          options={({ route }) => optionsOf(tab, route.params)}
        />
      ))}
    </Tabs.Navigator>
  );
}

const styles = StyleSheet.create({
  bar: { backgroundColor: Color.WHITE, borderTopWidth: 0 },
  hidden: { display: 'none' },
  // The bar stands at the edge of the window, which would cut off the ring of the focus.
  item: { marginHorizontal: 3, marginBottom: 3 },
  icon: { width: 22, height: 22 },
  label: { ...FontStyle.CARD_TAG_MICRO, flexShrink: 0, textAlign: 'center' },
});
