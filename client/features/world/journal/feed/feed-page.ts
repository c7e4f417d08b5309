/*
 * Builds the feed: a masked scroll view, a picture for when it is blank, and the function that
 * makes its rows. `WorldDynamic1` asks `makeRow` for a row by the kind of event; the row comes
 * back with its nodes laid out and its component attached, but without content. The component's
 * `init` fills it from the entry later. Postcards and tickets share their builders, so kinds
 * differ mainly in what lies on the stamp.
 */
import { Mask, Node, ScrollView } from '#engine';
import { WorldEventType } from '#schema/world';
import { avatar } from '#ui/avatar/avatar-views';
import type { HeadAtlasDialogBase } from '#ui/avatar/head-atlas-dialog-base';
import { itemIcon } from '#ui/item/item-views';
import { button, picture, richText, tag, text } from '#ui/kit';
import { miboFigure } from '#ui/mascot/figure';
import { colours, faded, texts } from '#ui/theme';
import { PAGE } from '../page';
import { DynamicItem1, DynamicItem2, DynamicItem4, DynamicItem5, type WorldDynamicItem } from './dynamic-items';
import { DynamicItem3, DynamicItem6, DynamicItemCard } from './prize-items';
import { WorldDynamic1 } from './world-dynamic1';

const WIDTH = 596;
/** The middle of a postcard's written side. */
const WRITING = 124;
const quiet = faded(texts.mark);

/**
 * The anchor is at the bottom, so children count their `y` upwards from the row's lower edge: a
 * ticket 112 high has its ground at 56, a postcard 250 high at 125.
 */
const rowOf = (parent: Node, name: string, height: number) =>
  parent.addChild(new Node({ name, width: WIDTH, height, anchorY: 0 }));

/** A ticket with a sign and one line. */
function ticket(parent: Node, sign: string) {
  const node = rowOf(parent, sign, 112);
  picture(node, 'journal/ticket', { y: 56 });
  picture(node, `journal/sign-${sign}`, { x: -240, y: 58 });
  return { node, words: richText(node, '', texts.line, { x: -178, y: 58, anchorX: 0 }) };
}

/** A postcard. Callers put the picture into its `stamp`. */
function postcard(parent: Node, name: string, tint: number) {
  const node = rowOf(parent, name, 250);
  picture(node, 'journal/postcard', { y: 125 });
  const stamp = picture(node, 'journal/stamp', { name: 'stamp', x: -176, y: 126, width: 196, height: 204, tint }).node;
  // This is the ordinary tint of the tape. Only the costume row passes the tape on to its
  // component, which recolours it for costumes of the activity.
  const titleBg = picture(node, 'journal/tape', {
    x: WRITING,
    y: 228,
    width: 200,
    height: 50,
    angle: -2,
    tint: 0xf2bfcd,
  }).node;
  text(titleBg, '通关奖励', texts.note);
  return { node, stamp, titleBg };
}

/** The words on a postcard, about its prize and the player who helped. */
function writing(node: Node, heads: HeadAtlasDialogBase, lines = 1) {
  // The two boxes share one place because `PrizeItem.init` shows just one of them. More than one
  // line moves both upwards to make room for a taller label.
  const commonBox = text(node, '你获得了', quiet, { x: WRITING, y: lines > 1 ? 184 : 164 }).node;
  // The head, 60 wide around -116, ends at -86, and both texts start at -76, which leaves a gap of
  // 10.
  const helpedBox = node.addChild(new Node({ name: 'helper', x: WRITING, y: lines > 1 ? 168 : 160 }));
  const helperHead = avatar(helpedBox, 60, { x: -116 });
  const helperName = text(
    helpedBox,
    '',
    { ...texts.mark, colour: colours.night },
    { x: -76, y: 16, anchorX: 0, width: 226, height: 36, align: 'left', overflow: 'name' },
  );
  text(helpedBox, '帮助你获得', quiet, { x: -76, y: -16, anchorX: 0 });
  const room = { width: 300, height: lines > 1 ? 108 : 52, overflow: 'shrink' } as const;
  // The label gets no `y` here, since `PrizeItem.init` sets it according to whether somebody
  // helped.
  const label = text(node, '', lines > 1 ? texts.note : texts.heading, { x: WRITING, ...room });
  return { label, commonBox, helpedBox, helperHead, helperName, heads };
}

