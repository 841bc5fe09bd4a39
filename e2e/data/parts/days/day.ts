import { setTimeout as pause } from 'node:timers/promises';
import { isDeepStrictEqual } from 'node:util';
import type { HomeServer } from '../../../homeServer';
import { addMember, makeFolder, makeHome, makeItem, makePerson, makeTask, makeTaskList } from '../../../seed';
import type { Fate } from '../line';
import { chance, pick } from './chance';
import { DEEDS, type Thing } from './deeds';
import { Device } from './device';
import type { Sight } from './sight';

const STEPS = 30;
const LONGEST_PAUSE = 60;
const LONGEST_WAY = 80;

/** One day of a household, told by its seed. */
export class Day {
  private readonly steps: string[] = [];
  private readonly things: Thing[] = [];
  private devices: Device[] = [];
  private home = '';
  private readonly complaints: string[] = [];

  constructor(
    private readonly server: HomeServer,
    private readonly seed: number,
  ) {}

  /** What is not as it must be, with the steps that led there; nothing when all is well. */
  async run(): Promise<string> {
    await this.begin();
    await this.goOn();
    await this.end();
    await Promise.all(this.devices.map((device) => device.stop()));
    const { seed, steps, complaints } = this;
    return complaints.length ? [`Seed ${seed}`, ...steps, ...complaints].join('\n') : '';
  }

  private async begin() {
    const { server, seed, things } = this;
    const [anna, bo] = [await makePerson(server, `anna${seed}`), await makePerson(server, `bo${seed}`)];
    this.home = await makeHome(server, anna, 'Villa');
    await addMember(server, anna, this.home, bo);
    const add = (kind: Thing['kind'], name: string, id: string) => {
      things.push({ id, kind, name, wanted: {} });
      return id;
    };
    add('home', 'Villa', this.home);
    for (const name of ['Cellar', 'Attic']) {
      const card = add('folder', name, await makeFolder(server, anna, this.home, name));
      for (const [kind, type] of [
        ['note', 'note'],
        ['product', 'brand'],
      ] as const) {
        const title = `${name} ${kind}`;
        const payload = {
          title,
          ...(kind === 'note' ? { content: 'First' } : { brand: 'Bosch', model: 'X1' }),
        };
        add(kind, title, await makeItem(server, anna, { home: this.home, card, type, payload }));
      }
    }
    const list = add('list', 'Garden', await makeTaskList(server, anna, this.home, { title: 'Garden' }));
    for (const title of ['Mow', 'Rake', 'Dig'])
      add('task', title, await makeTask(server, anna, this.home, { title, crow_list_id: list }));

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
    const begin = async (device: Device) => {
      await device.signIn();
      await device.opensApp(this.home);
      await device.looksAround();
    };
    await Promise.all(started.map(begin));
    return started;
  }

  private async goOn() {
    const { seed, devices, things } = this;
    for (const { line, name } of devices) {
      const times = new Map<string, number>();
      line.fateOf = (operation): Fate => {
        const nth = (times.get(operation) ?? 0) + 1;
        times.set(operation, nth);
        const random = chance(seed, name, operation, nth);
        const [there, back, luck] = [random() ** 3 * LONGEST_WAY, random() ** 3 * LONGEST_WAY, random()];
        return { there, back, lost: luck < 0.04 ? 'request' : luck < 0.08 ? 'answer' : undefined };
      };
    }
    for (let step = 1; step <= STEPS; step += 1) {
      const random = chance(seed, step);
      const [device] = [pick(random, devices) as Device];
      const { line } = device;
      if (random() < 0.08 || (line.cut && random() < 0.5)) {
        if (line.cut) line.restore();
        else line.breakOff();
        this.steps.push(`${step}. ${device.name} ${line.cut ? 'loses' : 'finds'} the network`);
      } else {
        const chosen = pick(
          random,
          DEEDS.flatMap((deed, place) =>
            things
              .filter(
                ({ kind }, nth) => kind === deed.to && devices[(place + nth) % devices.length] === device,
              )
              .map((thing) => ({ deed, thing })),
          ),
        );
        if (chosen) this.act(step, device, chosen.deed, chosen.thing);
      }
      await pause(random() * LONGEST_PAUSE);
    }
  }

  private act(step: number, device: Device, deed: (typeof DEEDS)[number], thing: Thing) {
    const value = deed.value ? deed.value(`${step}`, thing) : `${thing.name} ${step}`;
    const done = deed.act(device, thing, value as never);
    if (done !== false) thing.wanted[deed.field] = { value, by: device };
    const how = done === false ? ' (which it does not show)' : '';
    this.steps.push(`${step}. ${device.name} ${deed.name} "${thing.name}": ${value}${how}`);
    if (done instanceof Promise)
      done.catch((error) => this.complaints.push(`Step ${step} failed: ${error.stack}`));
  }

  private async end() {
    const { devices, things, complaints } = this;
    await Promise.all(devices.map((device) => device.recovers()));
    await Promise.all(devices.map((device) => device.idle()));
    await Promise.all(devices.map((device) => device.looksAround()));
    const newcomers = await this.signedIn(
      [...new Set(devices.map(({ email }) => email))].map((email) => ['New sign-in', email]),
    );
    const fresh = new Map(newcomers.map((device) => [device.email, device.sight]));
    for (const { name, email, sight } of devices) this.compare(name, sight, fresh.get(email) as Sight);
    await Promise.all(newcomers.map((device) => device.stop()));

    const truth = fresh.get(devices[0]?.email ?? '') as Sight;
    for (const { id, name, wanted } of things)
      for (const [field, { value, by }] of Object.entries(wanted)) {
        const actual = truth[id]?.[field];
        const isExcused = by.line.lostChanges.some((text) => text.includes(id));
        if (!isExcused && !isDeepStrictEqual(actual, value))
          complaints.push(`"${name}" has lost its ${field}: ${value} by ${by.name}, but it says ${actual}`);
      }
  }

  private compare(name: string, seen: Sight, fresh: Sight) {
    for (const id of new Set([...Object.keys(seen), ...Object.keys(fresh)])) {
      const [shown, stored] = [seen[id] ?? {}, fresh[id] ?? {}];
      for (const field of new Set([...Object.keys(shown), ...Object.keys(stored)]))
        if (!isDeepStrictEqual(shown[field], stored[field]))
          this.complaints.push(
            `${name} shows the ${field} of ${stored.title ?? shown.title} (${stored.kind ?? 'gone'} ${id}) as ${JSON.stringify(shown[field])}, a new sign-in ${JSON.stringify(stored[field])}`,
          );
    }
  }
}
