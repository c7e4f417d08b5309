import { prefab } from '#engine';
import { BlockLoadManager } from '../board/block-load-manager';
import help from './block-change-help-pop.prefab';

/** What tiles look like is only known in a game. */
export default prefab(() => {
  BlockLoadManager.instance.loadBlock();
  return help.build();
});
