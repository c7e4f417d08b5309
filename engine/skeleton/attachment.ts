import { Matrix } from 'pixi.js';
import type { Region } from './atlas';
import type { AttachmentJson, SkinJson } from './format';
import { placeOf } from './place';

/** Red, green, blue and alpha from 0 to 1. */
export type Colour = readonly [number, number, number, number];

export const WHITE: Colour = [1, 1, 1, 1];

export function colourOf(digits: string | undefined): Colour {
  if (!digits) return WHITE;
  return [0, 2, 4, 6].map((at) => Number.parseInt(digits.slice(at, at + 2) || 'ff', 16) / 255) as unknown as Colour;
}

/** A picture that a slot may show, at its place on the slot's bone. */
export class Attachment {
  readonly colour: Colour;
  /** @internal */ readonly place = new Matrix();
  /** @internal The box of the region's pixels around the attachment's middle; y down. */
  readonly box: { left: number; top: number; width: number; height: number };

  constructor(
    readonly name: string,
    readonly slot: string,
    readonly region: Region,
    json: AttachmentJson,
  ) {
    const { width, height, x = 0, y = 0, rotation = 0, scaleX = 1, scaleY = 1 } = json;
    this.colour = colourOf(json.color);
    placeOf(this.place, { x, y, rotation, scaleX, scaleY, shearX: 0, shearY: 0 });
    // Clear edges that were cut off the region still count in the attachment's size.
    const { full } = region;
    const unitX = width / (full.width || region.width);
    const unitY = height / (full.height || region.height);
    const pixels = { width: region.width * unitX, height: region.height * unitY };
    const top = height / 2 - full.below * unitY - pixels.height;
    this.box = { left: full.left * unitX - width / 2, top, ...pixels };
  }
}

/** A set of attachments: a costume. */
export class Skin {
  readonly name: string;
  /** Slot by slot, in the order of the file. Those whose region the atlas text lacks are missing. */
  readonly attachments: readonly Attachment[];
  private readonly byName = new Map<string, Attachment>();

  constructor(json: SkinJson, regions: ReadonlyMap<string, Region>) {
    this.name = json.name;
    for (const [slot, attachments] of Object.entries(json.attachments ?? {})) {
      for (const [key, attachment] of Object.entries(attachments)) {
        const { type = 'region', name = key, path = name } = attachment;
        if (type !== 'region') throw new Error(`"${name}" is a ${type}: skeletons here are made of regions only`);
        const region = regions.get(path);
        if (region) this.byName.set(`${slot}/${key}`, new Attachment(name, slot, region, attachment));
      }
    }
    this.attachments = [...this.byName.values()];
  }

  /** What the skin has for a slot under a name. */
  find(slot: string, name: string): Attachment | null {
    return this.byName.get(`${slot}/${name}`) ?? null;
  }
}
