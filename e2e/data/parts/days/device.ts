import type { DialogButton } from '@/core/alerts/dialog';
import { LINE } from '@/core/request/line';
import { allHomeCards, card, recentCards, setViewSelectors, viewCard } from '@/data/cards/actions';
import { getCardsWithoutSpecial, isListFetched } from '@/data/cards/selectors';
import { getTabQuery, getTabSorting } from '@/data/cards/tabQuery';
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
  ...(require('@/capture/homeImages/galleryUploads') as typeof import('@/capture/homeImages/galleryUploads')),
  ...(require('@/capture/homeImages/withHomeImage') as typeof import('@/capture/homeImages/withHomeImage')),
  ...(require('@/capture/links/createUrl') as typeof import('@/capture/links/createUrl')),
  ...(require('@/capture/upload/captureUploadAssociatePion') as typeof import('@/capture/upload/captureUploadAssociatePion')),
  ...(require('@/cards/card/leaveFolder') as typeof import('@/cards/card/leaveFolder')),
  ...(require('@/cards/card/parts/makeFolder') as typeof import('@/cards/card/parts/makeFolder')),
  ...(require('@/cards/card/parts/renameFolder') as typeof import('@/cards/card/parts/renameFolder')),
  ...(require('@/cards/inbox/movePion') as typeof import('@/cards/inbox/movePion')),
  ...(require('@/cards/lists/fetchFolders') as typeof import('@/cards/lists/fetchFolders')),
  ...(require('@/data/homes/showHome') as typeof import('@/data/homes/showHome')),
  ...(require('@/data/tasks/startNewTask') as typeof import('@/data/tasks/startNewTask')),
  ...(require('@/pions/event/eventEdits') as typeof import('@/pions/event/eventEdits')),
  ...(require('@/pions/frame/deleteItem') as typeof import('@/pions/frame/deleteItem')),
  ...(require('@/pions/frame/savePion') as typeof import('@/pions/frame/savePion')),
  ...(require('@/pions/kinds/note/NoteSaving') as typeof import('@/pions/kinds/note/NoteSaving')),
  ...(require('@/screens/pion-screens/photo/parts/album') as typeof import('@/screens/pion-screens/photo/parts/album')),
  ...(require('@/screens/recognition/brand/productForm') as typeof import('@/screens/recognition/brand/productForm')),
  ...(require('@/screens/recognition/receipt/parts/sendReceipt') as typeof import('@/screens/recognition/receipt/parts/sendReceipt')),
  ...(require('@/screens/start/reorder/parts/confirmReorder') as typeof import('@/screens/start/reorder/parts/confirmReorder')),
  ...(require('@/tasks/editor/parts/saveTask') as typeof import('@/tasks/editor/parts/saveTask')),
  ...(require('@/tasks/rows/storedTask') as typeof import('@/tasks/rows/storedTask')),
  ...(require('@/ui/forms/edits') as typeof import('@/ui/forms/edits')),
  ...(require('@/ui/forms/saveForm') as typeof import('@/ui/forms/saveForm')),
});

/** What a person presses who wants to lose nothing. */
const TRIES = ['Try again', 'Open again'];

type Ask = () => unknown;

/** One of a person's devices. It asks the server for what its screens ask for, and when they do. */
export class Device extends Person {
  screens!: ReturnType<typeof loadScreens>;
  /** The text of each change whose request or answer was lost. */
  readonly lostChanges: string[] = [];
  /** The buttons of the alerts that nobody has answered yet. */
  private readonly alerts: DialogButton[][] = [];
  /** The tab in view, or the id of the folder. */
  page = '';
  /** What is asked for again after a gap in the line. */
  private inView: [question: string, Ask][] = [];
  /** What was asked for since the last gap, so that it is not again. */
  private readonly answered = new Set<string>();

  constructor(
    server: HomeServer,
    readonly name: string,
    email: string,
  ) {
    super(server, name, email);
  }

  async start() {
    jest.doMock('@/core/alerts/showAlert', () => ({
      showAlert: () => {},
      askUntilAnswered: (_title: string, _message: string, buttons: DialogButton[]) =>
        void this.alerts.push(buttons),
    }));
    jest.doMock('@/ui/overlays/actionOverlays/actionOverlays', () => ({
      actionOverlays: new Proxy({}, { get: () => () => {} }),
      showLoadingOverlay: () => ({ hide: () => {} }),
      showOverlay: () => {},
      hideOverlay: () => {},
    }));
    await super.start();
    this.screens = loadScreens();
    this.app.log.watchActions(({ type }) => {
      if (type !== LINE.OUTDATED) return;
      this.answered.clear();
      this.dispatch(homes.fetch());
      for (const [question, ask] of this.inView) this.put(question, ask);
    });
    return this;
  }

