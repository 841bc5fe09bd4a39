import { setImmediate as nextTurn, setTimeout as pause } from 'node:timers/promises';
import { format } from 'node:util';
import type * as Library from '@testing-library/react-native/pure';
import type { ComponentType } from 'react';
import type * as Socket from '@/platform/connection/socket';
import { plugInDisk } from '../../disk';
import { Network } from './network';
import type * as System from './system';
import { findStrayTexts, layOut } from './views';

/**
 * The app's clock stands still while the server is asked, and jumps when nothing else is left to wait for. So no
 * story waits out an animation, and none runs into a time limit of the app because the machine is slow.
 */
const STEP = 100;
const JUMPS = 100;
/** After the jumps the clock keeps the real pace for so many steps: a notice from the server may be on its way. */
const REAL_STEPS = 100;
/** React draws in one turn and runs its effects in the next, which may ask the server or draw again. */
const QUIET_TURNS = 3;

/** Routes carry callbacks and stored records on purpose, and the state of the navigation is never stored. */
const INTENDED = 'Non-serializable values were found in the navigation state';
const BUGS = /^(TypeError|ReferenceError|RangeError): (?!Network request failed|fetch failed)/;
const FOREIGN_FRAMES = /\n +at .*(node_modules|node:).*/g;

const readable = (word: unknown) => (word instanceof Error ? word.stack : word);

/** One run of the app, from its entry to the end of its process. `disk` is all that outlasts it. */
export class Run {
  readonly library: typeof Library;
  readonly system: typeof System;
  private readonly network = new Network();
  private readonly complaints = new Set<string>();
  private readonly roots = new Map<string, () => ComponentType>();

  constructor(
    readonly serverUrl: string,
    disk: Map<string, string>,
  ) {
    process.env.EXPO_PUBLIC_SERVER_URL = serverUrl;
    jest.resetModules();
    this.hearComplaints();
    this.plugIn(disk);
    this.system = require('./system');
    this.system.installSystem(this.network);
    this.library = require('@testing-library/react-native/pure');
    // Only now: the library, while it loads, would fake the timers again without these exceptions.
    jest.useFakeTimers({ doNotFake: ['nextTick', 'queueMicrotask', 'setImmediate', 'clearImmediate'] });
  }

  /** Runs the entry, as the first activity does. */
  async launch() {
    const { AppRegistry } = require('react-native');
    jest
      .spyOn(AppRegistry, 'registerComponent')
      .mockImplementation((name, root) => `${this.roots.set(name as string, root as () => ComponentType)}`);
    require('@/shell/index');
    await this.open('vorla');
  }

  /** Asks for a root by its name, as each activity does, and looks at it from now on. Those before it stay. */
  async open(name: string) {
    const { View } = require('react-native');
    const { createElement } = require('react');
    const root = this.roots.get(name) as () => ComponentType;
    this.library.render(
      createElement(View, null, createElement(root()), createElement(this.system.SystemDialog)),
    );
    await this.settle();
  }

  async end() {
    await this.library.cleanupAsync();
    this.network.close();
    await this.idle();
    jest.clearAllTimers();
    jest.useRealTimers();
    this.failOnComplaints();
  }

  /** Until every answer has come and is drawn. The clock does not move. */
  async settle() {
    const root = this.library.screen.UNSAFE_root;
    do await this.idle();
    while (layOut(root));
    for (const text of findStrayTexts(root)) this.complaints.add(`"${text}" is drawn outside a <Text>.`);
    this.failOnComplaints();
  }

  async pass(time: number) {
    for (let left = time; left > 0; left -= STEP) {
      jest.advanceTimersByTime(Math.min(left, STEP));
      await this.settle();
    }
  }

  /** Lets time pass until `check` no longer throws, and fails with its last error when it always does. */
  async until<Result>(check: () => Result | Promise<Result>): Promise<Result> {
    await this.settle();
    for (let step = 0; ; step += 1) {
      try {
        return await check();
      } catch (error) {
        if (step === JUMPS + REAL_STEPS) throw error;
      }
      if (step >= JUMPS) await pause(STEP);
      await this.pass(STEP);
    }
  }

  private async idle() {
    for (let quiet = 0; quiet < QUIET_TURNS; quiet = this.network.isBusy ? 0 : quiet + 1)
      await (this.network.isBusy ? pause(1) : nextTurn());
  }

  private failOnComplaints() {
    const complaints = [...this.complaints];
    this.complaints.clear();
    if (complaints.length) throw new Error(`The app complained:\n\n${complaints.join('\n\n')}`);
  }

  private hearComplaints() {
    const complain = (...words: unknown[]) => {
      if (words[0]?.toString().startsWith(INTENDED)) return;
      const owners = require('react').captureOwnerStack() ?? '';
      this.complaints.add(`${format(...words.map(readable))}${owners}`.replace(FOREIGN_FRAMES, ''));
    };
    console.error = complain;
    console.warn = complain;
    // The app catches what an epic or a request throws, and carries on without a word. A slip in the code is told.
    jest.doMock('@/core/store/debugLog', () => ({
      debugLog: (tag: string, error: unknown) =>
        error instanceof Error && BUGS.test(`${error}`) && complain(tag, error),
    }));
  }

  private plugIn(disk: Map<string, string>) {
    plugInDisk(disk);
    jest.doMock('@/platform/connection/socket', (): typeof Socket => {
      const socket = jest.requireActual<typeof Socket>('@/platform/connection/socket');
      return { ...socket, connect: this.network.watched(socket.connect) };
    });
  }
}
