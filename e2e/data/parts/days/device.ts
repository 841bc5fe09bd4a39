import { getTabQuery, getTabSorting } from '@/cards/lists/tabQuery';
import { allHomeCards, card, recentCards, setViewSelectors, viewCard } from '@/data/cards/actions';
import { getCardById, getCardsWithoutSpecial, isListFetched } from '@/data/cards/selectors';
import { fetchHomeTimeline } from '@/data/general/actions';
import { homeOptions, homes } from '@/data/homes/actions';
import { getHomeTags } from '@/data/homes/selectors';
import { cardlessPions } from '@/data/information/actions';
import { actionPions, tipPions } from '@/data/pions/actions';
import { homeFavorites, suggestedActions, whatsNew } from '@/data/quickStart/actions';
import { fetchTasksActions, tasksInCard, tasksLists } from '@/data/tasks/actions';
import type { HomeServer } from '../../../homeServer';
import { Person } from '../household';
import { eventually } from '../phone';
import { type Sight, sightOf } from './sight';

/** What the screens call, of the phone that was started last. */
const loadScreens = () => ({
  ...(require('@/cards/card/parts/renameFolder') as typeof import('@/cards/card/parts/renameFolder')),
  ...(require('@/cards/lists/fetchFolders') as typeof import('@/cards/lists/fetchFolders')),
  ...(require('@/data/homes/showHome') as typeof import('@/data/homes/showHome')),
  ...(require('@/data/tasks/startNewTask') as typeof import('@/data/tasks/startNewTask')),
  ...(require('@/pions/frame/deleteItem') as typeof import('@/pions/frame/deleteItem')),
  ...(require('@/pions/frame/savePion') as typeof import('@/pions/frame/savePion')),
  ...(require('@/screens/pion-screens/note/NoteSaving') as typeof import('@/screens/pion-screens/note/NoteSaving')),
  ...(require('@/tasks/editor/parts/saveTask') as typeof import('@/tasks/editor/parts/saveTask')),
  ...(require('@/tasks/rows/storedTask') as typeof import('@/tasks/rows/storedTask')),
});

/** One of a person's devices, on which the tabs and screens are walked through as a person would. */
export class Device extends Person {
  screens!: ReturnType<typeof loadScreens>;
  /** The alerts that it has shown. */
  readonly told: string[] = [];

  constructor(
    server: HomeServer,
    readonly name: string,
    email: string,
  ) {
    super(server, name, email);
  }

  async start() {
    jest.doMock('@/core/alerts/showAlert', () => ({
      showAlert: (title: string, message: string) => void this.told.push(`${title} ${message}`),
    }));
    await super.start();
    this.screens = loadScreens();
    return this;
  }

  /** The start of the app: the homes, and one of them in view. */
  async opensApp(homeId: string) {
    await this.does(homes.fetch());
    await this.goesTo(homeId);
  }

  /** Another home comes into view, and with it what is asked for once. */
  async goesTo(homeId: string) {
    this.screens.showHome(homeId);
    for (const family of [suggestedActions, homeFavorites, homeOptions])
      this.dispatch(family.fetch({ homeId }));
    this.dispatch(allHomeCards.fetch({ homeId }));
    this.dispatch(cardlessPions.fetch({ homeId }));
    await this.idle();
  }

  async opensFolder(id: string) {
    const { homeId } = this;
    for (const family of [actionPions, tipPions, tasksInCard]) this.dispatch(family.fetch({ card: id }));
    this.dispatch(viewCard.fetch({ id, homeId }));
    this.dispatch(recentCards.add({ id, homeId }));
    this.dispatch(card.fetch({ id, addToRecent: true }));
    this.dispatch(card.set({ id }));
    await this.idle();
  }

  /** Goes through all tabs of the home in view, and opens each folder. */
  async looksAround() {
    const { homeId } = this;
    await this.does(whatsNew.fetch({ homeId }));

    this.dispatch(setViewSelectors({ homeId, tags: getHomeTags(this.state, homeId) }));
    const query = getTabQuery(this.state, { homeId });
    if (!isListFetched(this.state, query))
      this.screens.fetchFolders(query, getTabSorting(this.state, { homeId }).view);
    await this.idle();
    for (const id of getCardsWithoutSpecial(this.state, query).map((folder) => folder.get('id')))
      await this.opensFolder(id);

    this.dispatch(tasksLists.fetch());
    this.dispatch(fetchTasksActions.fetch({ crowListId: null, homeId }));
    this.dispatch(fetchHomeTimeline.fetch({ homeId }));
    await this.idle();
  }

  get sight(): Sight {
    return sightOf(this.state, this.homeId);
  }

  isFolderShown = (id: string) => Boolean(getCardById(this.state, id));

  /** The line is as good as new, and nothing is on its way any more. */
  async recovers() {
    this.line.fateOf = () => ({ there: 0, back: 0 });
    this.line.restore();
    await eventually(() => expect(this.isListening).toBe(true));
    await this.idle();
  }
}
