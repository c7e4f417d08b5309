/*
 * Puts a game's television, enlarged to 1.3, and a large button into a common dialog, and returns
 * the dialog's parts with the button, which the caller has to wire.
 */
import type { UiButton } from '#ui/dialog';
import { button, type Dialog, dialog, picture } from '#ui/kit';
import { swing } from '#ui/motion';
import type { MoreGameEnum } from './more-game-data-mgr';
import { television } from './television';

/** A small dialog that shows one game, with the button that leads there. */
export function oneGame(name: string, title: string, game: MoreGameEnum): Dialog & { jumpBtn: UiButton } {
  const parts = dialog(name, title, 620, 680);
  television(parts.panel, game, { y: 64, scale: 1.3 });
  const go = button(parts.panel, '点击去玩', { size: 'large', y: -236 });
  // The pointer is a child of the button, so it moves along with it.
  swing(picture(go.node, 'other-games/pointer', { x: 170 }).node, 0.4, { x: 160 }, { x: 176 });
  return { ...parts, jumpBtn: go.button };
}
