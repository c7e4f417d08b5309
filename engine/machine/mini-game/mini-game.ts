/*
 * Carries out the `Machine` interface with the API of a mini-game host. The constructor finds the
 * API object and the host's dialect first, because the storage, disk, content, keyboard and
 * speaker are built on them. Addresses on the web go straight to the host, and others pass through
 * `Content`, which finds the file in the package or downloads it. The protected methods are where
 * a subclass puts in other means for canvases, pictures, touches and storage.
 */
import { download } from '../../assets/download';
import { twice } from '../../twice';
import type {
  Asking,
  Canvas,
  Film,
  FilmEvents,
  Host,
  Machine,
  MachineEvents,
  Pixels,
  Pointer,
  Question,
  Socket,
  SocketEvents,
  TextField,
  TextStore,
  Typing,
  TypingEvents,
} from '../machine';
import { type NetworkType, networkTypeOf } from '../machine';
import { type Api, ask, bufferOf, type TouchList } from './api';
import { Content } from './content';
import { type Dialect, dialectOf } from './dialects';
import { Disk } from './disk';
import { Keyboard } from './keyboard';
import { adaptPixi } from './pixi';
import { measure, type Screen } from './screen';
import { HostSpeaker } from './speaker';

/** What the build tells a package of itself. */
export interface PackageSettings {
  host: Host;
  /** The global name of the host's API. */
  api: string;
  /** The server, without a slash at the end. */
  origin: string;
}

/**
 * Capitalised to complete the names of the API's calls: 'Start' gives `onTouchStart`.
 */
export type TouchPhase = 'Start' | 'Move' | 'End' | 'Cancel';

const isOnTheWeb = (address: string): boolean => /^https?:/.test(address);

/** A mini-game host: WeChat, or another one with an API like WeChat's. */
export class MiniGameMachine implements Machine {
  readonly host: Host;
  readonly origin: string;
  readonly language: string;
  readonly canvas: Canvas;
  readonly storage: TextStore;
  readonly speaker: HostSpeaker;
  protected readonly api: Api;
  private readonly dialect: Dialect;
  private readonly disk: Disk;
  private readonly content: Content;
  private readonly keyboard: Keyboard;
  private readonly watch?: { now(): number };
  private screen: Screen;
  /**
   * The last reading of the device's clock and the time counted up to it, both in milliseconds.
   * `now` uses them only if the host has no `watch`.
   */
  private latest = { date: Date.now(), time: 0 };
  private drafts = 0;
  private readonly packages = new Set<string>();

  /** `source` gives the address of the folder with the content that the package lacks. */
  constructor({ host, api, origin }: PackageSettings, source: () => string) {
    this.host = host;
    this.origin = origin;
    this.api = Reflect.get(globalThis, api);
    this.dialect = dialectOf(host);
    // `zh_CN` becomes `zh-CN`. A host that names no language gets the same value.
    this.language = this.api.getSystemInfoSync().language?.replace('_', '-') ?? 'zh-CN';
    this.watch = this.api.getPerformance?.();
    this.screen = measure(this.api);
    // Taken before anything can ask for a spare canvas, which would otherwise get the screen. This
    // and `openStorage` may be overridden, and they run before a subclass's own fields are set, so
    // an override can't rely on those.
    this.canvas = this.screenCanvas();
    this.storage = this.openStorage();
    this.disk = new Disk(this.api, this.dialect.packageRoot);
    this.content = new Content(this.disk, source);
    this.keyboard = new Keyboard(this.api);
    this.speaker = new HostSpeaker(this.api, (address) => this.use(address, (path) => path));
    // Comes after `canvas` is set, because it adds to that canvas.
    adaptPixi(this);
  }

  get size() {
    return this.screen.size;
  }

  get pixelRatio() {
    return this.screen.pixelRatio;
  }

  get covered() {
    return this.screen.covered;
  }

  date(): number {
    return Date.now();
  }

  now(): number {
    // From microseconds to milliseconds: 2500000 gives 2500.
    if (this.watch) return this.watch.now() / 1000;
    // The device's clock may be set back.
    const date = Date.now();
    // Only steps forward are added. From 1000 to 1016 the time grows by 16, a jump back to 400
    // adds 0, and counting goes on from 400.
    this.latest = { date, time: this.latest.time + Math.max(0, date - this.latest.date) };
    return this.latest.time;
  }

