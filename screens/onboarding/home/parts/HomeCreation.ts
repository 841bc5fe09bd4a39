import { showNotSavedAlert } from '@/core/alerts/alerts';
import { saveWithRetry } from '@/core/alerts/saveWithRetry';
import { isEqual } from '@/core/immutable';
import { makeUID } from '@/core/localIds';
import { removeFromOutbox } from '@/core/request/outbox';
import { answerTo, outcomeOf } from '@/core/request/outcome';
import { dispatch, getState } from '@/core/store/storeRef';
import { createHome, type HomeProperties, type NewHome, updateHomeProperties } from '@/data/homes/actions';
import { CREATE_HOME, UPDATE_HOME_PROPERTIES } from '@/data/homes/actionTypes';
import { keepAnswers } from '@/data/homes/leftFacts';
import { getCreatedHome } from '@/data/homes/selectors';
import type { ImmutableHome } from '@/data/records';
import { resetTempHomeData } from '../../tempHomeData';

type Answers = Omit<HomeProperties, 'id'>;

/**
 * One home in the making. The person has long gone on to the questions when the server names it, so whatever needs its
 * id waits for `home`: also while a creation fails and is tried again, and when the screen has closed. For the same reason
 * it tells itself what was not saved. If the app ends before, the next start makes the home, with what was answered.
 */
export class HomeCreation {
  private request: { home: NewHome; id: string } | null = null;
  private properties: Answers = {};
  private forgetAnswers = () => {};
  private settle = (_home: ImmutableHome) => {};
  created: ImmutableHome | null = null;
  readonly home = new Promise<ImmutableHome>((resolve) => {
    this.settle = resolve;
  });

  /** Gives null when the home was not made. Then it can be called again. */
  async create(newHome: NewHome): Promise<ImmutableHome | null> {
    // The answer may have been lost, and the same home must not be made twice.
    if (!isEqual(newHome, this.request?.home)) {
      this.giveUp();
      this.request = { home: newHome, id: makeUID() };
    }
    try {
      await outcomeOf(createHome.fetch(newHome, this.request?.id), CREATE_HOME);
    } catch (error) {
      showNotSavedAlert(error);
      return null;
    }
    this.created = getCreatedHome(getState()) as ImmutableHome;
    this.settle(this.created);
    resetTempHomeData();
    return this.created;
  }

  /** It will be another home. */
  giveUp() {
    if (this.request) removeFromOutbox(this.request.id);
    this.forgetAnswers();
  }

  /** All answers go out together each time: the reply to an older update would be passed over. */
  async saveProperties(answers: Answers) {
    const latest = { ...this.properties, ...answers };
    this.properties = latest;
    this.forgetAnswers();
    if (this.request && !this.created) this.forgetAnswers = keepAnswers({ id: this.request.id, ...latest });
    const id = (await this.home).get('id');
    if (this.properties !== latest) return;
    const saving = saveWithRetry(`answers about ${id}`, (requestId) =>
      answerTo({}, UPDATE_HOME_PROPERTIES, () =>
        dispatch(updateHomeProperties.fetch({ id, ...latest, requestId })),
      ),
    );
    this.forgetAnswers();
    await saving;
  }
}
