import type { ComponentType } from 'react';
import { PionConvertStatuses, PionTypes } from '@/core/constants/pions';
import { dispatch } from '@/core/store/storeRef';
import { convertPion } from '@/data/pions/actions';
import type { ImmutablePion } from '@/data/records';

export type CancelConversionProps = { cancelDocumentConvertation: () => void };

/** Only a document is ever seen converting: a photo becomes a receipt at once. */
const cancelConversion = (id: string) =>
  dispatch(convertPion.fetch({ id, type: PionTypes.PDF, payload: { status: PionConvertStatuses.CANCEL } }));

/** Adds the operation that turns a converting item back into the document that it was. */
export const withCancelConversion =
  <Props extends { pion: ImmutablePion }>(Component: ComponentType<Props & CancelConversionProps>) =>
  (props: Props) => (
    <Component {...props} cancelDocumentConvertation={() => cancelConversion(props.pion.get('id'))} />
  );
