/*
 * Builds the node tree of the guild's room, with one container each for the lobby, its bars and a
 * game, which `PlanetMgr` swaps. `PlanetLobbyState` comes first because the bars, the lobby and
 * the chest share that instance.
 */
import { Node, prefab } from '#engine';
import { signInChest } from '../chest/chest';
import { lobby } from '../lobby/lobby';
import { PlanetLobbyState } from '../lobby/planet-lobby-state';
import { bars } from './bars';
import { PlanetMgr } from './planet-mgr';

export default prefab(
  () => {
    const node = new Node('planet');
    const planetScene = node.addChild(new Node('scene'));
    const planetUI = node.addChild(new Node('ui_container'));
    const gameContent = node.addChild(new Node('game_container'));
    const state = planetScene.add(PlanetLobbyState);
    lobby(state, bars(planetUI, state));
    signInChest(planetScene, state);
    return node.add(PlanetMgr, { planetScene, planetUI, gameContent }).node;
  },
  'planet',
  'planet-room',
  'planet-lobby',
);
