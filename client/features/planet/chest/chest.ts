/*
 * Builds the node tree of the daily chest and hands its parts to `PlanetLobbySignIn`, which runs
 * it from then on.
 */
import { Node, type NodeFields } from '#engine';
import { UiButton } from '#ui/dialog';
import { veil } from '#ui/kit';
import { Spine } from '#ui/mascot/spine';
import type { PlanetLobbyState } from '../lobby/planet-lobby-state';
import { PlanetLobbySignIn } from './planet-lobby-sign-in';

/** The daily chest, which lands in the middle of the garden, in front of the statue and its sign. */
export function signInChest(parent: Node, state: PlanetLobbyState): void {
  const node = parent.addChild(new Node('sign-in'));
  // Stays inactive until the component lets the chest fall, so nothing shows or takes taps before
  // that.
  const contentNode = node.addChild(new Node({ name: 'content', active: false }));
  // Starts fully clear and darkens only when the chest bursts. Its size also sets the area that
  // takes taps anywhere.
  const maskNode = veil(contentNode).set({ name: 'mask', opacity: 0 });
  const chestSpine = contentNode.addChild(new Node({ name: 'figure', y: -206, scale: 0.8 })).add(Spine);
  const tapArea = (fields: NodeFields) => contentNode.addChild(new Node(fields)).add(UiButton, { defaultAnim: false });
  const maskBtn = tapArea({ name: 'anywhere', width: maskNode.width, height: maskNode.height });
  const touchZoonBtn = tapArea({ name: 'chest', y: -124, width: 220, height: 200 });
  node.add(PlanetLobbySignIn, { state, contentNode, maskNode, chestSpine, touchZoonBtn, maskBtn });
}
