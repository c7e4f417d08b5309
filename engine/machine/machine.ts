import type { Box, Point, Size } from '../geometry';
import type { Shell } from './shell';

/** A canvas to draw on with the 2D interface, or to hand to PixiJS. */
export type Canvas = HTMLCanvasElement;

/** The pixels of a decoded picture, as PixiJS takes them. */
export type Pixels = ImageBitmap | HTMLImageElement | Canvas;

/** One finger, pen or mouse button, in CSS pixels from the upper left corner of the canvas. */
export interface Pointer extends Point {
  id: number;
}

/** A key of a keyboard. */
export interface Key {
  /** A letter or digit has the code of its upper-case sign. */
  keyCode: number;
}

/** What the machine tells the engine. */
export interface MachineEvents {
  press(pointer: Pointer): void;
  drag(pointer: Pointer): void;
  lift(pointer: Pointer): void;
  /** The system took the pointer away, for example for a call. */
  lose(pointer: Pointer): void;
  /** The wheel turned over a place; positive is away from the reader. */
  wheel(pointer: Pointer, delta: number): void;
  /** A mouse is over a place. The answer says whether a tap would do something there. */
  hover(pointer: Pointer): boolean;
  /** Only machines with a keyboard tell these, and not of what is written in a text field. */
  keyDown(key: Key): void;
  keyUp(key: Key): void;
  resize(): void;
  /** A host may say how the player came back. */
  show(options?: object): void;
  hide(): void;
}

/** What the game runs in. Several apps run the mini-games of `wechat`. */
export type Host = 'browser' | 'android' | 'ios' | 'wechat' | 'douyin' | 'oppo' | 'vivo' | 'huawei' | 'alipay';

/** How the device reaches the net. */
export enum NetworkType {
  NONE = 0,
  /** By wire or Wi-Fi, or in a way that it doesn't name. */
  LAN = 1,
  /** By mobile data. */
  WWAN = 2,
}

/** Hosts and browsers have many names for the three. */
export function networkTypeOf(name = ''): NetworkType {
  if (/^(none|notreachable)$/i.test(name)) return NetworkType.NONE;
  return /^(\dg|wwan|cellular)$/i.test(name) ? NetworkType.WWAN : NetworkType.LAN;
}

/** What lies over the canvas, in CSS pixels. */
export interface Covered {
  /** How far the notch reaches down, and the system's bar up. */
  top: number;
  bottom: number;
  /** The host's own menu, from the upper left corner. */
  menu: Box | null;
}

/** Texts that outlive the run. */
export interface TextStore {
  get(key: string): string | null;
  /** Throws when the device refuses to keep the text. */
  set(key: string, text: string): void;
  remove(key: string): void;
  keys(): string[];
}

/** A sound file that a speaker has made ready. */
export interface Clip {
  readonly address: string;
}

/** One sound while it plays. */
export interface Voice {
  setVolume(volume: number): void;
  pause(): void;
  resume(): void;
  stop(): void;
}

export interface VoiceOptions {
  /** 0 to 1. */
  volume: number;
  loop: boolean;
  /** Seconds of one round of a loop. The file may go on for longer, so that its end can't be heard as a gap. */
  round?: number;
  /** Called when the sound is over, but not when it was stopped. */
  onEnd(): void;
}

/**
 * What sounds come out of. Where players must touch the page before it may sound, loops wait for that touch and
 * everything else passes in silence.
 */
export interface Speaker {
  load(address: string): Promise<Clip>;
  /** Throws when the machine can't play. */
  play(clip: Clip, options: VoiceOptions): Voice;
  /** Stops the time of all voices until `resume`. */
  pause(): void;
  resume(): void;
}

/** Where a text field lies, and how large its letters are there. */
export interface FieldPlace {
  /** In CSS pixels from the upper left corner of the canvas, as is its own corner. */
  box: Box;
  /** As CSS writes it, with the height of a line. */
  font: string;
}

/** What the player writes in, while it lies over the canvas. */
export interface TextField extends FieldPlace {
  text: string;
  colour: string;
  align: 'left' | 'center' | 'right';
  maxLength: number;
  multiline: boolean;
}

export interface TypingEvents {
  change(text: string): void;
  /** The player pressed the key that ends a line or a message. */
  enter(): void;
  end(): void;
}

/** A text field that is open. */
export interface Typing {
  /** The machine shows it elsewhere than over its box: at the keyboard. */
  readonly isApart?: boolean;
  /** The screen has another size now. */
  move(place: FieldPlace): void;
  write(text: string): void;
  end(): void;
}

