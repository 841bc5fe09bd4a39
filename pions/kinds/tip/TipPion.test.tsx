/*
 * Mounts TipPion through showItem and checks what a tap leads to: requests to the server, changed
 * counters, an opened screen, page or message. The browser and the messaging service are mocked
 * and the client's mutate is a spy, so the effects are read from recorded calls, while screen
 * visits come from startApp.
 */
import { fireEvent, screen } from '@testing-library/react-native';
import { client } from '@/core/request/client';
import { updateUnreadTipPionsCount } from '@/data/cards/actions';
import { activity } from '@/data/general/actions';
import type { Pion } from '@/data/records';
import { showMessagingCarousel } from '@/platform/services/messaging';
import { openPageInApp } from '@/platform/viewers/browser';
import { showItem } from '@/tools/jest/items';
import { startApp } from '@/tools/jest/outside';
import { wait } from '@/tools/jest/popups';
import { TipPion } from './TipPion';

jest.mock('@/platform/viewers/browser');
jest.mock('@/platform/services/messaging');
beforeEach(() => {
  jest.useFakeTimers();
  jest.clearAllMocks();
  jest.spyOn(client, 'mutate').mockResolvedValue({});
});

const tip = { type: 'tip', content: 'Clean the filter', url: 'tips.example' } as const;
const tap = () => {
  fireEvent.press(screen.getByText('Clean the filter'));
  // openTipScreen dispatches from a timeout, so under fake timers a visit shows up only once the
  // clock has moved on.
  wait(1000);
};

test('each tap tells the server, but only the first lowers the counters', () => {
  const { sent, change } = showItem(TipPion, { ...tip, read: false });
  tap();
  change({ read: true });
  tap();
  // Both taps reach the server, but the second finds the tip read, so the two counter actions
  // below stay at one entry each.
  expect(client.mutate).toHaveBeenCalledTimes(2);
  expect(sent(updateUnreadTipPionsCount({ cardId: '' }))).toEqual([{ cardId: 'c' }]);
  expect(sent(activity.dismissActivityItem({ type: '', pionId: '' }))).toEqual([
    { type: 'tips', pionId: 'p' },
  ]);
});

test.each<[Pion<'tip'>['payload'], unknown[]]>([
  [
    { actionType: 'navigation', toScreen: 'Add' },
    ['PUSH', 'Card', { id: null, title: null, tags: [], home: 'h' }],
  ],
  [{ actionType: 'navigation', toScreen: 'Activity' }, ['NAVIGATE', 'Activity', undefined]],
])('a tip with %j opens a screen, also where a list takes the presses', (payload, visit) => {
  const { visits } = startApp();
  showItem(TipPion, { ...tip, payload }, { onPress: jest.fn() });
  tap();
  expect(visits).toEqual([visit]);
});

test('a page opens unless the list takes the press, and a guided message in any case', () => {
  const onPress = jest.fn();
  const carousel = { subType: 'carousel', value: '7' };
  const payload = { actionType: 'url' };
  // Two rounds of two taps. The url tip goes to the in-app page in the first round and to onPress
  // in the second, once each, while the carousel with value '7' is shown in both rounds.
  for (const list of [{}, { onPress }]) {
    showItem(TipPion, { ...tip, payload }, list);
    tap();
    showItem(TipPion, { ...tip, payload: { actionType: 'intercom' }, intercom: carousel }, list);
    tap();
  }
  expect(openPageInApp).toHaveBeenCalledTimes(1);
  expect(onPress).toHaveBeenCalledTimes(1);
  expect(jest.mocked(showMessagingCarousel).mock.calls).toEqual([['7'], ['7']]);
});
