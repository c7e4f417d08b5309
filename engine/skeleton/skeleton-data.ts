import { Asset, allHeld } from '../assets/asset';
import { type Assets, withoutEnding } from '../assets/assets';
import { Text } from '../assets/files';
import { Picture } from '../assets/picture';
import { Animation } from './animation';
import { type PageResolver, type Region, readAtlas } from './atlas';
import { type Attachment, Skin } from './attachment';
import type { AnimationJson, SkeletonJson, SkinJson } from './format';
import { Pose } from './pose';

/** What all skeletons of a kind share: bones, slots, skins and animations, and where their pictures are. */
export class SkeletonData extends Asset {
  private readonly json: SkeletonJson;
  private readonly regions: ReadonlyMap<string, Region>;
  private readonly skinSources: ReadonlyMap<string, SkinJson>;
  private readonly skins = new Map<string, Skin>();
  private readonly animations = new Map<string, Animation>();
  /** The pictures that were loaded with the skeleton, and are freed with it. */
  private pictures: Picture[] = [];

  /**
   * `json` is the text of the skeleton, or the text already parsed. Pages are asked for when a region is drawn; while
   * there is no picture for a page, its regions are left out.
   */
  constructor(json: string | SkeletonJson, atlas: string, page: PageResolver) {
    super();
    this.json = typeof json === 'string' ? (JSON.parse(json) as SkeletonJson) : json;
    this.regions = readAtlas(atlas, page);
    if (!this.json.bones || (atlas && this.regions.size === 0)) throw new Error('These files are no skeleton');
    this.skinSources = new Map(this.json.skins?.map((skin) => [skin.name, skin]));
  }

  /** @internal A skeleton with all its pages, which lie beside it. */
  static async load(path: string, from: Assets): Promise<SkeletonData> {
    const [json, atlas] = await Promise.all(
      ['json', 'atlas'].map(async (ending) => (await Text.decode(await from.read(path, ending))).content),
    );
    const pages = new Map<string, Picture>();
    const data = new SkeletonData(json!, atlas!, (page) => pages.get(page) ?? null);
    const names = [...new Set([...data.regions.values()].map((region) => region.page))];
    const folder = path.slice(0, path.lastIndexOf('/') + 1);
    data.pictures = await allHeld(names.map((name) => from.hold(folder + withoutEnding(name), Picture)));
    names.forEach((name, index) => void pages.set(name, data.pictures[index]!));
    return data;
  }

  get skinNames(): string[] {
    return [...this.skinSources.keys()];
  }

  get animationNames(): string[] {
    return Object.keys(this.json.animations ?? {});
  }

  // Skins and animations are read when they are first used: there are hundreds, and a screen shows a few.
  skin(name: string): Skin | null {
    const source = this.skinSources.get(name);
    if (source && !this.skins.has(name)) this.skins.set(name, new Skin(source, this.regions));
    return this.skins.get(name) ?? null;
  }

  animation(name: string): Animation | null {
    const source: AnimationJson | undefined = this.json.animations?.[name];
    if (source && !this.animations.has(name)) {
      this.animations.set(name, new Animation(name, source, this.json));
    }
    return this.animations.get(name) ?? null;
  }

  /** What a skin has for a slot, or else what the skin "default" has. */
  attachment(skin: string, slot: string, name: string): Attachment | null {
    return this.skin(skin)?.find(slot, name) ?? this.skin('default')?.find(slot, name) ?? null;
  }

  /** @internal */
  newPose(): Pose {
    return new Pose(this.json.bones, this.json.slots ?? []);
  }

  protected override free(): void {
    for (const region of this.regions.values()) region.free();
    for (const picture of this.pictures) picture.decRef();
  }
}