/**
 * A kind without an entry here gets a date row from `makeRow`. A new kind of event therefore needs
 * its own builder, or it shows up as a date.
 */
const rowsByKind: Partial<Record<WorldEventType, (parent: Node, heads: HeadAtlasDialogBase) => WorldDynamicItem>> = {
  [WorldEventType.identity](parent) {
    const { node, words } = ticket(parent, 'area');
    return node.add(DynamicItem1, { words });
  },
  [WorldEventType.help](parent) {
    const { node, words } = ticket(parent, 'help');
    return node.add(DynamicItem2, { words });
  },
  [WorldEventType.skin](parent, heads) {
    const { node, stamp, titleBg } = postcard(parent, 'costume', 0xd6ecff);
    const mibo = miboFigure(stamp, { y: -76, scale: 0.54 });
    const badge = tag(stamp, '活动', 'coral', { x: -58, y: 90, angle: 8 }).node;
    text(node, '咪波!', quiet, { x: WRITING, y: 42 });
    // `writing` returns its nodes under the field names of `PrizeItem`, so spreading the result
    // fills those fields. A renamed field has to change in both places.
    return node.add(DynamicItem3, { ...writing(node, heads), mibo, badge, titleBg });
  },
  [WorldEventType.gift](parent) {
    const { node, stamp } = postcard(parent, 'prize', 0xffe9a8);
    // This row isn't a `PrizeItem`: it has no helper and no label, and its component handles the
    // phone line and the button instead.
    return node.add(DynamicItem4, {
      icon: stamp.addChild(new Node({ name: 'icon', width: 150, height: 150 })),
      amount: text(stamp, '', texts.label, { y: -70 }),
      phone: text(node, '', texts.note, { x: WRITING, y: 154 }),
      claim: button(node, '', { name: 'claim', size: 'small', paint: 'sun', width: 190, x: WRITING, y: 72 }),
    });
  },
  [WorldEventType.block](parent, heads) {
    const { node, stamp } = postcard(parent, 'blocks', 0xd3f3e2);
    // Fills the stamp row by row: index 0 is at the upper left, 1 upper right, 2 lower left and 3
    // lower right. All start hidden until `showPrize` knows how many there are.
    const corner = (index: number) => ({ x: index % 2 ? 38 : -38, y: index < 2 ? 40 : -40, active: false });
    const blocks = Array.from({ length: 4 }, (_, index) => itemIcon(stamp, 78, corner(index)));
    // The coin lies in the middle at nearly twice the size, because it takes the place of all four
    // blocks.
    return node.add(DynamicItem6, { ...writing(node, heads), blocks, coin: itemIcon(stamp, 140, { active: false }) });
  },
  [WorldEventType.card](parent, heads) {
    const { node, stamp } = postcard(parent, 'cards', 0xe9ddff);
    // The slots are left without position or angle, since the fan depends on how many cards there
    // are.
    const slots = Array.from({ length: 3 }, () =>
      stamp.addChild(new Node({ name: 'card', scale: 0.52, active: false })),
    );
    // Three lines, as each of the up to three cards puts its name on a line of its own.
    return node.add(DynamicItemCard, { ...writing(node, heads, 3), slots });
  },
};

function dateRow(parent: Node): WorldDynamicItem {
  const node = rowOf(parent, 'date', 30);
  picture(node, 'journal/date', { y: 15 });
  return node.add(DynamicItem5, { label: text(node, '', quiet, { y: 15 }) });
}

export function feedPage(node: Node, heads: HeadAtlasDialogBase): WorldDynamic1 {
  // View and content are both anchored at the bottom, so the content grows upwards from the page's
  // lower edge as its height increases.
  const view = node.addChild(new Node({ name: 'feed', ...PAGE, anchorY: 0, y: -PAGE.height / 2 }));
  view.add(Mask);
  const content = view.addChild(new Node({ name: 'content', width: PAGE.width, height: 0, anchorY: 0 }));
  // The tip is a child of this picture, so the two appear and vanish together.
  const blank = picture(node, 'journal/blank', { y: -130, active: false }).node;
  return node.add(WorldDynamic1, {
    scroll: view.add(ScrollView, { content }),
    tip: text(blank, '', faded(texts.line), { y: -170 }),
    makeRow: (parent, kind) => (rowsByKind[kind] ?? dateRow)(parent, heads),
  });
}
