/*
 * Mounts components with two loads inside a real navigator and reads which fetch actions appear in
 * the log after a gap in the line. The first test moves a screen out of view and back by putting a
 * cover over it; the second leaves one load failed and the other loaded. The log is emptied before
 * each step that is measured, so what mounting asked for does not count.
 */
import { createNavigationContainerRef, NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, render } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { NEVER } from 'rxjs';
import { line } from '@/core/request/line';
import { getStore } from '@/core/store/storeRef';
import { ACTIVITY, activity } from '@/data/general/actions';
import { WHATS_NEW, whatsNew } from '@/data/quickStart/actions';
import { startEpics } from '@/tools/jest/epics';
import { LoadNotice } from '../components/LoadNotice';
import { combineLoads, useRequest } from './useRequest';

type Routes = { below: undefined; above: undefined };
const Stack = createNativeStackNavigator<Routes>();

function Screen() {
  // With `once`, a mere return to the screen does not ask again, while the load below asks at each
  // visit. That tells a fetch due to a gap from one due to a visit.
  useRequest(WHATS_NEW, whatsNew.fetch({ homeId: 'h' }), { once: true });
  useRequest(ACTIVITY, activity.fetch());
  return null;
}
const Cover = () => null;

test('what a screen has asked for it asks for again after a gap, once, when it is in view', () => {
  const app = startEpics(() => NEVER);
  const navigation = createNavigationContainerRef<Routes>();
  render(
    <Provider store={getStore()}>
      <NavigationContainer ref={navigation}>
        <Stack.Navigator screenOptions={{ headerShown: false }}>
          <Stack.Screen name="below" component={Screen} />
          <Stack.Screen name="above" component={Cover} />
        </Stack.Navigator>
      </NavigationContainer>
    </Provider>,
  );
  const once = WHATS_NEW.FETCH;
  const always = ACTIVITY.FETCH;
  const askedAfter = (step: () => void) => {
    // Empties the array in place, since `app` is read again after the step.
    app.actions.length = 0;
    act(step);
    return app.actions.map(({ type }) => type).filter((type) => type === once || type === always);
  };
  const endGap = () => void app.dispatch(line.outdated());

  expect(askedAfter(endGap)).toEqual([once, always]);
  expect(askedAfter(() => navigation.navigate('above'))).toEqual([]);
  expect(askedAfter(() => navigation.goBack())).toEqual([always]);

  act(() => navigation.navigate('above'));
  // Out of view a gap sends nothing, and two of them still lead to one fetch of each type on the
  // return.
  expect(askedAfter(endGap)).toEqual([]);
  expect(askedAfter(endGap)).toEqual([]);
  expect(askedAfter(() => navigation.goBack()).sort()).toEqual([once, always].sort());
  // The visit before has used up the gap, so the `once` load stays silent again.
  act(() => navigation.navigate('above'));
  expect(askedAfter(() => navigation.goBack())).toEqual([always]);
});

function Page() {
  const load = combineLoads(
    useRequest(WHATS_NEW, whatsNew.fetch({ homeId: 'h' })),
    useRequest(ACTIVITY, activity.fetch()),
  );
  return <LoadNotice load={load} hasContent />;
}

test('a page that could not load all of it asks for each part once after a gap', () => {
  const app = startEpics(() => NEVER);
  render(
    <Provider store={getStore()}>
      <NavigationContainer>
        <Stack.Navigator>
          <Stack.Screen name="below" component={Page} />
        </Stack.Navigator>
      </NavigationContainer>
    </Provider>,
  );
  act(() => void app.dispatch(whatsNew.success({ items: [], homeId: 'h' })));
  act(() => void app.dispatch(activity.error({ error: new Error('offline') })));
  app.actions.length = 0;
  act(() => void app.dispatch(line.outdated()));
  // The log is compared unfiltered: a part asked for by both its hook and the notice would show up
  // as a fourth entry.
  expect(app.actions.map(({ type }) => type).sort()).toEqual(
    [line.outdated().type, WHATS_NEW.FETCH, ACTIVITY.FETCH].sort(),
  );
});
