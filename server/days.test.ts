/*
 * Tests that a chosen day stays the same day when an app sends a moment for it, in `dayOf` alone
 * and in changes sent to the server.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { dayOf } from './days.ts';
import { document } from './test/documents.ts';
import { household } from './test/household.ts';
import { testServer } from './test/server.ts';

test('a chosen day is that day, also where an earlier app sent a moment of it', () => {
  // 05:00 in UTC is 06:00 in Stockholm, on the full minute, so eleven hours are added: 16:00,
  // still the 14th. 23:20:41 is not on the minute, so Stockholm's own day counts.
  const days = {
    '2027-03-14': '2027-03-14',
    '2027-03-14T00:00:00+01:00': '2027-03-14',
    '2027-03-13T23:00:00.000Z': '2027-03-14', // midnight in Stockholm
    '2027-03-14T05:00:00.000Z': '2027-03-14', // midnight in New York
    '2027-03-14T12:00:00.000Z': '2027-03-14',
    '2027-03-13T23:20:41.318Z': '2027-03-14', // picked at night in the home's zone
  };
  for (const [chosen, day] of Object.entries(days))
    assert.equal(dayOf(chosen, 'Europe/Stockholm'), day, chosen);
  // Midnight in Auckland, 13 hours ahead, so the home's zone decides. Eleven hours more would give
  // 22:00 in UTC, still the 13th.
  assert.equal(dayOf('2027-03-13T11:00:00.000Z', 'Pacific/Auckland'), '2027-03-14');
});

test('an app that has ended changes a day that it still knows as a moment', async () => {
  const { anna, home, pion } = household(await testServer());
  const change = async (name: string, id: string, field: string) => {
    // `replaces` tells the stored day in the older form, which has to count as equal to
    // "2027-03-14".
    const [payload, replaces] = [{ [field]: '2027-05-01' }, { [field]: '2027-03-14T00:00:00+01:00' }];
    return (await anna.send(document(name), { id, payload, replaces }, {}, { isLate: true })).data;
  };
  const event = await change('UpdatePion', pion(null, 'timeline', { startDate: '2027-03-14' }), 'startDate');
  assert.equal(event.pion.payload.startDate, '2027-05-01');
  const { task } = await anna.call(document('CreateCrow'), {
    homeId: home,
    payload: { title: 'Pay', due_date: '2027-03-14' },
  });
  assert.equal((await change('UpdateTask', task.id, 'due_date')).task.dueDate, '2027-05-01');
});
