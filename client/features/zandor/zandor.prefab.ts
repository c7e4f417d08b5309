/*
 * Builds the game under one root node. The cloth comes first, then the parts of both screens and
 * three helper components, which together become the fields of the view. The controller is added
 * last because it takes the finished view.
 */
import { Node, prefab } from '#engine';
import { gameScreen } from './board/game-screen';
import { ZandorResMgr } from './board/zandor-res-mgr';
import { PaidStart } from './paid-start';
import { Settlement } from './settlement';
import { startScreen } from './start-screen';
import { tableCloth } from './table';
import { ZandorMgr } from './zandor-mgr';
import { ZandorUiMgr } from './zandor-ui-mgr';

export default prefab(() => {
  const node = new Node('zandor');
  tableCloth(node);
  const view = node.add(ZandorUiMgr, {
    ...startScreen(node),
    ...gameScreen(node),
    resLoadMgr: node.add(ZandorResMgr),
    paidStart: node.add(PaidStart),
    settlement: node.add(Settlement),
  });
  return node.add(ZandorMgr, { view }).node;
}, 'zandor');
