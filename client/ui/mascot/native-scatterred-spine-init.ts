import { Log } from '#core/log';
import { assets, Bytes, Component, clock, Picture, type Progress, Text } from '#engine';
import { MASCOT, pathOfPage, skeletonDataMap, wardrobe } from './wardrobe';

/** How many pages begin to load in a frame. */
const PER_FRAME = 5;

/** The file of a page of costumes, not yet decoded: all of them at once would fill a phone's memory. */
interface NativeTexture {
  name: string;
  tex: Uint8Array;
}

const loadTexts = () => Promise.all([assets.load(`${MASCOT}.json`, Text), assets.load(`${MASCOT}.atlas`, Text)]);

/** Our own app has all costumes at hand. This reads the mascot while the app looks for updates. */
export class NativeScatterredSpineInit extends Component {
  /** From now on every mibo is of one skeleton, whose pages are decoded from these files when they are first worn. */
  static async setNativeSkeleton(textures: readonly NativeTexture[]): Promise<void> {
    const files = new Map(textures.map(({ name, tex }) => [pathOfPage(name), tex]));
    const page = {
      // A page that couldn't be read before is read now.
      load: async (path: string) => Picture.decode(files.get(path) ?? (await readPage(path))),
    };
    const native = wardrobe(page, (file) => assets.find<Picture>(pathOfPage(file), page));
    skeletonDataMap.set('native-skin', native);
    // If this fails, the first mibo tries again.
    await assets.hold(MASCOT, native.mascot).catch((error) => Log.Warn('咪波骨骼创建失败', error));
  }

  /** Reads all pages, a few in each frame, and makes the skeleton of those that could be read. */
  static async preload(progress: Progress): Promise<void> {
    // After a logout the game starts once more in the same run.
    if (skeletonDataMap.has('native-skin')) return;
    const [, atlas] = await loadTexts();
    const names = atlas.content.match(/^\w+(?=\.png$)/gm) ?? [];
    const textures: NativeTexture[] = [];
    let done = 0;
    const read = async (name: string): Promise<void> => {
      try {
        textures.push({ name, tex: await readPage(pathOfPage(name)) });
      } catch (error) {
        Log.Warn('咪波纹理加载失败', name, error);
      }
      progress(++done, names.length);
    };
    progress(0, names.length);
    const reads: Promise<void>[] = [];
    for (const waiting = [...names]; waiting.length > 0; ) {
      await new Promise<void>((next) => clock.once('afterDraw', () => next()));
      reads.push(...waiting.splice(-PER_FRAME).map(read));
    }
    await Promise.all(reads);
    await NativeScatterredSpineInit.setNativeSkeleton(textures);
  }

  protected override onStart(): void {
    loadTexts().catch((error) => Log.Warn('咪波数据加载失败', error));
  }
}

const readPage = async (path: string): Promise<Uint8Array> => (await assets.load(`${path}.webp`, Bytes)).content;
