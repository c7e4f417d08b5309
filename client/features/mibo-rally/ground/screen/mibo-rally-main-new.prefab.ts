/*
 * Builds the node tree of the main screen and hands its parts to the components that run it.
 * `build` adds the sky first, then the ground, the layer with the buttons, the invitation and the
 * guide. The helpers return their parts under the field names of the components, so that `build`
 * can spread them into `RallyField`, `RallyButtons` and `RallyCounters`. `MiboRallyNewMain` gets
 * these three and the remaining parts.
 */
import { Align, assets, Node, type PrefabSource, prefab, SkeletonData } from '#engine';
import { HeadAtlasDialogBase } from '#ui/avatar/head-atlas-dialog-base';
import { UiButton } from '#ui/button/ui-button';
import { caption, iconButton, picture, pill, redDot, tag } from '#ui/kit';
import { BELOW_VERSION } from '#ui/layers/font-tips-layer';
import { swing } from '#ui/motion';
import { RedDotUi } from '#ui/red-dot/red-dot-ui';
import { type Paint, texts } from '#ui/theme';
import { guideOverlay } from '../guide/guide-overlay';
import { rallyHead } from '../parts/mibo-rally-head';
import { bigItems, INGOT_ICON, image, MUSHROOM_ICON, smallItems } from '../parts/pictures';
import { PULLER } from '../parts/pulling-mibo';
import { invitationPanel } from './invitation-panel';
import { myGold } from './mibo-rally-my-gold';
import { MiboRallyNewMain } from './mibo-rally-new-main';
import { lightSign } from './mibo-rally-planet-light-sign';
import { refreshSweep } from './mibo-rally-refresh-ani';
import { RallyButtons } from './rally-buttons';
import { RallyCounters } from './rally-counters';
import { RallyField } from './rally-field';

const edges = { left: 0, right: 0, top: 0, bottom: 0 };

/** How far the moon and the tracks are from the screen's upper edge, and the tracks from its lower edge. */
const HORIZON = 236;
/**
 * Together these two take 310 + 160 = 470 from the height, and the tracks share what remains.
 */
const ABOVE = 310;
const BELOW = 160;

/** The ores on the ridges between the tracks: the kind of each, and its place from the middle of the ground. */
const ORES = [
  [1, -180, 84],
  [2, 60, 122],
  [1, 180, -96],
  [2, -60, -126],
] as const;

/**
 * Returns the node and not the `Align`, so that calls can be nested. Each call adds another
 * `Align`, and one node can have several.
 */
const aligned = (node: Node, to: Partial<Align>): Node => node.add(Align, to).node;

/** All that slides away when another ground is chosen. */
function scene(parent: Node, heads: HeadAtlasDialogBase) {
  // The sky and the stars aren't in here, so they stay in place while the ground slides.
  const content = aligned(parent.addChild(new Node('content')), { to: 'screen', ...edges });
  // This part keeps clear of the notch, as the buttons do.
  const stand = aligned(content.addChild(new Node('stand')), { to: 'screen', top: 1, bottom: 1 });
  // A second `Align` for the width, without `to: 'screen'`, so the stand follows `content`
  // sideways and slides with it.
  aligned(stand, { left: 0, right: 0 });
  // The moon begins at 236 - 70 = 166 from the top. The negative edges let it reach beyond the
  // stand at the sides and at the bottom.
  aligned(picture(stand, image('moon')).node, { left: -1, right: -1, top: HORIZON - 70, bottom: -200 });
  // The crater reaches 36 beyond the tracks at both ends: 310 - 36 = 274 from the top and 160 - 36
  // = 124 from the bottom.
  const crater = aligned(picture(stand, image('crater')).node, { top: ABOVE - 36, bottom: BELOW - 36 });
  // The ores are children of the crater, so their places count from its middle and move with it.
  for (const [kind, x, y] of ORES) picture(crater, image(`ore-${kind}`), { name: 'ore', x, y });
  const planetLightSign = lightSign(stand, heads);
  aligned(planetLightSign.node, { top: 204 });
  // With the anchor at 0, heights in the container count upwards from its lower edge.
  const container = stand.addChild(new Node({ name: 'battle-item-container', anchorY: 0 }));
  aligned(container, { top: ABOVE, bottom: BELOW });
  return {
    planetLightSign,
    sceneContentNode: content,
    battleItemContainerNode: container,
    refreshAniComp: refreshSweep(stand, { y: -60 }),
  };
}

function tile(parent: Node, name: string, words: string, path: string, paint: Paint = 'white') {
  // The gift is just there to build the button; the next line puts the real picture in its place.
  const made = iconButton(parent, 'gift', words, { name, paint });
  made.icon.picture = assets.picture(path);
  return made;
}

const dot = (parent: Node, path: RedDotUi['path']) => redDot(parent, '', { x: 42, y: 42 }).node.add(RedDotUi, { path });

