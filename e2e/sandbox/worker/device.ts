/*
 * Builds the host that a package meets, out of the sandbox's files, screen, speaker and kept
 * storage. What the hosts share goes into the fake app's answers; beyond that, hw and oppo get
 * browser-like globals, while other platforms get more app functions. Both ways use the same
 * screen and storage map. refuseOnce has to follow equip, since it wraps the function that the app
 * holds at that moment.
 */
import { Platform } from '#core/environment/platform';
import type { Socket } from '#engine';
import type { Calls, FakeApp } from '#host/testing/fake-app';
import { watched } from '../../page/surroundings';
import { type Kept, PIXEL_RATIO, type Setup, screenOf } from '../setup';
import type { Files } from './files';
import type { Screen } from './screen';
import type { Speaker } from './speaker';
import { localStorageOn, storageCalls } from './storage';

interface Parts {
  setup: Setup;
  kept: Kept;
  files: Files;
  screen: Screen;
  speaker: Speaker;
}

const TOUCHES = ['TouchStart', 'TouchMove', 'TouchEnd', 'TouchCancel'];

/** Adds the functions to the fake app that only a package's machine calls. */
export function equip(app: FakeApp, parts: Parts): void {
  const { platform } = app;
  const imitatesWeb = platform === Platform.hw || platform === Platform.oppo;
  app.answers({ ...everyPhone(app, parts), ...(!imitatesWeb && likeWeChat(app, parts)) });
  // littleWeb has built its classes before the globals are replaced, so its XMLHttpRequest extends
  // the browser's class.
  if (imitatesWeb) Object.assign(globalThis, littleWeb(app, parts));
  if (platform === Platform.wx || platform === Platform.tt) Object.assign(globalThis, { GameGlobal: globalThis });
}

/** The app throws when the game first calls that function. */
export function refuseOnce({ api }: FakeApp, name: string): void {
  const call = api[name];
  api[name] = () => {
    // The former function is put back before the throw, so a second call gets through to it.
    api[name] = call;
    throw new Error(`${name}:fail`);
  };
}

function everyPhone(app: FakeApp, { setup, files, screen, speaker }: Parts): Calls {
  // Here top and bottom are insets, but safeArea wants edges: a tall phone's lower edge is 812 -
  // 34 = 778, a plain one's 667 - 0 = 667.
  const { width, height, top, bottom } = screenOf(setup.phone);
  const window = { windowWidth: width, windowHeight: height, pixelRatio: PIXEL_RATIO };
  return {
    ...files.calls,
    ...app.events('KeyboardInput', 'KeyboardConfirm', 'KeyboardComplete', 'WindowResize'),
    getSystemInfoSync: {
      ...(app.api.getSystemInfoSync as () => object)(),
      ...window,
      safeArea: { top, bottom: height - bottom, left: 0, right: width },
    },
    loadFont: (path: string) => screen.loadFont(path),
    createInnerAudioContext: () => speaker.createPlayer(),
    showKeyboard: null,
    updateKeyboard: null,
    hideKeyboard: null,
  };
}

function likeWeChat(app: FakeApp, { setup, kept, screen }: Parts): Calls {
  const { x: left, y: top, width, height } = screenOf(setup.phone).menu;
  // Holds the screen's canvas until the first createCanvas takes it. Later calls find the list
  // empty and get a new canvas off the screen.
  const unused = [screen.canvas];
  return {
    ...app.events(...TOUCHES),
    ...storageCalls(app.platform, kept.storage),
    createCanvas: () => unused.pop() ?? screen.createCanvas(),
    createImage: () => screen.createImage(),
    getMenuButtonBoundingClientRect: { left, top, width, height, right: left + width, bottom: top + height },
    getPerformance: app.platform === Platform.qq ? undefined : () => ({ now: () => performance.now() * 1000 }),
    exitMiniProgram: null,
  };
}

/** The globals of the hosts that imitate the web. */
function littleWeb(app: FakeApp, { kept, screen }: Parts): object {
  const listens = app.events(...TOUCHES) as Record<string, (call: unknown) => void>;
  // Turns a web event's name into the app's function: touchstart matches TouchStart and gives
  // onTouchStart. Other types match nothing, and addEventListener ignores them.
  const wayOf = (type: string) => listens[`on${TOUCHES.find((name) => name.toLowerCase() === type)}`];
  const isOppo = app.platform === Platform.oppo;
  return {
    ...(isOppo && { __canvas: screen.canvas }),
    window: { addEventListener: (type: string, call: unknown) => wayOf(type)?.(call) },
    document: {
      getElementById: (id: string) => (id === 'canvas' && !isOppo ? screen.canvas : null),
      createElement: (name: string) => (name === 'canvas' ? screen.createCanvas() : null),
    },
    localStorage: localStorageOn(kept.storage),
    Image: new Proxy(Object, { construct: () => screen.createImage() }),
    XMLHttpRequest: watchedRequests(),
    WebSocket: socketsOf(app),
  };
}

/** The browser's own requests. The next frame waits until they are answered. */
const watchedRequests = () =>
  class extends XMLHttpRequest {
    override send(body?: string): void {
      // loadend follows success, error and abort alike, so a failed request doesn't hold up the
      // frame for good.
      void watched(() => new Promise((done) => this.addEventListener('loadend', done)))();
      super.send(body);
    }
  };

/** Gives the phone's sockets the browser's standard form. Journeys count the messages of the phone's sockets. */
const socketsOf = ({ device }: FakeApp) =>
  class {
    private readonly socket: Socket;

    constructor(address: string) {
      // The handler is looked up when an event comes, so a game may set onopen after the
      // constructor returns. Without a handler the event is dropped.
      const tell = (name: string, event: object = {}) =>
        (Reflect.get(this, `on${name}`) as ((event: object) => void) | undefined)?.(event);
      this.socket = device.openSocket(address, {
        open: () => tell('open'),
        // The copy's buffer holds just this message, even if the bytes are a view into a larger
        // buffer.
        message: (bytes) => tell('message', { data: bytes.slice().buffer }),
        error: () => tell('error'),
        close: (closing) => tell('close', closing),
      });
    }

    send(bytes: Uint8Array): void {
      this.socket.send(bytes);
    }

    close(code: number, reason: string): void {
      this.socket.close({ code, reason });
    }
  };
