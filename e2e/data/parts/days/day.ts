import { setTimeout as pause } from 'node:timers/promises';
import { isDeepStrictEqual } from 'node:util';
import { isLocalId } from '@/core/localIds';
import type { HomeServer } from '../../../homeServer';
import {
  addMember,
  makeFolder,
  makeHome,
  makeItem,
  makePerson,
  makeTask,
  makeTaskList,
  storeFile,
} from '../../../seed';
import { PHOTO } from '../household';
import type { Fate } from '../line';
import { chance, pick } from './chance';
import { DEEDS, TYPES } from './deeds';
import { Device } from './device';
import type { Shown, Sight } from './sight';
import { type Deed, homeOf, type Kind, type Thing } from './things';

const STEPS = 30;
/** In milliseconds: between two steps, and for a request or an answer on its way. */
const [LONGEST_PAUSE, LONGEST_WAY] = [60, 80];
/** Of the requests, and of the answers. */
const LOST_SHARE = 0.04;
const CUT_SHARE = 0.08;
/** What is in view must be true after this. A renamed folder waits for two seconds before it changes its place. */
const PATIENCE = 4000;

/** One day of a household, told by its seed: two people on three devices do what comes up, over a bad line. */
export class Day {
  private readonly steps: string[] = [];
  private readonly complaints: string[] = [];
  private readonly things: Thing[] = [];
  private devices: Device[] = [];

  constructor(
    private readonly server: HomeServer,
    private readonly seed: number,
  ) {}

  /** What is not as it must be in the end, after the steps that led there. Empty when all is well. */
  async run(): Promise<string> {
    await this.begin();
    await this.goOn();
    await this.end();
    await Promise.all(this.devices.map((device) => device.stop()));
    const { steps, complaints } = this;
    return complaints.length ? [...steps, '', ...complaints].join('\n') : '';
  }

  private add(kind: Kind, name: string, id: string, place?: Thing, madeBy?: Device): Thing {
    const thing: Thing = { id, kind, name, places: place ? [place] : [], wanted: {}, madeBy };
    this.things.push(thing);
    return thing;
  }

  private async begin() {
    const { server, seed } = this;
    const [anna, bo] = [await makePerson(server, `anna${seed}`), await makePerson(server, `bo${seed}`)];
    const file = () => storeFile(server, anna, { name: 'red.png', mimeType: 'image/png', buffer: PHOTO });
    for (const title of ['Villa', 'Cabin']) {
      const home = this.add('home', title, await makeHome(server, anna, title));
      await addMember(server, anna, home.id, bo);
      const cover = 'mutation ($id: ID!, $image: ID) { updateHome(id: $id, image: $image) { id } }';
      await server.ask(cover, { id: home.id, image: await file() }, anna.token);
      const picture =
        'mutation ($home: ID!, $image: ID) { addToHomeImages(home: $home, image: $image) { id } }';
      for (const image of [await file(), await file()])
        await server.ask(picture, { home: home.id, image }, anna.token);
      for (const name of title === 'Villa' ? ['Cellar', 'Attic'] : ['Boat']) {
        const folder = this.add('folder', name, await makeFolder(server, anna, home.id, name), home);
        const add = async (kind: Kind, payload: object) => {
          const item = { home: home.id, card: folder.id, type: TYPES[kind] ?? kind, payload };
          this.add(kind, `${name} ${kind}`, await makeItem(server, anna, item), folder);
        };
        await add('note', { title: `${name} note`, content: 'First' });
        await add('product', { title: `${name} product`, brand: 'Bosch', model: 'X1' });
        await add('album', { files: [await file()] });
        await add('event', { eventTitle: `${name} event`, startDate: '2024-01-05T12:00:00.000Z' });
      }
    }
    const [villa] = this.things as [Thing];
    for (const title of ['Garden', 'Shop']) {
      const list = this.add('list', title, await makeTaskList(server, anna, villa.id, { title }), villa);
      for (const name of [`${title} A`, `${title} B`])
        this.add(
          'task',
          name,
          await makeTask(server, anna, villa.id, { title: name, crow_list_id: list.id }),
          list,
        );
    }
    this.devices = await this.signedIn([
      ["Anna's phone", anna.email],
      ["Anna's laptop", anna.email],
      ["Bo's phone", bo.email],
    ]);
  }

  /** New devices, on which everything has been looked at once. */
  private async signedIn(devices: [name: string, email: string][]) {
    const started: Device[] = [];
    for (const [name, email] of devices) started.push(await new Device(this.server, name, email).start());
    await Promise.all(
      started.map(async (device) => {
        await device.signIn();
        await device.opensApp(this.homes[0] as string);
        for (const home of this.homes.toReversed()) await device.looksAround(home);
      }),
    );
    return started;
  }

