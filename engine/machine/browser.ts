import type {
  Canvas,
  Covered,
  Film,
  FilmEvents,
  Host,
  Machine,
  MachineEvents,
  Pixels,
  Pointer,
  Socket,
  SocketEvents,
  TextField,
  Typing,
  TypingEvents,
} from './machine';
import { isWebAddress, type NetworkType, networkTypeOf } from './machine';
import { openWebField } from './web-field';
import { openWebFilm } from './web-film';
import { listenToKeys } from './web-keys';
import { requestByFetch } from './web-request';
import { wrapWebSocket } from './web-socket';
import { WebSpeaker } from './web-speaker';
import { webStorage } from './web-storage';

/** In a window that is wider than this for its height, the game stands in the middle in the shape of a phone. */
const WIDEST = 3 / 4;
const PHONE = 9 / 16;

/** A web page. */
export class BrowserMachine implements Machine {
  readonly canvas: Canvas;
  readonly storage = webStorage;
  readonly speaker = new WebSpeaker((address) => this.read(address));

  readonly request = requestByFetch;
  readonly host: Host = 'browser';
  readonly origin = location.origin;
  readonly language = navigator.language;
  readonly isWindows = navigator.userAgent.includes('Windows');

  constructor(
    canvas: Canvas,
    /** On a coarse screen, small figures are jagged unless they are drawn finer and the browser scales them down. */
    private readonly leastPixelRatio = 1,
  ) {
    this.canvas = canvas;
    Object.assign(canvas.style, {
      display: 'block',
      margin: '0 auto',
      // Otherwise an iPhone selects the picture under a resting finger, and offers to copy it.
      webkitUserSelect: 'none',
      webkitTouchCallout: 'none',
    });
    // A page learns the size of the notch only through its styles.
    for (const edge of ['top', 'bottom']) canvas.style.setProperty(`--${edge}`, `env(safe-area-inset-${edge})`);
  }

  get size() {
    // The game may lie in a frame of another page. While that frame is folded away, it has no size.
    const [width, height] = [Math.max(1, window.innerWidth), Math.max(1, window.innerHeight)];
    return { width: width / height > WIDEST ? Math.round(height * PHONE) : width, height };
  }

  get pixelRatio() {
    // Beyond twice the sharpness nobody sees a difference, but every frame pays for it.
    return Math.min(2, Math.max(this.leastPixelRatio, window.devicePixelRatio || 1));
  }

  get covered(): Covered {
    const inset = (edge: string) => Number.parseFloat(getComputedStyle(this.canvas).getPropertyValue(`--${edge}`)) || 0;
    return { top: inset('top'), bottom: inset('bottom'), menu: null };
  }

  date(): number {
    return Date.now();
  }

  now(): number {
    return performance.now();
  }

  nextFrame(call: () => void): void {
    requestAnimationFrame(call);
  }

  createCanvas(width: number, height: number): Canvas {
    const canvas = document.createElement('canvas');
    canvas.width = width;
    canvas.height = height;
    return canvas;
  }

  async read(address: string): Promise<Uint8Array> {
    // The game's requests to its servers are small, and overtake files that wait for a connection.
    const reply = await fetch(address, { priority: 'low' });
    if (!reply.ok) throw new Error(`${address.replace(/\?.*/, '')} answered ${reply.status}`);
    return new Uint8Array(await reply.arrayBuffer());
  }

  async networkType(): Promise<NetworkType> {
    const { onLine, connection } = navigator as Navigator & { connection?: { type?: string } };
    return networkTypeOf(onLine ? connection?.type : 'none');
  }

  openSocket(address: string, events: SocketEvents): Socket {
    return wrapWebSocket(new WebSocket(address), events);
  }

  decodePicture(bytes: Uint8Array): Promise<Pixels> {
    return createImageBitmap(new Blob([bytes as BlobPart]), { premultiplyAlpha: 'premultiply' });
  }

  async loadPicture(address: string): Promise<Pixels> {
    return this.decodePicture(await this.read(address));
  }

  async loadFont(family: string, address: string): Promise<string> {
    const bytes = await this.read(address);
    document.fonts.add(await new FontFace(family, bytes.buffer as ArrayBuffer).load());
    return family;
  }

  type(field: TextField, events: TypingEvents): Typing {
    return openWebField(this.canvas, field, events);
  }

  async openFilm(address: string, events: FilmEvents): Promise<Film> {
    return openWebFilm(this.canvas, address, events);
  }

  async copy(text: string): Promise<boolean> {
    // Pages that don't come by https have no clipboard.
    if (!navigator.clipboard) return false;
    return navigator.clipboard.writeText(text).then(
      () => true,
      () => false,
    );
  }

  openAddress(address: string): void {
    if (isWebAddress(address)) window.open(address, '_blank', 'noopener');
  }

  async loadPackage(): Promise<void> {}

  restart(): void {
    location.reload();
  }

  quit(): void {
    this.restart();
  }

  listen(events: MachineEvents): void {
    const place = (event: MouseEvent): Pointer => {
      const box = this.canvas.getBoundingClientRect();
      const id = event instanceof PointerEvent ? event.pointerId : 0;
      return { id, x: event.clientX - box.left, y: event.clientY - box.top };
    };
    this.canvas.style.touchAction = 'none';
    this.canvas.addEventListener('pointerdown', (event) => {
      if (event.button !== 0) return;
      // A tap on the canvas closes a text field, as a tap on any other element would.
      if (document.activeElement instanceof HTMLElement) document.activeElement.blur();
      // A drag that leaves the canvas must still end here.
      this.canvas.setPointerCapture(event.pointerId);
      events.press(place(event));
    });
    // Otherwise the mouse events that follow a tap would close a text field that the tap has opened.
    this.canvas.addEventListener('mousedown', (event) => event.preventDefault());
    const point = (event: PointerEvent): void => {
      if (event.pointerType === 'mouse') this.canvas.style.cursor = events.hover(place(event)) ? 'pointer' : '';
    };
    this.canvas.addEventListener('pointermove', (event) => {
      events.drag(place(event));
      point(event);
    });
    this.canvas.addEventListener('pointerup', (event) => {
      events.lift(place(event));
      point(event);
    });
    this.canvas.addEventListener('pointercancel', (event) => events.lose(place(event)));
    this.canvas.addEventListener('wheel', (event) => events.wheel(place(event), 0 - event.deltaY), { passive: true });
    listenToKeys(events);
    window.addEventListener('resize', () => events.resize());
    document.addEventListener('visibilitychange', () => (document.hidden ? events.hide() : events.show()));
  }
}
