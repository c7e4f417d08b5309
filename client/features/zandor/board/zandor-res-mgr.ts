import { reportTACommon } from '#core/analytics/analytics';
import { AssetHandler } from '#core/assets/asset-handler';
import { use } from '#core/feature';
import { Log } from '#core/log';
import { assets, Component, Picture } from '#engine';
import { showToast } from '#host/sdk';
import { PlayerHeadAtlas } from '#ui/atlas/player-head-atlas';
import { Block } from '../../block/block.api';

const BACKGROUND = 'block/daily/block_bg';
/** The size of a place on the sheet. A tile is 135 high, which may be rounded up. */
const CELL = 136;

/** Loads the pictures that the player chose for the forty kinds, and puts them onto one sheet. */
export class ZandorResMgr extends Component {
  private blockAtlas: PlayerHeadAtlas | null = null;
  private loadBlockSFPromise: Promise<unknown> | null = null;
  /** The pictures that `loadBlockSFPromise` waits for. */
  private paths: string[] = [];

  /** When it rejects, the player is shown the error's message. */
  async loadAllBlockSF(): Promise<void> {
    const blocks = use(Block);
    const paths = ((await blocks?.reqZandorSlots()) ?? []).map((id) => {
      const path = blocks?.getBlockPath(id);
      if (!path) throw new Error(`资源不存在：${id}`);
      return path;
    });
    if (!this.isValid) return;
    if (this.loadBlockSFPromise && !this.blockAtlas?.isValid) {
      reportTACommon('zandor_bug', { action: 108, desc: '竟然有promise但是没有blockAtlas，这是个bug' });
    }
    // The player may have chosen other pictures since the last start, which was refused.
    if (!this.blockAtlas?.isValid || paths.some((path) => !this.paths.includes(path))) this.loadAnew(paths);
    await this.loadBlockSFPromise;
  }

  getBlockImg(kind: number): Picture | null {
    return this.blockAtlas?.getDynamicAtlas(pathOf(kind)) ?? null;
  }

  getBgImg(): Picture | null {
    return this.blockAtlas?.getDynamicAtlas(BACKGROUND) ?? null;
  }

  /** For the report of a missing picture. */
  getUrlKeys(kind: number): string {
    return this.blockAtlas ? `path:${pathOf(kind)},keys:${JSON.stringify(this.blockAtlas.getUrlMapKeys())}` : '';
  }

  protected override onDestroy(): void {
    reportTACommon('zandor_bug', { action: 102 });
    this.blockAtlas?.destroy();
  }

  private loadAnew(paths: string[]): void {
    this.blockAtlas?.destroy();
    const atlas = new PlayerHeadAtlas(1024, CELL);
    this.blockAtlas = atlas;
    this.paths = paths;
    const pictures = [...paths, BACKGROUND];
    // Requests of an earlier visit may still hang.
    assets.askAgain(pictures);
    this.loadBlockSFPromise = Promise.all(pictures.map((path) => pack(path, atlas)));
  }
}

const pathOf = (kind: number): string => use(Block)?.getZandorIconPath(kind) ?? '';

async function pack(path: string, atlas: PlayerHeadAtlas): Promise<void> {
  const file = new AssetHandler(path, Picture);
  try {
    const picture = await file.loadAsync().catch((error) => {
      const title = `加载砖块图片(${path})失败(${error})`;
      Log.Error(`加载砖块图片(${path}): ${error}`);
      showToast({ title, icon: 'error' });
      throw new Error(`加载砖块图片(${path})失败`);
    });
    if (!atlas.isValid || atlas.packToDynamicAtlas(path, picture)) return;
    const reason = `加载砖块图片后, 合并纹理 ${path} 到图集失败`;
    Log.Error(reason);
    throw new Error(reason);
  } finally {
    file.release();
  }
}