  nextFrame(call: () => void): void {
    requestAnimationFrame(call);
  }

  listen(events: MachineEvents): void {
    const tell = (phase: TouchPhase, hear: (pointer: Pointer) => void): void =>
      this.onTouch(phase, ({ changedTouches }) => {
        // One event may tell of several fingers, and each is passed on as a pointer of its own.
        for (const { identifier: id, clientX: x, clientY: y } of Array.from(changedTouches)) hear({ id, x, y });
      });
    tell('Start', (pointer) => {
      // Closed before the press is passed on. The other way round, a box opened by this press
      // would lose the keyboard at once.
      this.keyboard.close();
      events.press(pointer);
    });
    tell('Move', events.drag);
    tell('End', events.lift);
    tell('Cancel', events.lose);
    twice(() => this.api.onShow((options) => events.show(options)));
    twice(() => this.api.onHide(() => events.hide()));
    twice(() =>
      this.api.onWindowResize?.(() => {
        // Measured before the game hears of it, because `size`, `pixelRatio` and `covered` answer
        // from `screen`.
        this.screen = measure(this.api);
        events.resize();
      }),
    );
  }

  createCanvas(width: number, height: number): Canvas {
    return Object.assign(this.spareCanvas(), { width, height });
  }

  async read(address: string): Promise<Uint8Array> {
    if (!isOnTheWeb(address)) return this.content.read(address);
    const { status, body } = await this.request({ method: 'GET', address, wantsBytes: true }).answer;
    // The message leaves out the address from its first `?` on.
    if (status !== 200) throw new Error(`${address.replace(/\?.*/, '')} answered ${status}`);
    return new Uint8Array(body as ArrayBuffer);
  }

  request(question: Question): Asking {
    const { api, dialect } = this;
    // Stays undefined if the request never started or the host returns nothing. `abort` then does
    // nothing.
    let task: ReturnType<Api['request']>;
    const reply = ask<Record<Dialect['status'], number> & { data: string | ArrayBuffer }>((answers) => {
      // Thrown inside `ask`, so the caller gets a rejected `answer` and no exception from
      // `request` itself.
      if (typeof question.body === 'object') throw new Error('A host sends no form with files');
      task = api.request({ ...dialect.request(question), ...answers });
    });
    return {
      answer: reply.then((reply) => ({ status: reply[dialect.status], body: reply.data })),
      abort: () => task?.abort?.(),
    };
  }

  async networkType(): Promise<NetworkType> {
    const told = await ask<{ networkType?: string; type?: string }>((answers) => this.api.getNetworkType(answers));
    return networkTypeOf(told.networkType ?? told.type);
  }

  openSocket(url: string, events: SocketEvents): Socket {
    // A connection that can't be started is told as an error and then a close, so code that waits
    // for the close hears of it too. 1006 is the web's code for a socket that ended without a
    // closing handshake.
    const fail = (error: unknown): void => {
      events.error(error);
      events.close({ code: 1006, reason: '' });
    };
    const task = this.api.connectSocket({ url, fail });
    task.onOpen(() => events.open());
    task.onError(events.error);
    task.onClose(events.close);
    task.onMessage(({ data }) => events.message(new Uint8Array(data)));
    return { send: (bytes) => task.send({ data: bufferOf(bytes) }), close: (closing) => task.close(closing) };
  }

  loadPicture(address: string): Promise<Pixels> {
    return this.use(address, (path) => this.show(path));
  }

  /** Hosts load pictures only from paths, so the bytes get a path for a moment. */
  async decodePicture(bytes: Uint8Array): Promise<Pixels> {
    const { api, disk } = this;
    const named = api.createBufferURL?.(bufferOf(bytes));
    // `finally` frees the address after success and failure alike, but not before the picture has
    // finished loading from it.
    if (named) return this.show(named).finally(() => api.revokeBufferURL?.(named));
    // The counter gives each draft its own name, `draft-0.png` and then `draft-1.png`, so pictures
    // decoded at the same time don't overwrite each other.
    const draft = disk.inFolder(`draft-${this.drafts++}.png`);
    await disk.write(draft, bytes);
    return this.show(draft).finally(() => disk.remove(draft));
  }