  private put(question: string, ask: Ask) {
    this.answered.add(question);
    ask();
  }

  /** A page comes into view. It asks for the first each time, for the second only once. */
  private async looksAt(page: string, always: Ask, once: Record<string, Ask> = {}) {
    const { homeId } = this;
    this.page = page;
    const questions = Object.entries(once).map(([name, ask]) => [`${homeId} ${name}`, ask] as [string, Ask]);
    for (const [question, ask] of questions) if (!this.answered.has(question)) this.put(question, ask);
    always();
    this.inView = [...questions, ['visit', always]];
    await this.idle();
  }

  async opensApp(homeId: string) {
    await this.does(homes.fetch());
    this.screens.showHome(homeId);
  }

  /** Chooses another home, on the Start tab. */
  goesTo(homeId: string) {
    this.screens.showHome(homeId);
    void this.tabs.Start();
  }

  async opensFolder(id: string) {
    const { homeId } = this;
    const fetchAll = () => {
      for (const family of [actionPions, tipPions, tasksInCard]) this.dispatch(family.fetch({ card: id }));
      this.dispatch(card.fetch({ id, addToRecent: true }));
    };
    this.dispatch(viewCard.fetch({ id, homeId }));
    this.dispatch(recentCards.add({ id, homeId }));
    await this.looksAt(id, fetchAll);
  }

  /** The tabs, by their names. */
  readonly tabs = {
    Start: () => {
      const { homeId } = this;
      const fetchAll = () => {
        for (const family of [homeFavorites, whatsNew]) this.dispatch(family.fetch({ homeId }));
      };
      return this.looksAt('Start', fetchAll, {
        news: () => {
          for (const family of [suggestedActions, homeOptions]) this.dispatch(family.fetch({ homeId }));
        },
      });
    },
    Folders: () => {
      const { homeId } = this;
      this.dispatch(setViewSelectors({ homeId, tags: getHomeTags(this.state, homeId) }));
      return this.looksAt('Folders', () => {
        const query = getTabQuery(this.state, { homeId });
        if (!isListFetched(this.state, query))
          this.screens.fetchFolders(query, getTabSorting(this.state, { homeId }).view);
      });
    },
    Files: () => {
      const { homeId } = this;
      return this.looksAt('Files', () => {}, {
        folders: () => this.dispatch(allHomeCards.fetch({ homeId })),
        unsorted: () => this.dispatch(cardlessPions.fetch({ homeId })),
      });
    },
    Tasks: () => {
      const { homeId } = this;
      return this.looksAt('Tasks', () => {
        this.dispatch(tasksLists.fetch());
        this.dispatch(fetchTasksActions.fetch({ crowListId: null, homeId }));
      });
    },
    // At most once a minute, which is longer than a day here.
    Timeline: () => {
      const { homeId } = this;
      return this.looksAt('Timeline', () => {}, {
        timeline: () => this.dispatch(fetchHomeTimeline.fetch({ homeId })),
      });
    },
  };

  get folderIds() {
    return getCardsWithoutSpecial(this.state, getTabQuery(this.state, { homeId: this.homeId }))
      .map((folder) => folder.get('id'))
      .toArray();
  }

  /** Goes to a home, through all its tabs, and into each folder. */
  async looksAround(homeId = this.homeId) {
    if (homeId !== this.homeId) this.screens.showHome(homeId);
    for (const opensTab of Object.values(this.tabs)) await opensTab();
    for (const id of this.folderIds) await this.opensFolder(id);
  }

  get sight(): Sight {
    return sightOf(this.state, this.homeId);
  }

  /** The line is as good as new, the person tries again what was offered, and nothing is on its way any more. */
  async recovers() {
    this.line.fateOf = () => ({ there: 0, back: 0 });
    this.line.restore();
    const lastOf = (wanted: string) => this.actions.findLastIndex(({ type }) => type === wanted);
    await eventually(() => {
      expect(this.isListening).toBe(true);
      expect(lastOf(LINE.IS_BACK)).toBeGreaterThanOrEqual(lastOf(LINE.ANSWER_LOST));
    });
    // As when the app comes to the front again.
    this.screens.finishNotes();
    await this.triesAgain();
  }

  private async triesAgain(): Promise<void> {
    await this.idle();
    const alerts = this.alerts.splice(0);
    for (const buttons of alerts) buttons.find(({ text }) => text && TRIES.includes(text))?.onPress?.();
    if (alerts.length) await this.triesAgain();
  }
}
