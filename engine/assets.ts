import { Rectangle, Texture, TextureSource } from 'pixi.js';
import { type Borders, Picture } from './asset';
import { machine } from './machine/machine';

/** What `content/` says of a bundle: where each picture lies on which page. */
interface Manifest {
  atlases: Record<string, { scale: number; pages: string[]; pictures: Record<string, number[]> }>;
}

/** The game's own files, loaded an atlas at a time and found by path. */
export class Assets {
  private folder = '';
  private manifest: Manifest = { atlases: {} };
  private readonly pictures = new Map<string, Picture>();

  /** Reads what a bundle holds; its files lie beside that file. */
  async open(address: string): Promise<void> {
    this.folder = address.slice(0, address.lastIndexOf('/') + 1);
    this.manifest = JSON.parse(new TextDecoder().decode(await machine().read(address)));
  }

  /** Loads the pages of an atlas; its pictures can be had at once from then on. */
  async loadAtlas(name: string): Promise<void> {
    const atlas = this.manifest.atlases[name];
    if (!atlas) throw new Error(`There is no atlas "${name}": add content/pictures/${name}.ts`);
    const pages = await Promise.all(atlas.pages.map((page) => this.loadPage(page, atlas.scale)));
    for (const [path, [page, x, y, width, height, ...borders]] of Object.entries(atlas.pictures)) {
      const frame = new Rectangle(x! / atlas.scale, y! / atlas.scale, width! / atlas.scale, height! / atlas.scale);
      const [left, top, right, bottom] = borders.map((border) => border / atlas.scale);
      const sliced: Borders | null = left === undefined ? null : { left, top: top!, right: right!, bottom: bottom! };
      this.pictures.set(path, new Picture(new Texture({ source: pages[page!]!, frame }), sliced, false));
    }
  }

  /** A picture whose atlas is loaded. */
  picture(path: string): Picture {
    const picture = this.pictures.get(path);
    if (!picture) throw new Error(`The picture "${path}" isn't loaded: does the prefab name its atlas?`);
    return picture;
  }

  private async loadPage(file: string, resolution: number): Promise<TextureSource> {
    const resource = await machine().decodePicture(await machine().read(this.folder + file));
    return TextureSource.from({ resource, resolution, alphaMode: 'premultiplied-alpha' });
  }
}

export const assets = new Assets();