  /**
   * The host may choose another name for the font, so texts must be drawn with the result and not
   * with `family`.
   */
  async loadFont(family: string, address: string): Promise<string> {
    // If the host refuses the file, it draws texts in its own letters.
    return (await this.content.use(address, (path) => this.api.loadFont(path))) ?? family;
  }

  type(field: TextField, events: TypingEvents): Typing {
    return this.keyboard.open(field, events);
  }

  async openFilm(address: string, events: FilmEvents): Promise<Film | null> {
    // Tested first, so that no film is downloaded for a host that can't play it.
    if (!this.api.createVideo) return null;
    const look = { width: 1, height: 1, muted: true, controls: false, showCenterPlayBtn: false, objectFit: 'cover' };
    const src = await download(address, () => this.content.use(address, (path) => path));
    const video = this.api.createVideo({ src, ...look });
    video.onEnded(events.end);
    video.onError(events.error);
    return {
      move: (box) => void Object.assign(video, box),
      play: () => void video.play(),
      remove: () => video.destroy(),
    };
  }

  async copy(text: string): Promise<boolean> {
    this.api.setClipboardData?.({ data: text });
    // Tells whether the host has a clipboard call. The outcome of the copying isn't waited for.
    return Boolean(this.api.setClipboardData);
  }

  /** Hosts let no game open a browser. */
  openAddress(): void {}

  async loadPackage(name: string): Promise<void> {
    if (this.packages.has(name)) return;
    await ask((answers) => this.api.loadSubpackage({ name, ...answers }));
    // Noted only after success, so a package that failed to load is asked for again at the next
    // call.
    this.packages.add(name);
  }

  /** If the host can't restart the game, this closes it, and the player opens it again. */
  restart(): void {
    if (this.api.restartMiniProgram) this.api.restartMiniProgram({});
    else this.quit();
  }

  quit(): void {
    if (this.api.exitMiniProgram) this.api.exitMiniProgram({});
    else this.api.exitApplication?.({});
  }

  /** The first canvas that is made is the screen. */
  protected screenCanvas(): Canvas {
    return this.api.createCanvas();
  }

  protected spareCanvas(): Canvas {
    return this.api.createCanvas();
  }

  protected createImage(): HTMLImageElement {
    return this.api.createImage();
  }

  protected onTouch(phase: TouchPhase, call: (touches: TouchList) => void): void {
    twice(() => this.api[`onTouch${phase}`](call));
  }

  protected openStorage(): TextStore {
    const { api } = this;
    const { pack, unpack } = this.dialect.storage;
    const keys = () => api.getStorageInfoSync().keys;
    return {
      get(key) {
        // For reading, `pack` gets no text and only its first argument counts: the bare key, or a
        // record with the key in it.
        const text = unpack(api.getStorageSync(pack(key)[0]));
        // Hosts give an empty text for a missing key too.
        return typeof text === 'string' && (text !== '' || keys().includes(key)) ? text : null;
      },
      // Spread because dialects differ in number: WeChat's gives two arguments, `[key, text]`, and
      // Alipay's gives one record, `[{ key, data }]`.
      set: (key, text) => api.setStorageSync(...pack(key, text)),
      remove: (key) => api.removeStorageSync(pack(key)[0]),
      keys,
    };
  }

  /** Passes a file's path to `work`. Files on the web keep their address, because the host fetches them itself. */
  private async use<Result>(address: string, work: (path: string) => Result | Promise<Result>): Promise<Result> {
    return isOnTheWeb(address) ? work(address) : this.content.use(address, work);
  }

  private show(path: string): Promise<Pixels> {
    return new Promise((done, fail) => {
      const image = this.createImage();
      image.onload = () => done(image);
      image.onerror = () => fail(new Error(`${path.replace(/\?.*/, '')} is no picture`));
      // Set after both handlers, so that neither can miss a picture that loads or fails at once.
      image.src = path;
    });
  }
}
