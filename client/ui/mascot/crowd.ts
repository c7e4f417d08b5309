import { AssetHandler } from '#core/assets/asset-handler';
import { Asset, Picture } from '#engine';
import { Atlas, type Rect } from '#ui/atlas/reusable-atlas';
import { type CostumePage, MASCOT, wardrobe } from './wardrobe';

const SIZE = 2048;
/** How high a page is where every costume there is must find room. */
const SMALL = 36;

let atlas: Atlas | null = null;
let sheet: Picture | null = null;
let isSmall = false;
const pages = new Set<CrowdPage>();

/** A page of costumes on the sheet that a whole crowd is drawn from. */
class CrowdPage extends Asset implements CostumePage {
  constructor(
    private readonly place: Rect,
    readonly scale: number,
  ) {
    super();
  }

  static async load(path: string): Promise<CrowdPage> {
    const file = new AssetHandler(path, Picture);
    try {
      const picture = await file.loadAsync();
      atlas ??= new Atlas(SIZE, SIZE, 0, 0);
      const scale = isSmall && path !== MASCOT ? SMALL / picture.height : 1;
      const place = atlas.insert(picture, picture.width * scale, picture.height * scale);
      if (!place) throw new Error(`合并纹理 ${path} 到图集失败, 无法使用这个皮肤了!!!`);
      const page = new CrowdPage(place, scale);
      if (path !== MASCOT) pages.add(page);
      return page;
    } finally {
      file.release();
    }
  }

  get x(): number {
    return this.place.x;
  }

  get y(): number {
    return this.place.y;
  }

  protected override free(): void {
    pages.delete(this);
    atlas!.delete(this.place);
  }
}

/** All costumes on one sheet: for many mibos at once, as long as there is room for their costumes. */
export const crowd = wardrobe(CrowdPage, () => {
  sheet ??= atlas && new Picture(atlas.sheet);
  return sheet;
});

/** Takes every costume off the sheet. Those that come from now on are small, or as they were drawn. */
export function clearCrowd(isSmallNow: boolean): void {
  isSmall = isSmallNow;
  for (const page of [...pages]) page.destroy();
}
