// Checks that built-ins deleted from the test machine's engine are really absent, and that `Intl`
// keeps just three names.
test('the code under test has no more than the engine of the phone gives it', () => {
  expect('toSorted' in []).toBe(false);
  expect('groupBy' in Map).toBe(false);
  expect('map' in new Set().values()).toBe(false);
  expect(typeof WebAssembly).toBe('undefined');
  expect(Object.getOwnPropertyNames(Intl).sort()).toEqual(['Collator', 'DateTimeFormat', 'NumberFormat']);
});
