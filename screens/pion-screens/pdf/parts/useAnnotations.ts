import { is } from 'immutable';
import { useEffect, useMemo } from 'react';
import { dispatchForSender } from '@/capture/upload/forSender';
import { showPlainAlert } from '@/core/alerts/alerts';
import { toImmutable, toPlain } from '@/core/immutable';
import { client } from '@/core/request/client';
import { requireRecord } from '@/core/request/epics';
import { dispatch, getState } from '@/core/store/storeRef';
import { cache } from '@/data/cards/actions';
import { form } from '@/data/form/actions';
import { getFormValues, isFormDirty } from '@/data/form/selectors';
import { UpdatePDFFile } from '@/data/pions/documents';
import type { ImmutablePion, Pion } from '@/data/records';
import { type Annotations, annotationsToSave, initFormValues } from './annotations';

async function save(pion: Pion, name: string) {
  const store = dispatchForSender();
  const current = toPlain(getFormValues(getState(), name)).annotations as Annotations;
  const annotations = annotationsToSave(initFormValues(pion).annotations, current);
  try {
    const variables = { id: pion.file?.id, annotations };
    const { data } = await client.mutate({ mutation: UpdatePDFFile, variables });
    const file = { ...pion.file, ...requireRecord(data?.file) };
    store(cache.updateCardPion({ updatedPion: { ...pion, file } }));
  } catch {
    showPlainAlert({ title: 'Oops', message: "Couldn't save your annotations" });
  }
}

/**
 * The form of what is noted about the pages of a document. It outlives the screen, and begins afresh when the document
 * has changed. The result saves it, if anything in it differs from what is stored.
 */
export function useAnnotations(stored: ImmutablePion) {
  const pion = toPlain(stored);
  const name = `pdf.${pion.id}`;
  const initialValues = useMemo(() => initFormValues(pion), [pion]);

  useEffect(() => {
    if (!is(getState().getIn(['form', name, 'initial']), toImmutable(initialValues)))
      dispatch(form.initialize(name, initialValues));
  }, [name, initialValues]);

  return () => {
    if (isFormDirty(getState(), name)) void save(pion, name);
  };
}
