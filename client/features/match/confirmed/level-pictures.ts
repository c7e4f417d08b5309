import { sleep } from '#core/calls';
import { Log } from '#core/log';
import { showToast } from '#host/sdk';
import { SECOND } from '#schema/times';
import { BlockLoadManager } from '../board/block-load-manager';
import { DailyBlockDir, getBlockName } from '../board/block-paths';

const tiles = ['block_bg', 'block_bg_change', 'block_bg_gold', 'blackMask'].map((name) => `${DailyBlockDir}/${name}`);

/** Pictures that take longer than this count as lost. */
const PATIENCE = 15 * SECOND;

/** Puts all pictures of a level on the blocks' sheet. Rejects when one can't be loaded: no board is shown in part. */
export async function loadAllSprite(allBlockType: readonly number[], isWanted: () => boolean): Promise<void> {
  const paths = new Set([...tiles, ...allBlockType.map(getBlockName)]);
  const late = sleep(PATIENCE).then(() => Promise.reject(new Error('加载超时')));
  await Promise.race([Promise.all([...paths].map((path) => loadSpriteFrame(path, isWanted))), late]);
}

async function loadSpriteFrame(path: string, isWanted: () => boolean): Promise<void> {
  try {
    await BlockLoadManager.instance.bring(path);
  } catch (error) {
    if (isWanted()) {
      Log.Error(`加载砖块图片(${path}): ${error}`);
      showToast({ title: `加载砖块图片(${path})失败(${error})`, icon: 'error' });
    }
    throw error;
  }
}
