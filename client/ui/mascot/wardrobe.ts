import { type Asset, assets, type Kind, Picture, SkeletonData, Text } from '#engine';
import { showToast } from '#host/sdk';

const FOLDER = 'mibo/dynamicAtlasSpine/';

/** The path of the mascot, and of the page with the first costume and what all costumes have in common. */
export const MASCOT = `${FOLDER}Mibos`;

export const pathOfPage = (file: string): string => FOLDER + file.replace('.png', '');

/** A page of costumes at its place on a texture. */
export interface CostumePage extends Asset {
  readonly x: number;
  readonly y: number;
  /** How much smaller it is than it was drawn. */
  readonly scale?: number;
}

/** A way to keep costumes. The mascot knows them all, but only the pages have their pictures. */
export interface Wardrobe {
  mascot: Kind<SkeletonData>;
  page: Kind<CostumePage>;
  /** Says, before a page is loaded, how sharp it has to be. */
  wish?(path: string, sharpness: number): void;
}

type Skin = NonNullable<ReturnType<SkeletonData['skin']>>;

/** The files of the pages on which a skin has its pictures. */
export const GetTextureAtlasAllPages = ({ attachments }: Skin): Set<string> =>
  new Set(attachments.map(({ region }) => region.page));

/** The file of the page on which a costume has its pictures. A costume has only one page. */
export const GetTextureAtlasPage = (skin: Skin): string | undefined => [...GetTextureAtlasAllPages(skin)][0];

/** Lets a skin find its pictures where their page lies now. */
export function UpdateTextureAtlasRegions(skin: Skin, page: CostumePage): void {
  for (const { region } of skin.attachments) region.movePage(page, page.scale);
}

/** Figures whose failure a toast has told. They are asked for again and again, but told only once. */
const told = new Set<string>();

export function wardrobe(page: Kind<CostumePage>, pictureOf: (file: string) => Picture | null): Wardrobe {
  const load: Kind<SkeletonData>['load'] = async (path, from) => {
    let texts: Text[] = [];
    let what = `咪波数据(${path})`;
    const lacksPage = (error: unknown): never => {
      what = path === MASCOT ? '咪波共享的纹理数据' : '额外纹理';
      throw error;
    };
    try {
      const [json, atlas] = await Promise.all([
        from.load(`${path}.json`, Text),
        from.load(`${path}.atlas`, Text),
        // This page comes before all others and stays, because the mascot looks for it at its own place.
        from.hold(path, page).catch(lacksPage),
      ]);
      texts = [json, atlas];
      const figure = new SkeletonData(json.content, atlas.content, pictureOf);
      told.delete(path);
      return figure;
    } catch (error) {
      // The texts made no skeleton, so the next load must read them anew.
      for (const text of texts) text.destroy();
      if (!told.has(path)) showToast({ title: `加载${what}失败(${error})`, icon: 'error' });
      told.add(path);
      throw error;
    }
  };
  return { mascot: { load }, page };
}

/** Each page is a texture of its own: for a few mibos at a time, in any costumes. */
export const singles = wardrobe(Picture, (file) => assets.find(pathOfPage(file), Picture));

/** Our own app has this in place of `singles`, as soon as it has read all pages. */
export const skeletonDataMap = new Map<'native-skin', Wardrobe>();
