/*
 * Checks when `useSharedLink` passes a new link on, by rendering a bare component with the hook
 * and putting a created access into the store. Each case looks at both effects: what was shared,
 * and whether the access was cleared afterwards.
 */
import { act } from '@testing-library/react-native';
import { createTemporaryCardAccess } from '@/data/cards/actions';
import { getCreatedTemporaryCardAccess } from '@/data/cards/selectors';
import { shareWords } from '@/platform/sharing/share';
import { renderSignedIn } from '@/tools/jest/signedIn';
import { useSharedLink } from './useSharedLink';

// Replaces the platform's sharing, so that no sheet opens and the calls can be counted.
jest.mock('@/platform/sharing/share', () => ({ shareWords: jest.fn(async () => 'shared') }));

const LINK = 'https://home.test/public/folder/1';

function Menu({ isFocused }: { isFocused: boolean }) {
  useSharedLink({ id: 'cellar', title: 'Cellar' }, { isFocused: () => isFocused });
  return null;
}

// Columns: the end of the name, the folder the link belongs to, whether the screen has focus, and
// the expected calls.
test.each([
  ['of the folder in view is shared', 'cellar', true, [[{ title: 'Cellar', message: LINK }]]],
  ['of another folder is not', 'attic', true, []],
  ['is not shared from below another screen', 'cellar', false, []],
])('a link %s', (_, cardId, isFocused, shared) => {
  // The mock is shared by all cases, so earlier calls must be forgotten.
  jest.mocked(shareWords).mockClear();
  const store = renderSignedIn(<Menu isFocused={isFocused} />);
  const access = { cardId, cardPublicUrl: LINK, accessToken: '', expirationTime: '' };
  act(() => void store.dispatch(createTemporaryCardAccess.success({ createdTemporaryCardAccess: access })));
  expect(jest.mocked(shareWords).mock.calls).toEqual(shared);
  // An access that was not shared has to stay in the store.
  expect(getCreatedTemporaryCardAccess(store.getState())).toEqual(shared.length ? null : expect.anything());
});
