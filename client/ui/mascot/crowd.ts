import { AssetHandler } from '#core/assets/asset-handler';
import { Futile } from '#core/calls';
import { Asset, type Kind, Picture, type SkeletonData } from '#engine';
import { Atlas, type Rect } from '#ui/atlas/reusable-atlas';
import { type CostumePage, MASCOT, UpdateTextureAtlasRegions, type Wardrobe, wardrobe } from './wardrobe';

const SIZE = 2048;
/** How high a page is when all costumes must find room at once. */
const SMALL = 36;
/** A page that finds no room tries these parts of its size: a soft costume is better than a wrong one. */
const SQUEEZES = [1, 0.7, 0.5];

/** The height of shrunk pages is a multiple of this. Pages of many heights would leave a fifth of the sheet unused. */
const SHELF = 16;

/** Once a sixth of the sheet is taken, a page takes the shelf below its size and not the nearest, to leave room. */
function onShelf(height: number, scale: number): number {
  if (scale >= 1) return 1;
  const isTight = [...costumes].reduce((sum, { area }) => sum + area, 0) > SIZE ** 2 / 6;
  return (Math.max(1, Math[isTight ? 'floor' : 'round']((height * scale) / SHELF)) * SHELF) / height;
}

let atlas: Atlas | null = null;
let sheet: Picture | null = null;
let isSmall = false;
const costumes = new Set<CrowdPage>();
/** How sharp each page was last wanted. */
const wishes = new Map<string, number>();

/** The pages of other figures that stand among mibos, by their paths. They stay where they are for the whole run. */
export const exSFData = new Map<string, CostumePage>();

/** A page on the sheet that a whole crowd is drawn from. */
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
      const isCostume = path.startsWith(`${MASCOT}_`);
      const wish = path === MASCOT ? 1 : (wishes.get(path) ?? 1);
      const scale = isCostume && isSmall ? SMALL / picture.height : onShelf(picture.height, wish);
      const page = CrowdPage.insert(picture, scale);
      if (!page) throw new Futile(`合并纹理 ${path} 到图集失败, 无法使用这个皮肤了!!!`);
      if (isCostume) costumes.add(page);
      return page;
    } finally {
      file.release();
    }
  }

  private static insert(picture: Picture, wanted: number): CrowdPage | null {
    atlas ??= new Atlas(SIZE, SIZE, 0, 0);
    for (const scale of SQUEEZES.map((part) => part * wanted)) {
      const place = atlas.insert(picture, picture.width * scale, Math.round(picture.height * scale));
      if (place) return new CrowdPage(place, scale);
    }
    return null;
  }

  get x(): number {
    return this.place.x;
  }

  get y(): number {
    return this.place.y;
  }

  get area(): number {
    return this.place.width * this.place.height;
  }

  protected override free(): void {
    costumes.delete(this);
    atlas!.delete(this.place);
  }
}

/** The whole sheet, or null before the first page lies on it. */
export function getAtlasTexture(): Picture | null {
  sheet ??= atlas && new Picture(atlas.sheet);
  return sheet;
}

/** All costumes on one sheet: for many mibos at once. A costume is as sharp as its first wearer wishes. */
export const crowd: Wardrobe = {
  ...wardrobe(CrowdPage, getAtlasTexture),
  wish: (path, sharpness) => void wishes.set(path, sharpness),
};

/** A figure of one page and one skin, such as a tomb, that is drawn from the crowd's sheet and so in its batches. */
export const amongTheCrowd: Kind<SkeletonData> = {
  async load(path, from) {
    // The mascot's own page has to be the first on the sheet.
    await from.load(MASCOT, crowd.mascot);
    const figure = await crowd.mascot.load(path, from);
    const page = from.find(path, CrowdPage)!;
    exSFData.set(path, page);
    UpdateTextureAtlasRegions(figure.skin('default')!, page);
    return figure;
  },
};

/** Takes every costume off the sheet. Later ones are small if `isSmallNow`, and else as sharp as they are wanted. */
export function clearCrowd(isSmallNow: boolean): void {
  isSmall = isSmallNow;
  for (const page of [...costumes]) page.destroy();
}
