import { readFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import { setImmediate as nextTurn } from 'node:timers/promises';
import { createCanvas, GlobalFonts } from '@napi-rs/canvas';
import { DOMAdapter } from 'pixi.js';
import { WebSocket as NodeWebSocket } from 'ws';
import { decode } from './headless-pictures';
import type {
  Canvas,
  Clip,
  Covered,
  Film,
  FilmEvents,
  Host,
  Machine,
  MachineEvents,
  Pixels,
  Socket,
  SocketEvents,
  Speaker,
  TextField,
  Typing,
  TypingEvents,
  Voice,
  VoiceOptions,
} from './machine';
import { isWebAddress, type NetworkType, networkTypeOf } from './machine';
import { requestByFetch } from './web-request';
import { wrapWebSocket } from './web-socket';

/** The whole fonts that `content/` cuts the game's letters from: tests measure them without a build. */
const LETTERS = {
  game: '@fontsource/zcool-kuaile/files/zcool-kuaile-chinese-simplified-400-normal.woff2',
  latin: '@fontsource/nunito/files/nunito-latin-800-normal.woff2',
};

const makeCanvas = (width = 1, height = 1) => createCanvas(width, height) as unknown as Canvas;

/** A sound that nobody hears. */
class HeadlessVoice implements Voice {
  paused = false;

  constructor(
    readonly address: string,
    readonly options: VoiceOptions,
    private readonly all: Set<HeadlessVoice>,
  ) {
    all.add(this);
  }

  setVolume(volume: number): void {
    this.options.volume = volume;
  }

  pause(): void {
    this.paused = true;
  }

  resume(): void {
    this.paused = false;
  }

  stop(): void {
    this.all.delete(this);
  }
}

/** Plays nothing, but knows what would be heard. */
class HeadlessSpeaker implements Speaker {
  paused = false;
  readonly voices = new Set<HeadlessVoice>();

  async load(address: string): Promise<Clip> {
    return { address };
  }

  play({ address }: Clip, options: VoiceOptions): Voice {
    return new HeadlessVoice(address, { ...options }, this.voices);
  }

  pause(): void {
    this.paused = true;
  }

  resume(): void {
    this.paused = false;
  }

  /** Lets everything that isn't a loop come to its end. */
  finish(): void {
    for (const voice of [...this.voices]) {
      if (voice.options.loop) continue;
      voice.stop();
      voice.options.onEnd();
    }
  }
}

/** Node.js without a screen: texts are measured and pictures are drawn in memory, and time passes by hand. */
export class HeadlessMachine implements Machine {
  readonly canvas = null;
  readonly size = { width: 750, height: 1334 };
  readonly pixelRatio = 1;
  covered: Covered = { top: 0, bottom: 0, menu: null };
  readonly createCanvas = makeCanvas;
  readonly request = requestByFetch;
  private readonly texts = new Map<string, string>();
  readonly storage = {
    get: (key: string) => this.texts.get(key) ?? null,
    set: (key: string, text: string) => void this.texts.set(key, text),
    remove: (key: string) => void this.texts.delete(key),
    keys: () => [...this.texts.keys()],
  };
  readonly speaker = new HeadlessSpeaker();
  host: Host = 'browser';
  origin = '';
  language = 'zh-CN';
  isWindows = false;
  /** What the device's clock shows. It goes on with the frames. */
  time = Date.now();
  /** What the device calls its connection. */
  network = 'wifi';
  copied = '';
  /** Tests call these in place of a player's fingers and keys. */
  events!: MachineEvents;
  /** The text field that is open, with the events by which a test writes in it. */
  typing: { field: TextField; events: TypingEvents; end(): void } | null = null;

  constructor() {
    for (const [family, file] of Object.entries(LETTERS)) {
      if (!GlobalFonts.has(family)) GlobalFonts.registerFromPath(createRequire(import.meta.url).resolve(file), family);
    }
    const unavailable = () => {
      throw new Error('There is no such thing without a browser');
    };
    DOMAdapter.set({
      createCanvas: makeCanvas as never,
      createImage: unavailable,
      getCanvasRenderingContext2D: () => makeCanvas().getContext('2d')!.constructor as never,
      getWebGLRenderingContext: unavailable,
      getNavigator: () => ({ userAgent: 'node', gpu: null }),
      getBaseUrl: () => '',
      getFontFaceSet: () => null,
      fetch,
      parseXML: unavailable,
    });
  }

  date(): number {
    return Math.round(this.time);
  }

  now(): number {
    return 0;
  }

  nextFrame(): void {}

  async networkType(): Promise<NetworkType> {
    return networkTypeOf(this.network);
  }

  /** An address without a host is a file below `build/`. */
  async read(address: string): Promise<Uint8Array> {
    if (!/^https?:/.test(address)) {
      // A hall reads hundreds of files. Synchronously that is fastest, and they always arrive in the same order.
      await nextTurn();
      return readFileSync(new URL(`../../build/${address}`, import.meta.url));
    }
    const reply = await fetch(address);
    if (!reply.ok) throw new Error(`${address} answered ${reply.status}`);
    return new Uint8Array(await reply.arrayBuffer());
  }

  openSocket(address: string, events: SocketEvents): Socket {
    return wrapWebSocket(new NodeWebSocket(address) as unknown as WebSocket, events);
  }

  async decodePicture(bytes: Uint8Array): Promise<Pixels> {
    return (await decode(bytes)) as unknown as Pixels;
  }

  async loadPicture(address: string): Promise<Pixels> {
    return this.decodePicture(await this.read(address));
  }

  async loadFont(family: string): Promise<string> {
    return family;
  }

  type(field: TextField, events: TypingEvents): Typing {
    const end = (): void => {
      if (!this.typing) return;
      this.typing = null;
      events.end();
    };
    this.typing = { field, events, end };
    return { move: (place) => Object.assign(field, place), write: (text) => Object.assign(field, { text }), end };
  }

  /** The videos that would be seen. */
  readonly films = new Set<{ address: string; events: FilmEvents; plays: number }>();

  async openFilm(address: string, events: FilmEvents): Promise<Film> {
    const shown = { address, events, plays: 0 };
    this.films.add(shown);
    return { move() {}, play: () => void shown.plays++, remove: () => void this.films.delete(shown) };
  }

  async copy(text: string): Promise<boolean> {
    this.copied = text;
    return true;
  }

  /** The pages that a browser would have shown. */
  readonly opened: string[] = [];

  openAddress(address: string): void {
    if (isWebAddress(address)) this.opened.push(address);
  }

  async loadPackage(): Promise<void> {}

  /** How often the game has asked for a restart. */
  restarts = 0;

  restart(): void {
    this.restarts++;
  }

  quit(): void {
    this.restart();
  }

  listen(events: MachineEvents): void {
    this.events = events;
  }
}
