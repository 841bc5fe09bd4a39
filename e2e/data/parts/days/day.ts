import { setTimeout as pause } from 'node:timers/promises';
import { isLocalId } from '@/core/localIds';
import type { HomeServer } from '../../../homeServer';
import type { Fate } from '../line';
import { chance, pick } from './chance';
import { differences, faultsOf, findByTitle } from './check';
import { DEEDS } from './deeds';
import { Device } from './device';
import { onPage, type Sight } from './sight';
import { makeHousehold } from './stock';
import { type Deed, homeOf, isThing, type Kind, type Thing } from './things';

const STEPS = 30;
/** In milliseconds: between two steps, and for a request or an answer on its way. */
const [LONGEST_PAUSE, LONGEST_WAY] = [60, 300];
/** Of the requests, and of the answers. */
const LOST_SHARE = 0.04;
/** People who live together meet at the same things. The share of steps at the thing of the step before, and near it. */
const NEARNESS = [0.4, 0.7, 1];
/** How likely it is, at each step, that a device loses its network, or finds it again. */
const [LOSING_NETWORK, FINDING_NETWORK] = [0.08, 0.5];
/** Every so many days the server stands behind a proxy, and it is the server that goes. */
const DAYS_WITH_PROXY = 3;
/** In milliseconds. After this what is in view must be true. A renamed folder keeps its place for two seconds. */
const PATIENCE = 4000;

/** What a line does to each request. It is chosen by the request's place among those of its kind, not by the clock. */
function badLine(...seed: (string | number)[]) {
  const times = new Map<string, number>();
  return (operation: string): Fate => {
    const nth = (times.get(operation) ?? 0) + 1;
    times.set(operation, nth);
    const random = chance(...seed, operation, nth);
    const [there, back, luck] = [random() ** 3 * LONGEST_WAY, random() ** 3 * LONGEST_WAY, random()];
    const lost = luck < LOST_SHARE ? 'request' : luck < 2 * LOST_SHARE ? 'answer' : undefined;
    return { there, back, lost };
  };
}

/** One day of a household, told by its seed: two people on three devices do what comes up, over a bad line. */
export class Day {
  private readonly steps: string[] = [];
  private readonly complaints: string[] = [];
  private things: Thing[] = [];
  private last?: Thing;
  /** What each device saves when the screen in view is left. */
  private readonly unsaved = new Map<Device, () => unknown>();
  private devices: Device[] = [];

  constructor(
    private readonly server: HomeServer,
    private readonly seed: number,
  ) {}

  /** What is not as it must be in the end, after the steps that led there. Empty when all is well. */
  async run(): Promise<string> {
    const { anna, bo, things } = await makeHousehold(this.server, this.seed);
    this.things = things;
    this.devices = await this.signIn([
      ["Anna's phone", anna.email],
      ["Anna's laptop", anna.email],
      ["Bo's phone", bo.email],
    ]);
    await this.goOn();
    await this.end();
    const { steps, complaints } = this;
    return complaints.length ? [...steps, '', ...complaints].join('\n') : '';
  }

  private get homes() {
    return this.things.filter(({ kind }) => kind === 'home').map(({ id }) => id);
  }