  private get homes() {
    return this.things.filter(({ kind }) => kind === 'home').map(({ id }) => id);
  }

  private async goOn() {
    const { seed, devices } = this;
    for (const { line, name } of devices) {
      const times = new Map<string, number>();
      // By its place among those of its kind, so that it does not depend on what overtakes what.
      line.fateOf = (operation): Fate => {
        const nth = (times.get(operation) ?? 0) + 1;
        times.set(operation, nth);
        const random = chance(seed, name, operation, nth);
        const [there, back, luck] = [random() ** 3 * LONGEST_WAY, random() ** 3 * LONGEST_WAY, random()];
        const lost = luck < LOST_SHARE ? 'request' : luck < 2 * LOST_SHARE ? 'answer' : undefined;
        return { there, back, lost };
      };
    }
    for (let step = 1; step <= STEPS; step += 1) {
      const random = chance(seed, step);
      const device = pick(random, devices) as Device;
      const isCut = device.line.cut === 'down';
      if (random() < (isCut ? 0.5 : CUT_SHARE)) {
        if (isCut) device.line.restore();
        else device.line.breakOff();
        this.steps.push(`${step}. ${device.name} ${isCut ? 'finds' : 'loses'} the network`);
      } else this.act(step, device, random);
      await pause(random() * LONGEST_PAUSE);
      this.tellLosses();
    }
  }

  /** Adds what got lost since the last step. */
  private tellLosses() {
    for (const { name, line, lostChanges } of this.devices) {
      const lost = line.losses.splice(0);
      lostChanges.push(...lost.map(({ text }) => text).filter((text) => text.includes('"mutation')));
      if (lost.length)
        this.steps.push(
          `   (${name} loses ${lost.map(({ operation, part }) => `the ${part} of ${operation}`).join(', ')})`,
        );
    }
  }

  /** Whether this device may: of each field of each thing, one alone is the writer. */
  private mayDo(device: Device, deed: Deed, thing: Thing) {
    if (thing.isDeleted || !deed.to.includes(thing.kind)) return false;
    return !deed.field || pick(chance(this.seed, thing.name, deed.field), this.devices) === device;
  }

  private act(step: number, device: Device, random: () => number) {
    const possible = DEEDS.map((deed) => ({
      deed,
      things: this.things.filter((thing) => this.mayDo(device, deed, thing)),
    })).filter(({ things }) => things.length);
    let luck = random() * possible.reduce((sum, { deed }) => sum + (deed.weight ?? 1), 0);
    const chosen = possible.find(({ deed }) => {
      luck -= deed.weight ?? 1;
      return luck < 0;
    });
    const thing = chosen && pick(random, chosen.things);
    if (!thing) return;
    const { deed } = chosen;

    const place = thing.places.at(-1);
    const other = (kind: Kind) =>
      pick(
        random,
        this.things.filter(
          (one) =>
            one.kind === kind &&
            one !== place &&
            !one.isDeleted &&
            (kind === 'home' || homeOf(one) === homeOf(thing)),
        ),
      );
    const word = `${deed.makes ?? thing.name} ${step}`;
    const value = deed.value ? deed.value(word, thing, other) : word;
    if (homeOf(thing).id !== device.homeId) device.screens.showHome(homeOf(thing).id);
    const target = isThing(value) ? this.idOn(device, value) : value;
    const id = this.idOn(device, thing);
    const done = id === undefined || target === undefined ? false : deed.act(device, id, target as never);

    const what = isThing(value) ? value.name : value;
    const detail = deed.field || deed.makes ? `: ${deed.deletes ? 'gone' : what}` : '';
    const failure = done === false ? ' (cannot be done there)' : '';
    this.steps.push(`${step}. ${device.name} ${deed.name} "${thing.name}"${detail}${failure}`);
    if (done instanceof Promise)
      done.catch((error) => this.complaints.push(`Step ${step} failed: ${error.stack}`));
    if (done === false) return;

    if (deed.makes) this.add(deed.makes, word, '', thing, device);
    else if (deed.deletes) {
      thing.isDeleted = true;
      thing.wanted = { kind: { value: undefined, by: device } };
      this.forgetAllIn(thing);
    } else if (deed.field) {
      thing.wanted[deed.field] = { value, by: device };
      if (isThing(value)) thing.places.push(value);
      // Tags that are no folders of the other home stay behind.
      if (isThing(value) && value.kind === 'home')
        for (const field of Object.keys(thing.wanted))
          if (field.startsWith('tags')) delete thing.wanted[field];
    }
  }

  /** What has lain in something that is deleted may go with it, or have left it in time. */
  private forgetAllIn(place: Thing) {
    for (const thing of this.things.filter(({ places }) => places.includes(place))) {
      this.things.splice(this.things.indexOf(thing), 1);
      this.forgetAllIn(thing);
    }
  }

