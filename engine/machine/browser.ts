import type {
  Canvas,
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
import { openWebField } from './web-field';
import { wrapWebSocket } from './web-socket';
import { WebSpeaker } from './web-speaker';

/** A web page. */
export class BrowserMachine implements Machine {
  readonly canvas: Canvas;
  readonly storage = {
    get: (key: string) => localStorage.getItem(key),
    set: (key: string, text: string) => localStorage.setItem(key, text),
    remove: (key: string) => localStorage.removeItem(key),
    keys: () => Object.keys(localStorage),
  };
  readonly speaker = new WebSpeaker((address) => this.read(address));

  readonly host = 'browser';
  readonly origin = location.origin;
  readonly language = navigator.language;

  constructor(canvas: Canvas) {
    this.canvas = canvas;
  }

  get size() {
    return { width: window.innerWidth, height: window.innerHeight };
  }

  get pixelRatio() {
    // Beyond twice the sharpness nobody sees a difference, but every frame pays for it.
    return Math.min(2, window.devicePixelRatio || 1);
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
    const reply = await fetch(address);
    if (!reply.ok) throw new Error(`${address.replace(/\?.*/, '')} answered ${reply.status}`);
    return new Uint8Array(await reply.arrayBuffer());
  }

  openSocket(address: string, events: SocketEvents): Socket {
    return wrapWebSocket(new WebSocket(address), events);
  }

  decodePicture(bytes: Uint8Array): Promise<Pixels> {
    return createImageBitmap(new Blob([bytes as BlobPart]), { premultiplyAlpha: 'premultiply' });
  }

  async loadFont(family: string, address: string): Promise<void> {
    const bytes = await this.read(address);
    document.fonts.add(await new FontFace(family, bytes.buffer as ArrayBuffer).load());
  }

  type(field: TextField, events: TypingEvents): Typing {
    return openWebField(this.canvas, field, events);
  }

  copy(text: string): void {
    // Pages that don't come by https have no clipboard, and the player may say no.
    navigator.clipboard?.writeText(text).catch(() => {});
  }

  async loadPackage(): Promise<void> {}

  restart(): void {
    location.reload();
  }

  quit(): void {
    window.close();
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
      // Whoever was typing is done, as if the canvas were an element like any other.
      if (document.activeElement instanceof HTMLElement) document.activeElement.blur();
      // A drag that leaves the canvas must still end here.
      this.canvas.setPointerCapture(event.pointerId);
      events.press(place(event));
    });
    // Else the mouse events that follow a tap take the keyboard away again from a field that the tap opened.
    this.canvas.addEventListener('mousedown', (event) => event.preventDefault());
    this.canvas.addEventListener('pointermove', (event) => events.drag(place(event)));
    this.canvas.addEventListener('pointerup', (event) => events.lift(place(event)));
    this.canvas.addEventListener('pointercancel', (event) => events.lose(place(event)));
    this.canvas.addEventListener('wheel', (event) => events.wheel(place(event), 0 - event.deltaY), { passive: true });
    window.addEventListener('resize', () => events.resize());
    document.addEventListener('visibilitychange', () => (document.hidden ? events.hide() : events.show()));
  }
}
