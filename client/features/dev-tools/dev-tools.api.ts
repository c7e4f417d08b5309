import { Feature } from '#core/feature';
import type { Node } from '#engine';

/** Tools for developers, in every build. Their code loads when they are called. */
export const DevTools = new Feature<{
  /** Opens the inspector on a node. */
  inspect(node: Node): Promise<void>;
  /** Lays the overlay over the screen, in a new child of a node. */
  showOverlay(parent: Node): Promise<Overlay>;
}>();

/** The times of a frame, with whatever else a developer wants to watch or switch. */
export interface Overlay {
  readonly node: Node;
  setDebug(name: string, value: unknown): void;
  addSwitch(name: string, state: boolean, onChange?: (state: boolean) => void): void;
  getSwitchState(name: string): boolean;
  deleteSwitch(name: string): void;
}

declare module '#core/res-config' {
  interface Dialogs {
    /** Closes after some taps if it has any data, otherwise after some seconds. */
    inputBlock: Record<string, unknown>;
  }
}
