/*
 * Runs the annotations hook in a signed-in store with a mocked client, to follow typed text
 * through saving, reopening and failure. A component without output hands the hook's result to the
 * tests through a shared variable, so `open` has to come before any typing or reading. Unmounting
 * stands for leaving the screen and is what starts a save.
 */
import { act, screen } from '@testing-library/react-native';
import { useSelector } from 'react-redux';
import { NavigationService } from '@/core/navigation/NavigationService';
import { client } from '@/core/request/client';
import type { RootState } from '@/core/store/types';
import { cache, card } from '@/data/cards/actions';
import { findPion } from '@/data/pions/findPion';
import type { Card, ImmutablePion, PDFAnnotation, Pion } from '@/data/records';
import { answerDialog } from '@/tools/jest/dialogs';
import { renderSignedIn } from '@/tools/jest/signedIn';
import { useAnnotations } from './useAnnotations';

/**
 * Replaced on each drawing of `Notes`, so expectations read the newest values.
 */
let form: ReturnType<typeof useAnnotations>;
const type = (caption: string) => act(() => form.change({ '2.caption': caption }));

function Notes() {
  const pion = useSelector((state: RootState) => findPion(state, 'p', 'c'));
  form = useAnnotations(pion as ImmutablePion, undefined);
  return null;
}

/**
 * Ids and folder are fixed, so two calls give two states of the same document.
 */
const manual = (title: string, ...annotations: PDFAnnotation[]) =>
  ({ id: 'p', type: 'pdf', card: 'c', title, file: { id: 'f', pages: 3, annotations } }) as Pion;

const open = (pion: Pion) =>
  renderSignedIn(<Notes />, [card.success({ card: { id: 'c', pions: [pion] } as unknown as Card })]);

/** Answers as the server would. */
function holdAnswers() {
  // One entry for each request, in the order of sending: `answers[0]` settles the first. Until it
  // is called that request stays open, which lets a test type in between.
  const answers: ((...annotations: PDFAnnotation[]) => Promise<void>)[] = [];
  const mutate = jest.spyOn(client, 'mutate').mockImplementation(
    () =>
      new Promise((resolve) => {
        answers.push((...annotations) =>
          act(async () => resolve({ data: { file: { id: 'f', annotations } } })),
        );
      }),
  );
  const sent = () => mutate.mock.calls.map(([{ variables }]) => variables);
  return { answers, sent };
}

test('what is typed stays while others write, and while it is being saved', async () => {
  const { answers, sent } = holdAnswers();
  const store = open(manual('Boiler', { page: 2, caption: 'Filter' }));
  type('New filter');
  // Somebody else changes the same caption and sets a bookmark. The typed caption must win, while
  // the untouched bookmark must come through.
  const others: PDFAnnotation[] = [{ page: 2, caption: 'Filter by Bo', bookmarked: true }];
  act(() => void store.dispatch(cache.updateCardPion({ updatedPion: manual('Pump', ...others) })));
  expect(form.values).toMatchObject({ '2.caption': 'New filter', '2.bookmarked': true });

  // Leaving sends "New filter"; its answer is still outstanding when the document is opened again.
  screen.unmount();
  const again = open(manual('Pump', ...others));
  expect(form.values['2.caption']).toBe('New filter');
  type('New filter, size 3');
  act(() => form.save());
  await answers[0]?.({ page: 2, caption: 'New filter by Bo' });
  await answers[1]?.({ page: 2, caption: 'New filter, size 3 by Bo' });
  // The first request replaces "Filter", which was stored when typing began, not "Filter by Bo".
  // The second replaces "New filter", the text sent before it, not the server's "New filter by
  // Bo".
  expect(sent()).toEqual([
    {
      id: 'f',
      annotations: [{ page: 2, caption: 'New filter' }],
      replaces: { annotations: [{ page: 2, caption: 'Filter' }] },
    },
    {
      id: 'f',
      annotations: [{ page: 2, caption: 'New filter, size 3' }],
      replaces: { annotations: [{ page: 2, caption: 'New filter' }] },
    },
  ]);
  // Nothing was typed after the last save, so the server's joined text is shown.
  expect(form.values['2.caption']).toBe('New filter, size 3 by Bo');
  // The answers carry only the file, so the newer title must survive them.
  expect(findPion(again.getState(), 'p', 'c')?.get('title')).toBe('Pump');
});

test('what did not arrive can be opened again', async () => {
  jest.spyOn(client, 'mutate').mockRejectedValue(new Error('offline'));
  const dispatch = jest.spyOn(NavigationService, 'dispatch').mockImplementation();
  open(manual('Boiler'));
  type('Filter');
  await act(async () => screen.unmount());
  answerDialog('Open again');
  expect(dispatch.mock.lastCall?.[0]).toMatchObject({ payload: { name: 'PDF', params: { id: 'p' } } });
  // This document has no annotations, so "Filter" can only come from the edits that were kept
  // after the failure.
  open(manual('Boiler'));
  expect(form.values).toEqual({ '2.caption': 'Filter' });
  await act(async () => screen.unmount());
  answerDialog('Discard');
  open(manual('Boiler'));
  expect(form.values).toEqual({});
});
