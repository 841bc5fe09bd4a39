import { toPlain } from '@/core/immutable';
import { currentHomeId } from '@/core/session/selectors';
import { card, cards } from '@/data/cards/actions';
import { CreateFile } from '@/data/cards/documents';
import { getCardByTitle, getCardsCacheKey, getCardsWithoutSpecial } from '@/data/cards/selectors';
import { createHome, home, homes, shareHome } from '@/data/homes/actions';
import { getHomesJs, getHomeTitle, getPendingHomeInvite } from '@/data/homes/selectors';
import type { Card, Pion } from '@/data/records';
import type { HomeServer } from '../../homeServer';
import { confirmInvited } from '../../seed';
import { eventually, Phone } from './phone';

export const PASSWORD = 'birch1234';
/** Four by four red points. */
export const PHOTO = Buffer.from(
  'iVBORw0KGgoAAAANSUhEUgAAAAQAAAAECAIAAAAmkwkpAAAAEElEQVR4nGP4z8AARwzEcQCukw/x0F8jngAAAABJRU5ErkJggg==',
  'base64',
);

let people = 0;

/** A folder in one line: "Kitchen #Room: Paint, 2 photos". */
export function describeFolder({ title, tags, pions }: Card): string {
  const name = (pion: Pion) => (pion.type === 'photo' ? `${pion.photos?.length} photos` : pion.title);
  const items = (pions ?? []).filter(({ type }) => type !== 'card');
  const inOrder = items.sort((a, b) => (a.order ?? 0) - (b.order ?? 0)).map(name);
  const heading = [title, ...(tags ?? []).map((tag) => `#${tag.title}`)].join(' ');
  return inOrder.length ? `${heading}: ${inOrder.join(', ')}` : heading;
}

/** Somebody with a phone, who does what the screens would. */
export class Person extends Phone {
  readonly email: string;

  /** With the address of somebody else's account, it is another of their devices. */
  constructor(server: HomeServer, name: string, email?: string) {
    super(server);
    people += 1;
    this.email = email ?? `${name.toLowerCase()}${people}@example.com`;
    this.files.set('red.png', PHOTO);
  }

  static async signedIn(server: HomeServer, name: string) {
    const person = await new Person(server, name).start();
    await person.signUp();
    await person.signIn();
    return person;
  }

  async signUp() {
    const { fetchRequest } = await this.app.account.createAccountRequests({
      email: this.email,
      password: PASSWORD,
    });
    await fetchRequest();
  }

  async signIn() {
    await this.app.login({ email: this.email, password: PASSWORD });
    await eventually(() => expect(this.isListening).toBe(true));
  }

  /** As this person, past the app. The phone's own socket hears nothing of it. */
  async ask(query: string, variables?: object) {
    return this.server.ask(query, variables, (await this.app.token.getToken()) ?? undefined);
  }

  get homeId() {
    return currentHomeId(this.state) as string;
  }

  get homes() {
    return getHomesJs(this.state).map(({ title }) => title);
  }

  async makeHome(title: string) {
    await this.does(createHome.fetch({ title }));
    return this.homeId;
  }

  /** Uploads a file that lies nowhere yet, and answers its id. */
  async stores(uri: string): Promise<string> {
    const file = { uri, name: uri };
    return (await this.app.uploadFile({ document: CreateFile, file }).answer).data?.file?.id as string;
  }

  /** Invites, and the guest opens the link in the mail and accepts. */
  async takeIn(guest: Person) {
    await this.does(shareHome.fetch({ homeId: this.homeId, email: guest.email }));
    await confirmInvited(this.server, guest.email, PASSWORD);
    // The invitation to an earlier home is still held when this one arrives.
    const title = getHomeTitle(this.state);
    await eventually(() => expect(getPendingHomeInvite(guest.state)?.home?.title).toBe(title));
    await guest.app.invites.acceptInvite({ inviteId: getPendingHomeInvite(guest.state)?.id ?? '' });
    await guest.looksAround();
  }

  /** All folders of the home in view, by title. */
  get list() {
    return { homeId: this.homeId, orderBy: 'alphabetical', orderDirection: 'ASC' };
  }

  get listKey() {
    return getCardsCacheKey(this.list);
  }

  /** Opens the start, the list of folders and each of them. */
  async looksAround() {
    await this.does(homes.fetch());
    const [first] = getHomesJs(this.state);
    if (!first) return;
    if (!this.homeId) await this.does(home.set({ id: first.id }));
    await this.does(cards.fetch(this.list));
    for (const { id } of this.listed()) await this.does(card.fetch({ id }));
  }

  listed(query: object = {}) {
    return toPlain(getCardsWithoutSpecial(this.state, { ...this.list, ...query }));
  }

  get folders() {
    return this.listed().map(describeFolder);
  }

  folder(title: string) {
    return getCardByTitle(this.state, title)?.toJS() as Card & { pions: Pion[] };
  }

  /** An item by its title, or else by its type. */
  item(folder: string, name: string) {
    const { id: cardId, pions } = this.folder(folder);
    const { id, type } = pions.find((pion) => (pion.title || pion.type) === name) as Pion;
    return { id, cardId, type };
  }

  /** What tells a screen that something is still under way. */
  get flags() {
    return JSON.stringify(this.state).match(/"(\w*[lL]oading|upload|fetchingManuals)":(true|[1-9])/g) ?? [];
  }
}