/** A silent video that the machine draws above the canvas. */
export interface Film {
  /** In the screen's pixels, from its upper left corner. */
  move(box: Box): void;
  play(): void;
  remove(): void;
}

export interface FilmEvents {
  end(): void;
  error(): void;
}

/** An HTTP request. */
export interface Question {
  method: string;
  /** With its query. */
  address: string;
  headers?: Record<string, string>;
  /** Fields go as a form of several parts, which only a page can send. */
  body?: string | Record<string, unknown>;
  /** The answer is wanted as an `ArrayBuffer`; else as text. */
  wantsBytes?: boolean;
}

/** A request that is under way. */
export interface Asking {
  /** Whatever the server says, a 404 too. Rejects when it says nothing. */
  answer: Promise<{ status: number; body: string | ArrayBuffer }>;
  abort(): void;
}

/** Why a socket was closed. */
export interface Closing {
  code: number;
  reason: string;
}

/** What a socket tells. One that doesn't open tells its `error` and then its `close`. */
export interface SocketEvents {
  open(): void;
  message(bytes: Uint8Array): void;
  error(error: unknown): void;
  close(closing: Closing): void;
}

/** A WebSocket that carries bytes. */
export interface Socket {
  send(bytes: Uint8Array): void;
  /** Also gives up one that hasn't opened yet. */
  close(closing: Closing): void;
}

/**
 * Everything that engine and game ask of the machine they run on. A browser has it in one form, Node in another, and
 * a mini-game host, which has no document, in a third: nothing else in the house may call the machine directly.
 */
export interface Machine {
  /** The canvas that the player sees; none where nothing is shown. */
  readonly canvas: Canvas | null;
  /** The visible area in CSS pixels. */
  readonly size: Size;
  readonly pixelRatio: number;
  readonly covered: Covered;
  readonly storage: TextStore;
  readonly speaker: Speaker;
  readonly host: Host;
  /** Only our own app has one. */
  readonly shell?: Shell;
  /** The server that the page came from, or that the package was built for, without a slash at the end. */
  readonly origin: string;
  /** The player's language, such as `zh-CN`. */
  readonly language: string;
  /** Only a browser says so. Hosts name their system themselves. */
  readonly isWindows?: boolean;

  /** What the device's clock shows, in milliseconds since 1970. Players set it as they like. */
  date(): number;
  /** Milliseconds since some moment; never goes back. */
  now(): number;
  /** Calls once before the next picture is due. */
  nextFrame(call: () => void): void;
  listen(events: MachineEvents): void;
  createCanvas(width: number, height: number): Canvas;
  /** The bytes behind an address: of a file of the game, or of any other with `http` in front. Rejects without any. */
  read(address: string): Promise<Uint8Array>;
  request(question: Question): Asking;
  networkType(): Promise<NetworkType>;
  /** Throws when there can be no socket to that address. */
  openSocket(address: string, events: SocketEvents): Socket;
  decodePicture(bytes: Uint8Array): Promise<Pixels>;
  /** The picture behind an address, as `read` takes it. Hosts fetch pictures from more places than bytes. */
  loadPicture(address: string): Promise<Pixels>;
  /** Makes the letters of a font file known to every canvas. Gives their family, which a host chooses itself. */
  loadFont(family: string, address: string): Promise<string>;
  /** Lets the player write, until a touch elsewhere or `end`. Call it while a touch is told: keyboards ask for that. */
  type(field: TextField, events: TypingEvents): Typing;
  /** Nothing where the machine has no video. */
  openFilm(address: string, events: FilmEvents): Promise<Film | null>;
  /** Puts a text on the clipboard. False when there is none, or the player won't have it. */
  copy(text: string): Promise<boolean>;
  /** Shows a page of the web in the system's browser. Any other address opens nothing. */
  openAddress(address: string): void;
  /** Fetches a part of the game's code that the host keeps apart. Where `import()` does that, there is nothing to do. */
  loadPackage(name: string): Promise<void>;
  /** Begins the game anew, with nothing in memory. */
  restart(): void;
  /** Leaves the game, if the machine lets it. A page can't close itself: it is opened anew. */
  quit(): void;
}

/** Others, such as `javascript:`, could act in the game's name. */
export const isWebAddress = (address: string): boolean => /^https?:\/\//i.test(address);

let current: Machine | null = null;

/** The machine this run is on. */
export function machine(): Machine {
  if (!current) throw new Error('The engine has no machine yet: call startEngine() first, or headless() in a test');
  return current;
}

export function setMachine(next: Machine): void {
  current = next;
}
