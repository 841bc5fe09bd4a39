/*
 * Joins the stored annotations of a document with what is typed, and sends the changes to the
 * server. Edits are kept under the document's id and laid over the stored values; `save` passes
 * them to `send`, which writes the answer back into the cache. Saving happens on unmount or when
 * the header asks for it.
 */
import { useEffect, useMemo } from 'react';
import { toImmutable, toPlain } from '@/core/immutable';
import { NavigationService } from '@/core/navigation/NavigationService';
import { RouteActions } from '@/core/navigation/RouteActions';
import type { RouteParams } from '@/core/navigation/types';
import { client } from '@/core/request/client';
import { requireRecord } from '@/core/request/epics';
import { RouteNames } from '@/core/routeNames';
import { dispatchForSender } from '@/core/session/forSender';
import { getState } from '@/core/store/storeRef';
import { cache } from '@/data/cards/actions';
import { cardlessPionsCache } from '@/data/information/actions';
import { UpdatePDFFile } from '@/data/pions/documents';
import { findPion } from '@/data/pions/findPion';
import type { ImmutablePion } from '@/data/records';
import type { Change } from '@/ui/forms/edits';
import { saveForm } from '@/ui/forms/saveForm';
import { useEdits } from '@/ui/forms/useEdits';
import { useFinishing } from '@/ui/forms/useFinishing';
import { useLatest } from '@/ui/hooks/useLatest';
import { type Annotations, initFormValues, pagesOf } from './annotations';

/**
 * Sends only the edited fields, grouped by page, with the values they replace: `{ '2.caption':
 * 'New filter' }` goes out as `[{ page: 2, caption: 'New filter' }]`. The change's key travels as
 * the idempotency key, so that a repeated request can be recognised.
 */
async function send(pion: ImmutablePion, { key, values, replaces }: Change<Annotations>) {
  // Obtained before the request, so it belongs to the moment of sending and not to that of the
  // answer.
  const enter = dispatchForSender();
  const { data } = await client.mutate({
    mutation: UpdatePDFFile,
    variables: {
      id: pion.get('file')?.get('id'),
      annotations: pagesOf(values),
      replaces: { annotations: pagesOf(replaces) },
    },
    context: { headers: { 'Idempotency-Key': key } },
  });
  const answer = toImmutable(requireRecord(data?.file));
  // It may have been renamed, moved or deleted meanwhile.
  const stored = findPion(getState(), pion.get('id'), pion.get('card'));
  // Deleted meanwhile: writing the answer would bring it back.
  if (!stored) return;
  // Merging into the newest stored item keeps its title and folder, and those fields of the file
  // that the answer lacks.
  const changed = stored.update('file', (file) => file?.merge(answer));
  enter(
    changed.get('card')
      ? cache.updateCardPion({ updatedPion: toPlain(changed) })
      : cardlessPionsCache.updatePion({ pion: changed, homeId: changed.get('home') ?? null }),
  );
}

/** What is noted about the pages of a document, to show and to `change`. It is saved as the screen is left. */
export function useAnnotations(pion: ImmutablePion, params: RouteParams['PDF']) {
  const stored = useMemo(() => initFormValues(toPlain(pion)), [pion]);
  const { edits, values, change } = useEdits(pion.get('id'), stored);

  // Does nothing without unsaved edits. The route for opening again keeps the old params, but
  // takes the id from the document itself.
  const save = useLatest(() => {
    const route = RouteActions.push(RouteNames.PDF, { ...params, id: pion.get('id') });
    const openAgain = () => NavigationService.dispatch(route);
    if (edits.isUnsaved) void saveForm(edits, (edited) => send(pion, edited), openAgain);
  });
  useFinishing(edits, save);
  // The header saves only while no keyboard is up, and Android's Back passes it by.
  useEffect(() => save, [save]);

  return { values, change, save };
}
