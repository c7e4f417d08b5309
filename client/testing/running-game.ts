import { getBuildNumber } from '#core/environment/build-only';
import { EMITKEY } from '#core/events/emit-key';
import type { ResStruct } from '#core/res-config';
import { getUserData } from '#core/save/save';
import { SceneName } from '#core/scene-name';
import { GameModelDataManager } from '#core/switches/game-model-data-manager';
import { type Component, type ComponentClass, events, type Node, type Size, scenes } from '#engine';
import { onScreen, press, spot, textOf, unseen } from '#engine/onlooker';
import { answers, clock, headless, pass, rest, stage, touches, until, watchSockets } from '#engine/testing';
import { type FeatureFile, plugIn } from '#live/feature-file';
import { connect } from '#net/connect';
import { login } from '#net/login';
import { init } from '#net/server';
import { HOUR } from '#schema/times';
import { PopManagerNew, UiDialog } from '#ui/dialog';
import { timeOf } from '../../server/frame/days';
import type { GameServer, ServerOptions } from '../../server/server';
import type { Gift } from '../../server/services/gifts';
import { lastingServer } from '../../server/testing';
import { play } from '../main';

export interface GameOptions extends ServerOptions {
  /** The calendar's day on which the game begins, at ten: the first when left out. `clock` sets any other time. */
  day?: number;
  /** What the player owns from the start. */
  give?: readonly Gift[];
  /** Every feature of the server has given the player something. For scenes this is true when left out. */
  furnished?: boolean;
  /** Changes what the server knows, before the game has read any of it. */
  before?(server: GameServer, uid: string): unknown;
  /** False hides the hall, for tests that want an empty screen beneath dialogs and toasts. */
  hall?: boolean;
  /** Nobody has logged in: the game stays on its first screen. */
  stranger?: boolean;
  /** Features of the client that only this game has. */
  plugIns?: readonly FeatureFile[];
  /** What an earlier run left on the device. */
  saved?: ReadonlyMap<string, string>;
  /** In pixels; 750 × 1334 when left out. */
  screen?: Size;
}

export type RunningGame = Awaited<ReturnType<typeof startGame>>;

type DataOf<Data> = Record<never, never> extends Data ? [data?: Data] : [data: Data];

/** The crowd on the hall's meadow costs more than the rest of the hall, so only its own tests and scenes have it. */
export const isOfHall = (file: string): boolean => /\/(hall|area)\//.test(file);

