import { useIsFocused } from '@react-navigation/native';
import { useMemo, useRef } from 'react';
import { useSelector } from 'react-redux';
import type { RouteParams } from '@/core/navigation/types';
import { currentHomeId } from '@/core/session/selectors';
import type { RootState } from '@/core/store/types';
import { getCardById, getDeletedCardId, getFakeCard } from '@/data/cards/selectors';
import type { ImmutableCard } from '@/data/records';

/** The folder that the screen shows, and what stands for it while it is made or fetched. */
export function useFolder({ id, title, home, tags }: NonNullable<RouteParams['Card']>) {
  const stored = useSelector((state: RootState) => getCardById(state, id));
  const currentHome = useSelector(currentHomeId);
  const deletedCardId = useSelector(getDeletedCardId);
  const standIn = useMemo(
    () =>
      getFakeCard(
        tags?.map((tag) => ({ title: tag.title, id: tag.id ?? undefined })),
        home ?? currentHome,
      ),
    [tags, home, currentHome],
  );

  const lastStored = useRef<ImmutableCard>(undefined);
  if (stored) lastStored.current = stored;
  // A folder that the person has just deleted or moved away stays in sight until its screen has left.
  const isLeaving = !useIsFocused() || (Boolean(id) && id === deletedCardId);
  const folder = stored ?? (isLeaving ? lastStored.current : undefined);

  return {
    /** Nothing while it is not known. */
    folder,
    wasHere: Boolean(lastStored.current),
    card: folder ?? standIn,
    title: (lastStored.current ? lastStored.current.get('title') : title) ?? '',
    homeId: (folder?.get('home') ?? home ?? currentHome) as string,
  };
}
