/*
 * Builds the world's node tree: map scene, HUD, states, and at last the root component that drives
 * them. The order matters, because the state machine takes finished state instances, and the root
 * takes scene, HUD and machine.
 */
import { StateMachine } from '#core/state-machine/state-machine';
import { Node, prefab } from '#engine';
import { WorldPartyMusic, WorldWinterMusic } from '../effects/melodies';
import { hud } from '../hud/hud';
import { mapScene } from '../map/map-scene';
import { SmBeganMatchState } from '../states/sm-began-match-state';
import { SmChallengingState } from '../states/sm-challenging-state';
import { SmHelperState } from '../states/sm-helper-state';
import { SmLoginState } from '../states/sm-login-state';
import { SmPlayingState } from '../states/sm-playing-state';
import { testingPanel } from '../states/testing-panel';
import { MiboMoveMgr } from './mibo-move-mgr';

const unseenStates = [SmLoginState, SmPlayingState, SmChallengingState, SmHelperState, SmBeganMatchState];

export default prefab(
  () => {
    const node = new Node('mibo-move');
    const sceneMgr = mapScene(node);
    const uiMgr = hud(node);
    // Each state is a component and needs a node to sit on, so the unseen ones get a bare node
    // each, while the testing panel builds its own.
    const states = [
      ...unseenStates.map((State) => node.addChild(new Node('state')).add<InstanceType<typeof State>>(State)),
      testingPanel(node),
    ];
    const stateMachine = node.add(StateMachine, { states });
    node.add(WorldPartyMusic);
    node.add(WorldWinterMusic);
    return node.add(MiboMoveMgr, { sceneMgr, uiMgr, stateMachine }).node;
  },
  'world-map',
  'world-titles',
  'world-hud',
);
