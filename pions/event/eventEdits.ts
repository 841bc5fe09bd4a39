import { enterAdd } from '@/capture/upload/adds';
import { PionTypes } from '@/core/constants/pions';
import { isLocalId, makeUID } from '@/core/localIds';
import { dispatch, getState } from '@/core/store/storeRef';
import { makeCard } from '@/data/cards/makeCard';
import { getCardByIdJs } from '@/data/cards/selectors';
import { deletePion } from '@/data/pions/actions';
import type { PickedTag } from '@/pions/tagging/types';
import type { Change, Edits } from '@/ui/forms/edits';
import { saveForm } from '@/ui/forms/saveForm';
import { isUnmade, itemSender } from '../frame/itemEdits';
import type { EventRecord } from './eventRecord';
import { type EventForm, type FolderTag, payloadOf, placeOf, storedForm } from './parts/form';

/** A folder as the form holds it. A new one is made when the event is saved, which names it by this id until then. */
export const asTag = ({
  id,
  title,
  backgroundColor,
  placeholderImage,
  image,
}: Partial<PickedTag>): FolderTag => ({
  id: id ?? makeUID(),
  title: title ?? '',
  backgroundColor,
  placeholderImage,
  image: image && { mediumUrl: image.mediumUrl },
});

/** Makes the folder of a new tag, once for its id. */
export const makeFolderOf = (tag: FolderTag, home: string): Promise<FolderTag> =>
  makeCard({ title: tag.title, home }, tag.id).then(({ createdCard }) => asTag(createdCard as PickedTag));

/** What is stored, as the editor shows it. A new event lies in the folder `cardId`. */
export function formOf(record: EventRecord, cardId?: string | null): EventForm {
  const card = getCardByIdJs(getState(), record.card === undefined ? cardId : record.card);
  return storedForm(record, card && asTag(card as PickedTag));
}

/** For a new event that is given up. The server may have made it, and only the answer was lost: it knows it by the key. */
export function deleteUnanswered({ id, madeBy }: Edits<EventForm>, card: EventForm['card']) {
  if (isUnmade(id) && madeBy)
    dispatch(deletePion.fetch({ id: madeBy, cardId: card?.id ?? null, type: PionTypes.TIMELINE }));
}

type Options = {
  edits: Edits<EventForm>;
  stored: EventForm;
  /** Where the event belongs if it lies in no folder. */
  homeId: string;
  /** Shows what was not saved. */
  openAgain: () => void;
};

/** Saves what was edited in an event. It goes on when the form has closed, and tells the person when it has failed. */
export function saveEvent({ edits, stored, homeId, openAgain }: Options) {
  const shown = () => ({ ...stored, ...edits.getShown() });
  const whole = () => ({
    ...placeOf(shown()),
    home: homeId,
    type: PionTypes.TIMELINE,
    payload: payloadOf(shown()),
  });
  const sendEvent = itemSender<EventForm>({ edits, payloadOf, placeOf, whole });
  const send = (change: Change<EventForm>) => {
    const { card } = change.values;
    if (card && isLocalId(card.id)) makeFolderOf(card, homeId).catch(() => {}); // the event tells of it
    return sendEvent(change);
  };
  const discard = () => {
    const { card } = shown();
    edits.drop();
    deleteUnanswered(edits, card);
  };
  return enterAdd(shown().card?.id, saveForm(edits, send, openAgain, undefined, discard));
}
