/*
 * Puts a hidden, pulsing button below the signboard, together with the manager that shows it after
 * a rise in level and hides it when the celebration starts. The manager stands on `boardPlace`,
 * beside the hint and not on it.
 */
import { Node } from '#engine';
import { button, picture } from '#ui/kit';
import { pulse } from '#ui/motion';
import type { PlanetLobbyState } from '../lobby/planet-lobby-state';
import { PlanetUplevelManager } from './planet-uplevel-manager';

/** The button that hangs below the signboard when the guild has a new level. */
export function uplevelHint(boardPlace: Node, state: PlanetLobbyState): void {
  const uplevelTipNode = boardPlace.addChild(new Node({ name: 'uplevel-hint', y: -112, active: false }));
  const hint = button(uplevelTipNode, '升级啦', { size: 'small', paint: 'sun', width: 190 });
  hint.label.node.x = 20;
  picture(hint.node, 'planet-lobby/up', { x: -56, y: 4, scale: 0.72 });
  pulse(uplevelTipNode);
  boardPlace.add(PlanetUplevelManager, { state, uplevelTipNode, uplevelBtn: hint.button });
}
