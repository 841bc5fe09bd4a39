import { useEffect, useMemo, useRef, useState } from 'react';
import { View } from 'react-native';
import { useSelector } from 'react-redux';
import { Analytics } from '@/core/analytics/analytics';
import { ACTIONS, EVENTS, STATE } from '@/core/analytics/events';
import { CAPTURE_ACTIONS, REORDER_ITEM_TYPES } from '@/core/constants/lists';
import { PionTypes } from '@/core/constants/pions';
import { t } from '@/core/i18n/translate';
import type { ScreenProps } from '@/core/navigation/types';
import { RouteNames } from '@/core/routeNames';
import { currentHomeId, language } from '@/core/session/selectors';
import { dispatch } from '@/core/store/storeRef';
import type { RootState } from '@/core/store/types';
import { SHORTCUTS_PION_TYPES_ARRAY } from '@/data/filesTab';
import { returnToHome } from '@/data/homes/showHome';
import { type Shortcut, shortcuts } from '@/data/information/actions';
import { getInformationShortcuts, isShortcutShown } from '@/data/information/selectors';
import { useLatest } from '@/ui/hooks/useLatest';
import { useOnReturn } from '@/ui/hooks/useOnReturn';
import { useStatusBarStyle } from '@/ui/hooks/useStatusBarStyle';
import { useTabPress } from '@/ui/hooks/useTabPress';
import { useTabHeader } from '@/ui/topHeader/useTabHeader';
import { HomeInformation, type HomeInformationHandle } from './HomeInformation';
import { getPionTypeFromCaptureAction } from './parts/captureKinds';
import { type NewPion, useCapture } from './parts/useCapture';
import { useHomeFiles } from './parts/useHomeFiles';

/**
 * The kinds that have a tab, and a way to one. A kind that is asked for has its tab at once and keeps it: the home's items
 * may not be counted yet, and what is on its way to the server is not.
 */
function useKinds(homeId: string | null) {
  const all = useSelector((state: RootState) => getInformationShortcuts(state, homeId));
  const [asked, setAsked] = useState<{ kind: string; homeId: string | null }>();
  const kind = asked?.homeId === homeId ? asked.kind : undefined;
  const shown = useMemo(() => {
    const isAsked = ({ title }: Shortcut) => title === kind;
    const listed: Shortcut[] = !kind || all.some(isAsked) ? all : [...all, { title: kind }];
    return listed.filter((each) => isShortcutShown(each) || (isAsked(each) && each.active !== false));
  }, [all, kind]);
  const tabs = useRef<HomeInformationHandle>(null);
  useEffect(() => {
    if (asked) tabs.current?.moveToTabId(asked.kind);
  }, [asked]);

  const moveToTabId = (pionType: string) => {
    if (!SHORTCUTS_PION_TYPES_ARRAY.includes(pionType)) return;
    setAsked({ kind: pionType, homeId });
    if (!shown.some(({ title }) => title === pionType))
      dispatch(shortcuts.add({ pionType, homeId, cardless: true, active: true }));
  };
  return { all, shown, tabs, moveToTabId };
}

/** The Files tab: what the home in view holds, by kind. Links, messages and tiles come here to add something. */
export function InformationScreen({ navigation, route }: ScreenProps<'Information'>) {
  const homeId = useSelector(currentHomeId);
  const currentLanguage = useSelector(language);
  const header = useTabHeader(t('tabbar.information'), navigation);
  const { all, shown, tabs, moveToTabId } = useKinds(homeId);
  const { capture, recordVideo, overlays } = useCapture(homeId, navigation);
  const load = useHomeFiles(homeId);

  useStatusBarStyle('dark-content');
  useTabPress(ACTIONS.OPEN_INFORMATION);
  useEffect(() => navigation.addListener('tabPress', () => tabs.current?.resetScroll()), [navigation, tabs]);
  useEffect(() => void Analytics.logEvent(EVENTS.INFORMATION_SCREEN, { state: STATE.LOADED }), []);

  const addPion = (pion: NewPion) => {
    returnToHome(homeId);
    moveToTabId(pion.pionType);
    capture(pion);
  };

  const handled = useRef<object>(undefined);
  const followLink = useLatest(() => {
    const { params } = route;
    const { action, subTab } = params ?? {};
    // One arrival may be told twice before the cleared parameters are here.
    if (!(action || subTab) || !homeId || params === handled.current || !navigation.isFocused()) return;
    handled.current = params;
    navigation.setParams({ action: undefined, subTab: undefined });

    if (action === CAPTURE_ACTIONS.recordVideo) {
      moveToTabId(PionTypes.YOUTUBE);
      recordVideo();
    } else if (action) {
      addPion({ pionType: getPionTypeFromCaptureAction(action), fromStartScreen: true });
    }
    if (subTab) moveToTabId(subTab);
  });
  useOnReturn(followLink);
  // biome-ignore lint/correctness/useExhaustiveDependencies: a link may come while the tab is in view
  useEffect(followLink, [route.params, homeId]);

  const arrangeKinds = () =>
    navigation.push(RouteNames.REORDER, {
      type: REORDER_ITEM_TYPES.SHORTCUTS,
      data: all,
      homeId,
      headerTitle: t('reorderScreen.pionTypes'),
    });

  return (
    <View testID="InformationScreen" style={{ flex: 1 }}>
      <HomeInformation
        ref={tabs}
        id={homeId}
        language={currentLanguage}
        shortcuts={shown}
        load={load}
        {...header}
        onEditShortcutsPress={arrangeKinds}
        onPionCreate={addPion}
      />
      {overlays}
    </View>
  );
}
