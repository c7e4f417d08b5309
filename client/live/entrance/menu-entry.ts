import { HideMenuEvent } from '#core/events/event-bus';
import { Node, type PrefabSource, prefab } from '#engine';
import { UiButton } from '#ui/dialog';
import { picture, redDot, row, text } from '#ui/kit';
import type { RedDotPath } from '#ui/red-dot/red-dot-tree';
import { RedDotUi } from '#ui/red-dot/red-dot-ui';
import { texts } from '#ui/theme';

const MENU_ENTRY = { width: 364, height: 84 };

export interface MenuEntryLook {
  name: string;
  /** Its atlas must be loaded. */
  picture: string;
  /** The path of the red dot that it shows. */
  dot?: RedDotPath;
  /** Milliseconds after a tap in which another one does nothing. */
  pause?: number;
}

interface MenuEntry {
  node: Node;
  button: UiButton;
  /** Hidden at first, unless it follows a `dot`. */
  redDot: Node;
}

/** A line of the hall's side menu. A tap closes the menu and calls `open`. Without `open` the caller handles taps. */
export function menuEntry({ name, picture: path, dot, pause }: MenuEntryLook, open?: () => void): MenuEntry {
  const node = new Node({ name, ...MENU_ENTRY });
  const body = row(node, node.width, node.height);
  const left = -node.width / 2;
  const sign = picture(body, path, { x: left + 52, y: 3 }).node;
  sign.scale = 58 / Math.max(sign.width, sign.height);
  const room = { width: 214, height: 46, align: 'left', overflow: 'shrink' } as const;
  text(body, name, texts.line, { x: left + 98, y: 3, anchorX: 0, ...room });
  const mark = redDot(body, '', { x: -left - 34, y: 3, scale: 0.66, active: dot !== undefined }).node;
  if (dot) mark.add(RedDotUi, { path: dot });
  const button = node.add(UiButton, { animationNode: body });
  if (open) {
    button.onClick(() => {
      HideMenuEvent.emit();
      open();
    }, pause);
  }
  return { node, button, redDot: mark };
}

/** The whole prefab of a guest in the menu that only opens something. */
export const menuEntryPrefab = (look: MenuEntryLook, open: () => void, ...atlases: string[]): PrefabSource =>
  prefab(() => menuEntry(look, open).node, ...atlases);
