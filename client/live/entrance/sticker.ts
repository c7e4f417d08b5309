import { type Component, Label, Node, type PrefabSource, prefab } from '#engine';
import { UiButton } from '#ui/dialog';
import { picture, redDot, text, write } from '#ui/kit';
import type { RedDotPath } from '#ui/red-dot/red-dot-tree';
import { RedDotUi } from '#ui/red-dot/red-dot-ui';
import { type Paint, texts } from '#ui/theme';
import type { MainBtnBase } from '../button/main-btn-base';
import { ActEntranceComp } from './act-entrance-comp';

export interface StickerLook {
  name: string;
  /** Its atlas must be loaded, and so must `act`, the atlas of stickers. */
  picture: string;
  paint?: Paint;
  /** The path of the red dot that it shows. */
  dot?: RedDotPath;
}

export interface Sticker {
  node: Node;
  mainBtn: UiButton;
  /** On the ribbon. It shows the name until it gets a time. Then the name stands above the ribbon. */
  remainTimeLabel: Label;
  /** Hidden at first, unless it follows a `dot`. */
  redDot: Node;
}

/** The words on the ribbon. While they aren't the sticker's name, the name is shown above them. */
class RibbonWords extends Label {
  title: Label | null = null;

  override get text(): string {
    return super.text;
  }
  override set text(words: string) {
    super.text = words;
    if (this.title) this.title.node.active = words !== '' && words !== this.title.text;
  }
}

/** The look of all buttons in slots: a round sticker, with a ribbon for its time or its name. */
export function sticker({ name, picture: path, paint = 'lilac', dot }: StickerLook): Sticker {
  const size = { width: 120, height: 120 };
  const node = new Node({ name, ...size });
  // The slot scales the root, and a finger scales the body.
  const body = node.addChild(new Node({ name: 'body', ...size }));
  picture(body, `act/sticker-${paint}`, { y: 10 });
  const sign = picture(body, path, { y: 15 }).node;
  sign.scale = 66 / Math.max(sign.width, sign.height);
  const ribbon = picture(body, 'act/ribbon', { name: 'ribbon', y: -42 }).node;
  const inRibbon = { width: 128, height: 34, overflow: 'shrink' } as const;
  const time = write(new Node('text').add(RibbonWords), ribbon, name, texts.mark, inRibbon);
  const above = { name: 'title', y: -10, width: 144, height: 40, overflow: 'shrink', active: false } as const;
  time.title = text(body, name, texts.label, above);
  const mark = redDot(body, '', { x: 38, y: 48, scale: 0.66, active: dot !== undefined }).node;
  if (dot) mark.add(RedDotUi, { path: dot });
  return { node, mainBtn: body.add(UiButton), remainTimeLabel: time, redDot: mark };
}

/** A prefab with a sticker. It loads the atlas of stickers, too. */
export const stickerPrefab = (build: () => Node, ...atlases: string[]): PrefabSource =>
  prefab(build, 'act', ...atlases);

/** The whole prefab of a button with nothing but a sticker. */
export const activityBtnPrefab = (
  type: new () => Component & { mainBtn: UiButton; remainTimeLabel: Label | null },
  look: StickerLook,
  ...atlases: string[]
): PrefabSource =>
  stickerPrefab(
    () => {
      const { node, mainBtn, remainTimeLabel } = sticker(look);
      return node.add(type, { mainBtn, remainTimeLabel }).node;
    },
    ...atlases,
  );

/** The whole prefab of an act's entrance with nothing but a sticker. */
export const entrancePrefab = (look: StickerLook, ...atlases: string[]): PrefabSource =>
  activityBtnPrefab(ActEntranceComp, look, ...atlases);

/** The whole prefab of a `MainBtnBase` with nothing but a sticker. */
export const mainBtnPrefab = (type: new () => MainBtnBase, look: StickerLook, ...atlases: string[]): PrefabSource =>
  stickerPrefab(
    () => {
      const { node, mainBtn, remainTimeLabel, redDot } = sticker(look);
      return node.add(type, { btn: mainBtn, timeTxt: remainTimeLabel, redDot }).node;
    },
    ...atlases,
  );
