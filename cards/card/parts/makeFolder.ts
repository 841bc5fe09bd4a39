import { makeUID } from '@/core/localIds';
import { removeFromOutbox } from '@/core/request/outbox';
import type { CreatedCard, NewCard } from '@/data/cards/actions';
import { keepTitled, makeCard } from '@/data/cards/makeCard';
import { homeInView } from '@/data/pions/attempts';
import { askBeforeClosing } from '@/platform/lifecycle/closing';

type Making = {
  /** Asks once more, unless the server is still busy with it or has made the folder. */
  tryAgain: () => void;
  /** For a title that was typed before there is a folder to give it to. */
  keepTitle: (title: string) => void;
  /** For when the screen closes. After a failure it asks once more: only an answer tells whether a folder was made. */
  leave: () => void;
  /** The person does without the folder. */
  giveUp: () => void;
};

type Handlers = {
  /** `isTitled` when the folder has a title, or is about to get one. */
  onMade: (made: CreatedCard, isTitled: boolean) => void;
  /** Gets a title that was typed while the server was making the folder, right after `onMade`. */
  rename: (folder: CreatedCard['createdCard'], title: string) => void;
  /** `isTitled` when a typed title waits for the folder. */
  onFailed: (error: unknown, isTitled: boolean) => void;
};

/**
 * Makes the folder that a screen stands for. The work outlives the screen, so a title that is typed before the server
 * has answered is never lost.
 */
export function makeFolder({ ...wanted }: NewCard, { onMade, rename, onFailed }: Handlers): Making {
  const creationId = makeUID();
  let title = wanted.title;
  let isAsking = false;
  let made: CreatedCard | undefined;
  /** While a typed title waits for the folder. The end of the app would take it along. */
  let forgetTitle: (() => void) | undefined;

  const noteTitle = (waiting?: string) => {
    forgetTitle?.();
    forgetTitle = waiting === undefined ? undefined : keepTitled(creationId, { ...wanted, title: waiting });
    askBeforeClosing(Boolean(forgetTitle), creationId);
  };

  async function ask() {
    if (isAsking || made) return;
    isAsking = true;
    if (!wanted.home) {
      wanted.home = await homeInView();
      if (forgetTitle) noteTitle(title ?? undefined);
    }
    const asked = title;
    try {
      const answer = await makeCard({ ...wanted, title: asked || undefined }, creationId);
      // A folder that had the first title already keeps it. The new title is meant for a new folder.
      if (answer.made || title === asked) made = answer;
    } catch (error) {
      return onFailed(error, Boolean(forgetTitle));
    } finally {
      isAsking = false;
    }
    if (!made) return ask();
    noteTitle();
    onMade(made, Boolean(title));
    // An attempt whose answer was lost may have made it with an earlier title.
    if (title && made.made && title !== made.createdCard.title) rename(made.createdCard, title);
  }

  void ask();
  return {
    tryAgain: () => void ask(),
    keepTitle(typed) {
      if (made) return rename(made.createdCard, typed);
      title = typed;
      noteTitle(typed);
      void ask();
    },
    leave: () => void ask(),
    giveUp() {
      noteTitle();
      removeFromOutbox(creationId);
    },
  };
}
