import { Asset } from './asset';
import type { Assets } from './assets';
import { type Page, Picture } from './picture';

/** What a bundle says of an atlas: its page files, and where each picture is. */
export interface AtlasPlan {
  /** Pixels for one design unit. */
  scale: number;
  pages: string[];
  /** Page index, x, y, width, height, and for a sliced picture its left, top, right and bottom border. In pixels. */
  pictures: Record<string, number[]>;
}

/** Makes one picture of an atlas. */
export function cutPart(pages: { [index: number]: Page }, { scale, pictures }: AtlasPlan, path: string): Picture {
  const [page, ...pixels] = pictures[path]!;
  const [x, y, width, height, left, top, right, bottom] = pixels.map((each) => each / scale) as [
    number,
    number,
    number,
    number,
    ...number[],
  ];
  const borders = left === undefined ? null : { left, top: top!, right: right!, bottom: bottom! };
  return Object.assign(new Picture(pages[page!]!, { x, y, width, height }, borders), { name: path });
}

/** The pictures of an atlas. As long as somebody holds the atlas, they are at hand without waiting. */
export class Atlas extends Asset {
  private readonly pictures = new Map<string, Picture>();

  constructor(
    private readonly plan: AtlasPlan,
    /** The caller holds them, and the atlas takes over the holds. */
    private readonly pages: readonly Page[],
  ) {
    super();
  }

  /** @internal */
  static load(name: string, from: Assets): Promise<Atlas> {
    return from.loadAtlas(name);
  }

  has(path: string): boolean {
    return path in this.plan.pictures;
  }

  picture(path: string): Picture {
    let picture = this.pictures.get(path);
    if (!picture?.isValid) {
      picture = cutPart(this.pages, this.plan, path);
      this.pictures.set(path, picture);
    }
    return picture;
  }

  protected override free(): void {
    for (const picture of this.pictures.values()) if (picture.refCount === 0) picture.destroy();
    for (const page of this.pages) page.decRef();
  }
}
