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
  /** Only machines with a keyboard send these, and not for what is written in a text field. */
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
  /** By cable or Wi-Fi, or the device doesn't say how. */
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

/** Texts that the device keeps until the next run, and longer. */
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
  /** In CSS pixels. `x` and `y` lead from the upper left corner of the canvas to that of the box. */
  box: Box;
  /** The font as CSS writes it, with the height of a line. */
  font: string;
}

/** The field that the player writes in. It lies over the canvas. */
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
  /** The machine shows the text at its keyboard, not over the box. */
  readonly isApart?: boolean;
  /** Moves the field after the screen has changed its size. */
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
  /** The whole address, with its query. */
  address: string;
  headers?: Record<string, string>;
  /** A record is sent as a multipart form. Mini-game hosts can't do that. */
  body?: string | Record<string, unknown>;
  /** The answer is wanted as an `ArrayBuffer`; else as text. */
  wantsBytes?: boolean;
}

/** A request that is under way. */
export interface Asking {
  /** What the server answers, even if it is a 404. Rejects when no answer comes. */
  answer: Promise<{ status: number; body: string | ArrayBuffer }>;
  abort(): void;
}

/** Why a socket was closed. */
export interface Closing {
  code: number;
  reason: string;
}

/** The events of a socket. If it can't be opened, it sends `error` and then `close`. */
export interface SocketEvents {
  open(): void;
  message(bytes: Uint8Array): void;
  error(error: unknown): void;
  close(closing: Closing): void;
}

/** A WebSocket that carries bytes. */
export interface Socket {
  send(bytes: Uint8Array): void;
  /** Works before the socket has opened, too. */
  close(closing: Closing): void;
}

/**
 * Everything that the engine and the game need from the machine they run on. Browsers, Node and mini-game hosts offer
 * it in different ways, so no other code may call them directly.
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
  /** Only browsers say this. Mini-game hosts name their system in their own API. */
  readonly isWindows?: boolean;

  /** What the device's clock shows, in milliseconds since 1970. Players set it as they like. */
  date(): number;
  /** Milliseconds since some moment; never goes back. */
  now(): number;
  /** Calls once before the next picture is due. */
  nextFrame(call: () => void): void;
  listen(events: MachineEvents): void;
  createCanvas(width: number, height: number): Canvas;
  /** The bytes of a file of the game, or of any address that begins with `http`. Rejects when it can't get them. */
  read(address: string): Promise<Uint8Array>;
  request(question: Question): Asking;
  networkType(): Promise<NetworkType>;
  /** Throws when there can be no socket to that address. */
  openSocket(address: string, events: SocketEvents): Socket;
  decodePicture(bytes: Uint8Array): Promise<Pixels>;
  /** The picture at an address that `read` takes, too. Hosts load pictures from more servers than other files. */
  loadPicture(address: string): Promise<Pixels>;
  /** Makes the letters of a font file known to every canvas. Returns the name of their family, which hosts choose. */
  loadFont(family: string, address: string): Promise<string>;
  /** Lets the player write until a touch elsewhere or `end`. Call it from a touch listener, or no keyboard opens. */
  type(field: TextField, events: TypingEvents): Typing;
  /** Gives null on machines that can't show videos. */
  openFilm(address: string, events: FilmEvents): Promise<Film | null>;
  /** Puts a text on the clipboard. False when there is no clipboard, or the player refuses. */
  copy(text: string): Promise<boolean>;
  /** Shows a page of the web in the system's browser. Any other address opens nothing. */
  openAddress(address: string): void;
  /** On hosts that split the game's code into packages, fetches one of these. Elsewhere `import()` does it. */
  loadPackage(name: string): Promise<void>;
  /** Begins the game anew, with nothing in memory. */
  restart(): void;
  /** Leaves the game, if the machine lets it. A page can't close itself: it is opened anew. */
  quit(): void;
}

/** Opening any other address, such as `javascript:`, could run foreign code in the game. */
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
