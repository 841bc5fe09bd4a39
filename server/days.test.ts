import assert from 'node:assert/strict';
import { test } from 'node:test';
import { dayOf } from './days.ts';

test('a chosen day is that day, also where an earlier app sent a moment of it', () => {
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
  assert.equal(dayOf('2027-03-13T11:00:00.000Z', 'Pacific/Auckland'), '2027-03-14');
});
