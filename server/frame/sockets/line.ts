import type { WebSocket } from 'ws';

/** How many bytes may wait for a slow client. A client that never reads would fill the server's memory. */
const MOST_WAITING = 8 << 20;

/** A socket beneath its connection. It counts its frames, and can go dead as a real line does. */
export class Line {
  /** How many frames came from the net, and how many went out. */
  read = 0;
  written = 0;
  /** Nothing gets through any more, either way: not even that the other end has closed. */
  isDead = false;
  /** This end has begun to close. */
  isClosing = false;
  /** Hooks: the link fills them. A text frame arrives as an empty one. */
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

  /** Ends the line without telling the client. */
  cut(): void {
    this.isClosing = true;
    this.socket.terminate();
  }
}
