import { useEffect, useRef } from 'react';
import { useSelector } from 'react-redux';
import { currentHomeId, isAuthenticated } from '@/core/session/selectors';
import { getState } from '@/core/store/storeRef';
import { getHomes } from '@/data/homes/selectors';
import { showHome } from '@/data/homes/showHome';
import { useLatest } from '@/ui/hooks/useLatest';

type Arrival = {
  /** The home that the screen was opened with. It may be listed only later. */
  id?: string | null;
  /** One is being made, and will be in view by itself. */
  create?: boolean;
};

/**
 * Keeps a home in view: the one that the screen is opened with, else the first while there is none, and the last one
 * when any home is gone.
 */
export function useHomeInView({ id, create = false }: Arrival, onLastHomeGone: () => void) {
  const homes = useSelector(getHomes);
  const current = useSelector(currentHomeId);
  const before = useRef({
    homes,
    shownId: homes.some((one) => one.get('id') === id) ? id : undefined,
  }).current;

  const chooseHome = () => {
    const isGone = homes.size < before.homes.size;
    before.homes = homes;
    if (isGone) return homes.last();
    if (id && id !== before.shownId) return homes.find((one) => one.get('id') === id);
    return current || create ? undefined : homes.first();
  };

  const follow = useLatest(() => {
    // Signing out empties the list too.
    if (!isAuthenticated(getState())) return;
    const hadHomes = before.homes.size > 0;
    const chosen = chooseHome();
    if (chosen) {
      if (chosen.get('id') === id) before.shownId = id;
      showHome(chosen.get('id'));
    } else if (hadHomes && homes.isEmpty()) onLastHomeGone();
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: they are what it follows
  useEffect(follow, [homes, current, id]);
}
