/*
 * Puts together the lobby's furniture node and leaves the statue and the positions to build, which
 * needs the lobby.
 */
import { Node, prefab } from '#engine';
import { UiButton } from '#ui/dialog';
import { DialogNodeSfSetter } from '#ui/dialog/dialog-node-sf-setter';
import { statue } from '../statue/statue';
import { PlanetLobbyDressup } from './planet-lobby-dressup';
import { positions } from './positions';

/** Builds the statue together with the positions, because both wait for the same answer. */
export default prefab(() => {
  const node = new Node('dress-up');
  // Lies below its siblings and starts inactive, so it takes no taps until it is switched on.
  const cover = node.addChild(new Node({ name: 'touch-cover', width: 4000, height: 4000, zIndex: -2, active: false }));
  const dressup: PlanetLobbyDressup = node.add(PlanetLobbyDressup, {
    sfSetter: node.add(DialogNodeSfSetter),
    exPosBtn: cover.add(UiButton, { defaultAnim: false }),
    build: (lobby) => {
      // Here dressup is the result of the add call above, so build must not run before that call
      // has returned.
      statue(lobby, dressup);
      return positions(node, lobby);
    },
  });
  return node;
}, 'planet-dressup');