/** Starts a server and the game as hosts do, without a screen. The server's time passes with the game's frames. */
export async function startGame(options: GameOptions = {}) {
  const { day = 1, hall = true, stranger = false, saved = new Map(), screen, plugIns = [] } = options;
  const time = options.clock?.time ?? timeOf(day + 10 / 24);
  const server = await lastingServer({ ...options, clock: { time, stopped: true } });
  const machine = Object.assign(headless(), { origin: server.address, time, now: (): number => machine.time });
  Object.assign(machine.size, screen);
  for (const [key, text] of saved) machine.storage.set(key, text);
  clock.on('beforeUpdate', (seconds) => {
    server.clock.advance(machine.date() - Math.round(machine.time - seconds * 1000));
  });
  watchSockets(() => server.gateway.traffic());
  const uid = stranger ? '' : await logIn(server, options);
  const toasts: string[] = [];
  events.on(EMITKEY.SHOWMAINTIPS, (text) => void toasts.push(text));

  const dialogs = (): Node | null => scenes.root?.find('popManager') ?? null;
  const arrive = async (): Promise<void> => {
    const isHere = () => scenes.current === SceneName.game && scenes.root!.find('main-layer/main-layer') !== null;
    await until(isHere, 30, () => unseen('main-layer/hall'));
    await answers();
    scenes.root!.find('main-layer')!.active = hall;
  };

  const game = {
    server,
    machine,
    /** The player's id on the server. */
    uid,
    /** What the player was told in this test. */
    toasts,

    /** Opens a dialog as the game does, and lets it get its answers and pop up. */
    async open<Data extends object>(res: ResStruct<Data>, ...[data]: DataOf<NoInfer<Data>>): Promise<void> {
      let isLost = false;
      const onLost = () => {
        isLost = true;
      };
      const holder = PopManagerNew.instance.open(res, { showPopData: data, onLost });
      await until(() => !holder.isValid || holder.getBelow(UiDialog) !== null);
      if (isLost) throw new Error(`${res.path} doesn't open`);
      await pass(0.5);
    },

    /** The topmost component of a class that runs; throws when there is none. */
    shown: <T extends Component>(type: ComponentClass<T>): T =>
      stage.root.getAllBelow(type).findLast(({ isRunning }) => isRunning) ?? missing(type.name),

    /** Whether a text, or a node with this name or end of its path, is on the screen now. */
    isSeen: (wanted: string): boolean => spot(wanted) !== undefined,

    /** All texts on the screen, or in a part of it. */
    texts: (node?: Node): string[] => onScreen(node).map(textOf).filter(Boolean),

    /** Lets time pass until a text or node is on the screen. */
    sees: (wanted: string): Promise<Node> =>
      until(
        () => spot(wanted) ?? false,
        30,
        () => unseen(wanted),
      ),

    /** Taps on a text or node as soon as it can be touched, and waits for the answers to that. */
    async taps(wanted: string | Node): Promise<void> {
      if (typeof wanted === 'string') await game.sees(wanted);
      touches.lift(1, await until(() => press(wanted)));
      await answers();
    },

    /** Puts a finger on a text or node and moves it that far, y up, within a sixth of a second. */
    async drags(wanted: string | Node, x: number, y: number): Promise<void> {
      const start = await until(() => press(wanted));
      const at = (part: number) => ({ x: start.x + x * part, y: start.y + y * part });
      for (let frame = 1; frame <= 10; frame++) {
        await pass(1 / 60);
        touches.move(1, at(frame / 10));
      }
      touches.lift(1, at(1));
    },

    /** Taps on a text field, writes in place of what it had, and leaves it. */
    async types(field: string | Node, text: string): Promise<void> {
      await game.taps(field);
      const { events, end } = machine.typing ?? missing('a keyboard');
      events.change(text);
      end();
      await answers();
    },

    /** Lets time pass until nothing moves that will end: in the dialogs if there are any, or else anywhere. */
    rests: (): Promise<void> => rest((PopManagerNew.instance.hasAnyPop() && dialogs()) || stage.root),

    /** Lets hours pass at once, on the device and on the server. */
    async sleeps(hours: number): Promise<void> {
      machine.time += hours * HOUR;
      server.clock.set({ time: server.clock.now + hours * HOUR, stopped: true });
      await pass(1 / 60);
    },

    /** Taps on several texts or nodes, slower than any button's pause, and lets the last dialog pop up. */
    async does(...steps: string[]): Promise<void> {
      for (const step of steps) {
        await game.sees(step);
        await pass(2.1);
        await game.taps(step);
      }
      await pass(0.6);
    },

    /** Turns switches on the server, and lets the game ask for them a minute later. */
    async switches(values: Record<string, boolean | string>): Promise<void> {
      server.switches.force(values);
      await game.sleeps(1 / 60);
      await GameModelDataManager.instance.getServerGameModel(true);
    },

    /** Clears the screen of all that a test left there, and lets the player enter the hall a minute later. */
    async backToHall(): Promise<void> {
      await answers();
      server.failures.set(options.failures ?? {});
      stage.root.destroyChildren();
      // The hall asks the server nothing that it has asked moments ago.
      await game.sleeps(1 / 60);
      await scenes.load(SceneName.game);
      await arrive();
      toasts.length = 0;
    },
  };

  for (const feature of plugIns) plugIn(feature);
  await play(machine);
  if (!stranger) await arrive();
  return game;
}

/** Logs the player in before the game starts. Players with a session come into the hall without any question. */
async function logIn(server: GameServer, { furnished, give = [], before }: GameOptions): Promise<string> {
  connect();
  await init(getBuildNumber());
  await login();
  await answers();
  const { userID } = getUserData();
  if (furnished) server.furnish(userID);
  server.wallet.grant(userID, give);
  await before?.(server, userID);
  return userID;
}

function missing(what: string): never {
  throw new Error(unseen(what));
}
