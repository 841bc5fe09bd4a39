import { useRef, useState } from 'react';
import { enterAdd } from '@/capture/upload/adds';
import { createCardMutation } from '@/capture/upload/createCardMutation';
import { movePion } from '@/cards/inbox/movePion';
import { showPlainAlert } from '@/core/alerts/alerts';
import { t } from '@/core/i18n/translate';
import { toPlain } from '@/core/immutable';
import { isLocalId } from '@/core/localIds';
import type { ScreenNavigation } from '@/core/navigation/types';
import { RouteNames } from '@/core/routeNames';
import type { Immutable } from '@/core/typedMap';
import type { ImageFile, ImmutableCard, ImmutablePion } from '@/data/records';
import type { PickedTag } from '@/pions/tagging/types';
import type { Edits } from '@/ui/forms/edits';
import { useIsMounted } from '@/ui/hooks/useIsMounted';
import type { ReceiptParams } from './useReceiptRecord';

/** The folder that the receipt lies in, or is on its way to. */
export type ReceiptTag = {
  id: string;
  title: string;
  image?: Pick<ImageFile, 'mediumUrl' | 'averageColor'> | null;
};

type Options = {
  params: ReceiptParams;
  navigation: ScreenNavigation<'Receipt'>;
  pion?: ImmutablePion | null;
  /** Where it lies now. */
  cardId?: string | null;
  card?: ImmutableCard;
  homeId?: string | null;
  /** Their id is the receipt's, or the key by which it is being made. The server knows both, so no move waits for pages. */
  edits: Pick<Edits<object>, 'id'>;
};

/** The receipt's folder: showing it, choosing another, and moving there. */
export function useReceiptFolder({ params, navigation, pion, cardId, card, homeId, edits }: Options) {
  const [destination, setDestination] = useState<ReceiptTag | null>(null);
  const isMounted = useIsMounted();
  const title = card?.get('title') ?? params.cardTitle ?? '';
  const tag = destination ?? (cardId ? { id: cardId, title, image: toPlain(card?.get('image')) } : null);

  const [openedIn] = useState(params.cardId);
  /** One move starts when the one before it has ended. */
  const lastMove = useRef<Promise<void>>(undefined);

  const settle = (folder: { id: string; title?: string; pion?: ImmutablePion | null }) => {
    if (!isMounted.current) return;
    const moved = params.pion && { pion: folder.pion ?? params.pion.set('card', folder.id) };
    navigation.setParams({ cardId: folder.id, cardTitle: folder.title, ...moved });
  };

  async function moveTo({ id, title: name, image }: ReceiptTag) {
    if (id === tag?.id) return;
    setDestination({ id, title: name, image });
    // Should this try to make it fail, the next one makes it there.
    if (isLocalId(edits.id)) settle({ id, title: name });
    const before = lastMove.current;
    const move = async () => {
      await before;
      const moved = await movePion({
        cardId: id,
        pionIds: [edits.id],
        selectedInCard: Boolean(cardId),
        tell: (message) => isLocalId(edits.id) || showPlainAlert({ title: 'Ooops', message }),
      });
      if (moved?.get('card')) settle({ id: moved.get('card') as string, title: name, pion: moved });
    };
    // A new folder must not count as empty while the receipt is on its way there.
    const moving = enterAdd(id, move());
    lastMove.current = moving;
    await moving;
    // After a failure the folder from before shows again.
    if (lastMove.current === moving) setDestination(null);
  }

  async function makeFolder(name: string) {
    const made = homeId && (await createCardMutation({ title: name, home: homeId }));
    if (made) await moveTo({ id: made.data.card.id, title: name });
    else showPlainAlert({ title: 'Ooops', message: t('request.saveDataError') });
  }

  const choose = (tags: Immutable<PickedTag[]>) => {
    const [picked] = toPlain(tags);
    if (picked?.id) void moveTo({ ...picked, id: picked.id });
    else if (picked) void makeFolder(picked.title);
  };

  const openFolder = () => {
    if (!tag) return;
    const isBelow = params.fromSourceScreen === RouteNames.CARD && (!openedIn || openedIn === tag.id);
    if (isBelow) return navigation.goBack();
    const parentTitle = pion?.get('title') || t('header.back');
    navigation.navigate(RouteNames.CARD, { id: tag.id, title: tag.title, parentTitle });
  };

  return { tag, choose, openFolder, settle };
}
