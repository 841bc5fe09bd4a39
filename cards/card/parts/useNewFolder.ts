/*
 * Starts the making of a folder when the screen has no id, and turns the screen into that folder's
 * once the answer comes. The making runs outside React, so an answer or a failure may arrive after
 * unmounting; both handlers check `isOpen` to choose between updating the screen and finishing
 * without it. Titles typed meanwhile are passed on to the same making.
 */
import { useEffect, useRef, useState } from 'react';
import { openDirectDocumentScanner } from '@/capture/scanner/directDocumentScanner';
import { showTextNotSavedAlert } from '@/core/alerts/alerts';
import { PionTypes } from '@/core/constants/pions';
import { toPlain } from '@/core/immutable';
import type { ScreenProps } from '@/core/navigation/types';
import { failureOf } from '@/core/request/failure';
import { RouteNames } from '@/core/routeNames';
import { isAuthenticated } from '@/core/session/selectors';
import { dispatch, getState } from '@/core/store/storeRef';
import { type CreatedCard, createCard, recentCards, viewCard } from '@/data/cards/actions';
import type { ImmutableCard } from '@/data/records';
import { useIsMounted } from '@/ui/hooks/useIsMounted';
import { useLatest } from '@/ui/hooks/useLatest';
import { leaveNewFolder } from '../leaveFolder';
import { makeFolder } from './makeFolder';

type Options = ScreenProps<'Card'> & {
  /** Has the home and the tags that the folder is to have. */
  standIn: ImmutableCard;
  rename: (folder: CreatedCard['createdCard'], title: string) => void;
};

/** Opened without an id, the screen makes a folder at once and goes on as that folder's screen. */
export function useNewFolder({ navigation, route, standIn, rename }: Options) {
  // Fixed at the first render. `adopt` later puts an id into the route params, and reading them
  // afresh would then make the screen look as if it had been opened for an existing folder.
  const [isNew] = useState(!route.params?.id);
  const [made, setMade] = useState<CreatedCard>();
  const making = useRef<ReturnType<typeof makeFolder>>(undefined);
  const isOpen = useIsMounted();
  const [failure, setFailure] = useState<ReturnType<typeof failureOf>>();

  const adopt = useLatest((answer: CreatedCard, isTitled: boolean) => {
    // The screen has closed already, so nothing may be navigated or shown. A folder made just now
    // is kept or deleted by `leaveNewFolder`; one that existed before is left as it is.
    if (!isOpen.current) {
      const { parentCardId } = route.params ?? {};
      if (answer.made) void leaveNewFolder({ created: answer.createdCard, isTitled, parentCardId });
      return;
    }
    const { id, home = standIn.get('home') as string, title } = answer.createdCard;
    const { addDataPlateProduct, addItemBrand } = route.params ?? {};
    setMade(answer);
    setFailure(undefined);
    if (addDataPlateProduct) openDirectDocumentScanner({ type: PionTypes.TYPE_PLATE, cardId: id });
    if (addItemBrand) navigation.navigate(RouteNames.BRAND, { cardId: id });
    dispatch(recentCards.add({ id, homeId: home }));
    dispatch(viewCard.fetch({ id, homeId: home }));
    // From here on the route names a real folder. The two `add` params are cleared because their
    // follow-up steps have been started above and belong to the opening only.
    navigation.setParams({ id, home, title, addDataPlateProduct: undefined, addItemBrand: undefined });
    dispatch(createCard.reset());
  });

  // The effect keeps this function from the first render, which works because it reads only refs
  // and a state setter. A failure after closing is told by an alert, with the ways to try again or
  // give up.
  const tellFailure = (error: unknown, isTitled: boolean) => {
    const { tryAgain, giveUp } = making.current ?? {};
    if (isOpen.current) setFailure(failureOf(error));
    // One without a title is missed by nobody.
    else if (isTitled && tryAgain) showTextNotSavedAlert(error, tryAgain, giveUp);
  };

  // biome-ignore lint/correctness/useExhaustiveDependencies: one folder is made, of what the screen was opened with
  useEffect(() => {
    // An existing folder needs no making, so `making.current` stays undefined and `keepTitle` does
    // nothing.
    if (!isNew) return;
    making.current = makeFolder(
      {
        home: standIn.get('home') as string,
        title: route.params?.title,
        tags: toPlain(standIn.get('tags')),
      },
      { onMade: adopt, rename, onFailed: tellFailure },
    );
    // The screen also closes when the session ends.
    return () => void (isAuthenticated(getState()) && making.current?.leave());
  }, []);

  const retry = () => {
    // Clearing the failure first makes `load` undefined until the next attempt fails.
    setFailure(undefined);
    making.current?.tryAgain();
  };
  return {
    isNew,
    made,
    keepTitle: (title: string) => making.current?.keepTitle(title),
    /** Only after a failure. */
    load: failure && { status: failure, retry },
  };
}