  /** How a device knows the thing, if it shows it: by the server's id, as soon as it has one. */
  private idOn(device: Device, thing: Thing): string | undefined {
    const { sight } = device;
    if (thing.kind === 'home') return thing.id;
    if (thing.id) return sight[thing.id] && thing.id;
    const [id] = findByTitle(sight, thing);
    if (id && !isLocalId(id)) thing.id = id;
    return id;
  }

  private async end() {
    const { devices, complaints } = this;
    await Promise.all(devices.map((device) => device.recovers()));
    this.tellLosses();
    await Promise.all(devices.map((device) => device.idle()));
    const newcomers = await this.signedIn(
      [...new Set(devices.map(({ email }) => email))].map((email) => [`A new sign-in`, email]),
    );
    const truth = new Map<string, Sight>(newcomers.map(({ email }) => [email, {}]));
    for (const home of this.homes) {
      await Promise.all([...devices, ...newcomers].map((device) => device.looksAround(home)));
      for (const { email, sight } of newcomers) Object.assign(truth.get(email) as Sight, sight);
      const differences = () =>
        devices.flatMap((device) => {
          const fresh = newcomers.find(({ email }) => email === device.email) as Device;
          return compare(device.name, device.sight, fresh.sight);
        });
      for (const end = Date.now() + PATIENCE; differences().length && Date.now() < end; ) await pause(50);
      complaints.push(...differences());
    }
    await Promise.all(newcomers.map((device) => device.stop()));
    for (const thing of this.things) complaints.push(...this.check(thing, truth));
  }

  /** Whether the thing is there once, and says what was written last. What got lost on its way may be missing. */
  private check(thing: Thing, truth: Map<string, Sight>): string[] {
    const { id, name, madeBy, wanted } = thing;
    // A picture on its way is known by where it goes.
    const marks = [id, name, thing.kind === 'picture' && thing.places[0]?.id].filter((mark) => mark);
    const isExcused = ({ lostChanges }: Device) =>
      lostChanges.some((text) => marks.some((mark) => text.includes(`${mark}`)));
    const sight = truth.get((madeBy ?? (this.devices[0] as Device)).email) as Sight;
    const found = findByTitle(sight, thing);
    if (madeBy && found.length > 1) return [`"${name}" by ${madeBy.name} exists ${found.length} times`];
    const key = id || found[0];
    if (!thing.isDeleted && !sight[key ?? ''])
      return madeBy && isExcused(madeBy)
        ? []
        : [`"${name}" is gone${madeBy ? `, which ${madeBy.name} made` : ''}`];

    return Object.entries(wanted).flatMap(([field, { value, by }]) => {
      const actual = read(truth.get(by.email)?.[key ?? ''], field);
      const due = isThing(value) ? value.id : value;
      if (isDeepStrictEqual(actual ?? false, due ?? false) || isExcused(by)) return [];
      const wish = isThing(value) ? value.name : value;
      return `"${name}" has the ${field} ${actual}, but ${by.name} made it ${wish}`;
    });
  }
}

const isThing = (value: unknown): value is Thing =>
  typeof value === 'object' && value !== null && 'places' in value;

const findByTitle = (sight: Sight, { kind, name, wanted }: Thing) => {
  const title = wanted.title?.value ?? name;
  return Object.keys(sight).filter(
    (id) => sight[id]?.kind === (TYPES[kind] ?? kind) && sight[id]?.title === title,
  );
};

/** "tags:Red" is whether the tags have it. */
function read(shown: Shown | undefined, field: string) {
  const [name = '', entry] = field.split(':');
  return entry === undefined ? shown?.[name] : [shown?.[name]].flat().includes(entry);
}

/** What a device shows otherwise than a new sign-in does. */
function compare(name: string, seen: Sight, fresh: Sight): string[] {
  const titleOf = (id: unknown) => fresh[`${id}`]?.title ?? seen[`${id}`]?.title ?? id;
  const say = (value: unknown) => JSON.stringify(Array.isArray(value) ? value.map(titleOf) : value);
  return Object.keys({ ...seen, ...fresh }).flatMap((id) => {
    const [shown = {}, stored = {}] = [seen[id], fresh[id]];
    const what = `the ${stored.kind ?? shown.kind} "${titleOf(id)}"`;
    if (!seen[id] || !fresh[id]) return `${name} ${seen[id] ? 'still shows' : 'lacks'} ${what}`;
    return (
      Object.keys({ ...shown, ...stored })
        // A picture has its number only where its colour or its width is known.
        .filter((field) => stored.kind !== 'picture' || field !== 'title')
        .filter((field) => !isDeepStrictEqual(shown[field], stored[field]))
        .map(
          (field) =>
            `${name} shows as ${field} of ${what} ${say(shown[field])}, a new sign-in ${say(stored[field])}`,
        )
    );
  });
}