  /** New devices, on which everything has been looked at once. */
  private async signIn(devices: [name: string, email: string][]) {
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

  private async goOn() {
    for (const { line, name } of this.devices) line.fateOf = badLine(this.seed, name);
    const [cut, gone] =
      this.seed % DAYS_WITH_PROXY ? (['down', 'the network'] as const) : (['away', 'the server'] as const);
    for (let step = 1; step <= STEPS; step += 1) {
      const random = chance(this.seed, step);
      const device = pick(random, this.devices) as Device;
      const isCut = device.line.cut === cut;
      if (random() < (isCut ? FINDING_NETWORK : LOSING_NETWORK)) {
        if (isCut) device.line.restore();
        else device.line.breakOff(cut);
        this.steps.push(`${step}. ${device.name} ${isCut ? 'finds' : 'loses'} ${gone}`);
      } else this.act(step, device, random);
      await pause(random() * LONGEST_PAUSE);
      this.noteLosses();
    }
  }

  /** Adds what got lost since the last step. */
  private noteLosses() {
    for (const { name, line, lostChanges } of this.devices) {
      const lost = line.losses.splice(0);
      lostChanges.push(...lost.map(({ text }) => text).filter((text) => text.includes('"mutation')));
      const what = lost.map(({ operation, part }) => `the ${part} of ${operation}`);
      if (lost.length) this.steps.push(`   (${name} loses ${what.join(', ')})`);
    }
  }

  /** Something that this device may do, and to what. Of each field of each thing, one device alone is the writer. */
  private choose(device: Device, random: () => number) {
    const isWriter = ({ field }: Deed, { name }: Thing) =>
      !field || pick(chance(this.seed, name, field), this.devices) === device;
    const { last } = this;
    const possibleWith = (all: Thing[]) =>
      DEEDS.map((deed) => ({
        deed,
        things: all.filter(
          (thing) => !thing.isDeleted && deed.to.includes(thing.kind) && isWriter(deed, thing),
        ),
      })).filter(({ things }) => things.length);
    const rings = [
      this.things.filter((thing) => thing === last),
      this.things.filter(({ places }) => places.at(-1) === last?.places.at(-1)),
      this.things,
    ];
    const distance = random();
    const ring = NEARNESS.findIndex((share) => distance < share);
    const possible =
      rings
        .slice(ring)
        .map(possibleWith)
        .find(({ length }) => length) ?? [];

    let luck = random() * possible.reduce((sum, { deed: { weight = 1 } }) => sum + weight, 0);
    const chosen = possible.find(({ deed: { weight = 1 } }) => {
      luck -= weight;
      return luck < 0;
    });
    return { deed: chosen?.deed as Deed, thing: pick(random, chosen?.things ?? []) as Thing };
  }

  private act(step: number, device: Device, random: () => number) {
    const { deed, thing } = this.choose(device, random);
    this.last = thing;
    const home = homeOf(thing);
    const isElsewhere = (one: Thing) =>
      one !== thing.places.at(-1) && !one.isDeleted && (one.kind === 'home' || homeOf(one) === home);
    const other = (kind: Kind) =>
      pick(
        random,
        this.things.filter((one) => one.kind === kind && isElsewhere(one)),
      );
    const word = `${deed.makes ?? thing.name} ${step}`;
    const value = deed.writes ? `w${step}` : deed.value ? deed.value(word, thing, other) : word;

    this.leaveScreen(device);
    if (home.id !== device.homeId) device.goesTo(home.id);
    const [id, wanted] = [this.idOn(device, thing), isThing(value) ? this.idOn(device, value) : value];
    const done = id !== undefined && wanted !== undefined && deed.act(device, id, wanted as never);
    const result = deed.field || deed.writes || deed.makes ? `: ${isThing(value) ? value.name : value}` : '';
    const failure = done === false ? ' (cannot be done there)' : '';
    this.steps.push(
      `${step}. ${device.name} ${deed.name} "${thing.name}"${deed.deletes ? '' : result}${failure}`,
    );
    if (done === false) return;
    if (typeof done === 'function') this.unsaved.set(device, done as () => unknown);
    else this.watch(done);
    this.note(deed, thing, value, word, device);
  }

  private leaveScreen(device: Device) {
    this.watch(this.unsaved.get(device)?.());
    this.unsaved.delete(device);
  }

  /** Nothing that a screen calls may fail without having told the person. */
  private watch(done: unknown) {
    if (done instanceof Promise)
      done.catch((error) => this.complaints.push(`A step has failed: ${error.stack}`));
  }

  /** What must hold from now on. */
  private note(deed: Deed, thing: Thing, value: unknown, word: string, by: Device) {
    if (deed.makes)
      this.things.push({
        ...{ id: '', kind: deed.makes, name: word, places: [thing] },
        ...{ wanted: {}, written: [], madeBy: by },
      });
    else if (deed.writes) thing.written.push({ field: deed.writes, word: `${value}`, by });
    else if (deed.deletes) {
      thing.isDeleted = true;
      thing.wanted = { kind: { value: undefined, by } };
      this.forgetAllIn(thing);
    } else if (deed.field) {
      thing.wanted[deed.field] = { value, by };
      if (!isThing(value)) return;
      thing.places.push(value);
      // Tags that are no folders of the other home stay behind.
      if (value.kind === 'home') for (const tag of ['tags:Red', 'tags:Blue']) delete thing.wanted[tag];
    }
  }

  /** What has lain in something that is deleted may go with it, or have left it in time. */
  private forgetAllIn(place: Thing) {
    const inside = this.things.filter(({ places }) => places.includes(place));
    this.things = this.things.filter((thing) => !inside.includes(thing));
    for (const thing of inside) this.forgetAllIn(thing);
  }

  /** How a device knows the thing, if it shows it: by the server's id, as soon as it has one. */
  private idOn({ sight }: Device, thing: Thing): string | undefined {
    if (thing.id) return sight[thing.id] || thing.kind === 'home' ? thing.id : undefined;
    const [id] = findByTitle(sight, thing);
    if (id && !isLocalId(id)) thing.id = id;
    return id;
  }

  /** Everything arrives. Then what is in view must be true, and all the rest when somebody comes back to it. */
  private async end() {
    const { devices } = this;
    for (const device of devices) this.leaveScreen(device);
    await Promise.all(devices.map((device) => device.recovers()));
    this.noteLosses();
    const newcomers = await this.signIn(
      [...new Set(devices.map(({ email }) => email))].map((email) => ['A new sign-in', email]),
    );
    const fresh = new Map<string, Sight>();
    for (const home of this.homes)
      for (const device of newcomers) {
        device.screens.showHome(home);
        fresh.set(`${device.email} ${home}`, device.sight);
      }
    const truth = ({ email }: Device, home: string) => fresh.get(`${email} ${home}`) ?? {};

    await this.compare((device) => {
      const [seen, stored] = [device.sight, truth(device, device.homeId)].map((sight) =>
        onPage(device.page, sight as Sight),
      );
      return differences(`In view, ${device.name}`, seen as Sight, stored as Sight);
    });
    for (const home of this.homes) {
      await Promise.all(devices.map((device) => device.looksAround(home)));
      await this.compare((device) => differences(device.name, device.sight, truth(device, home)));
    }
    await Promise.all([...newcomers, ...devices].map((device) => device.stop()));

    const all = (device: Device) =>
      Object.assign({}, ...this.homes.map((home) => truth(device, home))) as Sight;
    const anybody = devices[0] as Device;
    for (const thing of this.things) this.complaints.push(...faultsOf(thing, anybody, all));
  }

  private async compare(find: (device: Device) => string[]) {
    const findAll = () => this.devices.flatMap(find);
    for (const end = Date.now() + PATIENCE; findAll().length && Date.now() < end; ) await pause(50);
    this.complaints.push(...findAll());
  }
}