function topBar(parent: Node) {
  const corner = (side: 'left' | 'right') => {
    const node = parent.addChild(new Node({ name: side, width: 96, height: 96 }));
    // The name of the side is also the name of the edge, so one helper serves both corners.
    return aligned(node, { to: 'screen', [side]: 16, top: BELOW_VERSION });
  };
  const [left, right] = [corner('left'), corner('right')];
  const rank = tile(left, 'rank-btn', '排行', 'ui/icon-rank');
  const msg = tile(right, 'msg-btn', '消息', 'ui/icon-mail');
  // The second tile of each corner hangs 126 below the first.
  for (const { node } of [rank, msg]) node.y = -126;
  dot(msg.node, 'game,miboRally,msg');
  const home = tile(left, 'home-btn', '回家', 'ui/icon-back', 'sun');
  // It has the same place as the back button, so the two mustn't show together.
  home.node.active = false;

  const middle = aligned(parent.addChild(new Node({ name: 'top', height: 100 })), { to: 'screen', top: 16 });
  const time = pill(middle, '', { name: 'time', x: -176, width: 146, height: 56, style: texts.mark });
  return {
    backBtn: tile(left, 'back-btn', '', 'ui/icon-back', 'coral').button,
    homeBtn: home.button,
    rankBtn: rank.button,
    ruleBtn: tile(right, 'rule-btn', '', 'ui/icon-help', 'lilac').button,
    msgBtn: msg.button,
    titleNode: picture(middle, image('title'), { name: 'title', x: 40 }).node,
    lordHeadNode: rallyHead(middle, 100, { name: 'lord', active: false }),
    activityRemainTimeLabel: time.label,
  };
}

/** Two buttons that lead nowhere in this game, so they stay hidden. */
function unused(parent: Node): void {
  const redPacket = caption(parent, '红包兑换', { name: 'red-packet-btn' }).node;
  dot(redPacket, 'game,miboRally,redPacket');
  for (const node of [redPacket, parent.addChild(new Node('link-game-btn'))]) node.add(UiButton).node.active = false;
}

function bottomBar(parent: Node) {
  const bar = aligned(parent.addChild(new Node({ name: 'bottom', height: 100 })), { to: 'screen', bottom: 34 });
  const row = [
    tile(bar, 'mibos-btn', '空闲', image('worker')),
    tile(bar, 'rob-btn', '串门', image('raider')),
    tile(bar, 'power-btn', '蘑菇', MUSHROOM_ICON),
    tile(bar, 'mushroom-btn', '商店', 'ui/icon-shop'),
    tile(bar, 'exchange-btn', '兑换', INGOT_ICON, 'lilac'),
    tile(bar, 'refresh-btn', '刷新', image('tractor-icon'), 'sun'),
  ] as const;
  // The six tiles stand at -300, -180, -60, 60, 180 and 300. The 2.5 is the middle of places 0 to
  // 5 and must change with the number of tiles.
  row.forEach(({ node }, place) => {
    node.x = 120 * (place - 2.5);
  });
  // The names go by position, and a changed order in `row` would still compile. The shop is the
  // tile named `mushroom-btn`, while `power-btn` shows the mushrooms.
  const [mibos, rob, power, shop, exchange, refresh] = row;
  // The dot keeps clear of the countdown beside it.
  dot(exchange.node, 'game,miboRally,reward').node.x = -42;
  unused(bar);
  const above = { y: 58 };
  // A grey twin of the tractor, hidden at first. The counters get both pictures.
  const waiting = picture(refresh.node, image('tractor-icon'), { name: 'refresh-btn-icon', y: 5, active: false });
  waiting.grey = true;
  refresh.icon.node.name = 'icon-can-refresh2';
  swing(refresh.icon.node, 0.4, { angle: 6 }, { angle: -6 });
  return {
    buttons: {
      myMibosBtn: mibos.button,
      robBtn: rob.button,
      powerBtn: power.button,
      mushroomBtn: shop.button,
      exchangeBtn: exchange.button,
      refreshBtn: refresh.button,
    },
    counters: {
      idleMiboLabel: tag(mibos.node, '0/0', 'white', above).label,
      powerAmountLabel: tag(power.node, 'x0', 'white', above).label,
      remainRefreshTimeLabel: caption(refresh.node, '', { ...above, scale: 0.92 }).label,
      canRefreshIcon: refresh.icon.node,
      refreshBtnIcon: waiting.node,
    },
  };
}

function build(): Node {
  const node = new Node('mibo-rally');
  // Comes first, because the sign in the scene needs the atlas for its heads.
  const atlasComp = node.add(HeadAtlasDialogBase, { atlasConfig: { x: 1024, y: 80 } });
  aligned(picture(node, 'ui/sky-night', { name: 'sky' }).node, { to: 'screen', ...edges });
  aligned(picture(node, image('stars')).node, { to: 'screen', top: 0 });
  // The sign goes to the main component. What is left in `field` is what `RallyField` takes.
  const { planetLightSign, ...field } = scene(node, atlasComp);
  const ui = node.addChild(new Node('ui-layer'));
  // The head and the time label are taken out in the same way, so that `top` holds the fields for
  // `RallyButtons`.
  const { lordHeadNode, activityRemainTimeLabel, ...top } = topBar(ui);
  const { buttons, counters } = bottomBar(ui);
  // The fields are evaluated from top to bottom, so the invitation is added to the node before the
  // guide. Keep these two in order.
  return node.add(MiboRallyNewMain, {
    atlasComp,
    planetLightSign,
    lordHeadNode,
    field: node.add(RallyField, field),
    buttons: node.add(RallyButtons, { ...top, ...buttons }),
    counters: node.add(RallyCounters, { ...counters, activityRemainTimeLabel }),
    myGold: myGold(ui),
    supportNode: invitationPanel(node),
    guideManager: guideOverlay(node),
    smallItemSpriteFrameArray: smallItems(),
    bigItemSpriteFrameArray: bigItems(),
    goldIconUI: assets.picture(INGOT_ICON),
  }).node;
}

/**
 * The pictures are looked up while `build` runs, so it must not be called before the atlases are
 * there. `needs` comes after the spread and would replace an entry of that name from `prefab`.
 */
export default {
  ...prefab(build, 'rally-parts', 'rally-ground'),
  needs: [[PULLER, SkeletonData]],
} satisfies PrefabSource;
