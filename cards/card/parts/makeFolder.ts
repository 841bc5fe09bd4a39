import { showNotSavedAlert } from '@/core/alerts/alerts';
import { makeUID } from '@/core/localIds';
import { outcomeOf } from '@/core/request/outcome';
import { type CreatedCard, createCard, type NewCard } from '@/data/cards/actions';
import { CardsActionTypes } from '@/data/cards/actionTypes';

type Making = {
  /** Asks once more, unless the server is still busy with it or has made the folder. */
  tryAgain: () => void;
  /** For a title that was typed before there is a folder to give it to. */
  keepTitle: (title: string) => void;
};

/**
 * Makes the folder that a screen stands for. The work outlives the screen, so a title that is typed before the server
 * has answered is never lost: it goes out with the next attempt, or to `rename` right after `onMade`.
 */
export function makeFolder(
  wanted: NewCard,
  {
    onMade,
    rename,
  }: { onMade: (made: CreatedCard) => void; rename: (made: CreatedCard, title: string) => void },
): Making {
  let title = wanted.title;
  let state: 'idle' | 'asked' | 'made' = 'idle';

  async function ask() {
    if (state !== 'idle') return;
    state = 'asked';
    const asked = title;
    try {
      const request = createCard.fetch({ ...wanted, title: asked || undefined }, null, makeUID());
      const answer = await outcomeOf<CreatedCard>(request, CardsActionTypes.CREATE_CARD);
      const isRenamed = title && title !== asked;
      if (isRenamed && !answer.made) {
        // The folder that has the first title is somebody's, and keeps it.
        state = 'idle';
        return void ask();
      }
      state = 'made';
      onMade(answer);
      if (isRenamed) rename(answer, title as string);
    } catch (error) {
      state = 'idle';
      showNotSavedAlert(error);
    }
  }

  void ask();
  return {
    tryAgain: () => void ask(),
    keepTitle(typed) {
      title = typed;
      void ask();
    },
  };
}
