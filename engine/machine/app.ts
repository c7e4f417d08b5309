import { BrowserMachine } from './browser';
import { type Canvas, isWebAddress } from './machine';
import type { Shell } from './shell';

/** The web view of our own app: a page that comes from the phone itself. */
export class AppMachine extends BrowserMachine {
  override readonly host;

  constructor(
    canvas: Canvas,
    readonly shell: Shell,
    /** The game server. */
    override readonly origin: string,
  ) {
    super(canvas);
    this.host = shell.os;
  }

  override restart(): void {
    this.shell.restart();
  }

  override openAddress(address: string): void {
    if (isWebAddress(address)) this.shell.openAddress(address);
  }

  override quit(): void {
    this.shell.quit();
  }
}
