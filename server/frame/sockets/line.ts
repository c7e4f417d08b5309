import type { WebSocket } from 'ws';

/** Bytes that may wait for a client who reads slowly. Who never reads would fill the memory of the server. */
const MOST_WAITING = 8 << 20;

/** A socket beneath its connection. It counts its frames, and can go dead as a real line does. */
export class Line {
  /** Frames that it took from the net, and gave to it. */
  read = 0;
  written = 0;
  /** Nothing gets through any more, either way: not even that the other end has closed. */
  isDead = false;
  /** This end has begun to close. */
  isClosing = false;
  /** Hooks: the connection fills them. A text comes as no bytes. */
  onFrame?: (frame: Uint8Array) => void;
  onEnd?: () => void;

  constructor(private readonly socket: WebSocket) {
    socket.on('message', (data, isBinary) => {
      this.read++;
      if (!this.isDead) this.onFrame?.(new Uint8Array(isBinary ? (data as Buffer) : []));
    });
    socket.on('close', () => this.isDead || this.onEnd?.());
  }

  write(frame: Uint8Array): void {
    if (this.isDead || this.socket.readyState !== this.socket.OPEN) return;
    this.written++;
    this.socket.send(frame);
    if (this.socket.bufferedAmount > MOST_WAITING) this.cut();
  }

  close(code: number): void {
    if (this.isDead) return;
    this.isClosing = true;
    this.socket.close(code);
  }

  /** Ends it without a word. */
  cut(): void {
    this.isClosing = true;
    this.socket.terminate();
  }
}
