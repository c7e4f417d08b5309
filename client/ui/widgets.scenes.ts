/*
 * Sets up named scenes that show the shared widgets with content in them. Most open a `board`, lay
 * a `well` on its panel and fill that with players of the server's town or with fixed words.
 * `playerRow` makes a row together with the function that fills it, and the long list, the
 * rankings and the layers share it. Scenes that need an atlas wait for it before they build, and
 * some let a moment pass before they measure or scroll.
 */
import { Atlas, assets, Mask, Node, scenes } from '#engine';
import { pass } from '#engine/testing';
import { type RunningGame, scene } from '#testing';
import { AutoLayerContainer } from './auto-layer/auto-layer-container';
import { AutoLayerItem } from './auto-layer/auto-layer-item';
import { avatar, playerAvatar, playerFigure } from './avatar/avatar-views';
import { HeadAtlasDialogBase } from './avatar/head-atlas-dialog-base';
import { GifPlayer } from './gif/gif-player';
import { button, dialog, icon, list, picture, pill, row, tag, text, well } from './kit';
import { UiDynamicTemplateItem } from './list/ui-dynamic-template-item';
import { UiScrollTopList } from './list/ui-scroll-base';
import { UiScrollTopList1 } from './list/ui-scroll-base1';
import { CarouselCard, UiScrollCard } from './list/ui-scroll-card';
import { miboFigure } from './mascot/figure';
import { ResourcesPicDisplay } from './resources-pic-display';
import { type Row, rows } from './rows';
import { speechBubble } from './speech-bubble';
import { SplineSprite } from './spline/spline-sprite';
import { MultiTabContent } from './tabs/multi-tab-base';
import { choiceSwitch, tabBar } from './tabs/tab-views';
import { colours, faded, texts } from './theme';

interface Player {
  nickName: string;
  avatar: string;
}

/** A dialog to show widgets on, with an atlas for faces. */
function board(title: string, height = 1000) {
  const { node, panel } = dialog('widgets', title, 660, height);
  scenes.root!.addChild(node);
  // This component sits on the dialog's own node and is handed on to the rows and avatars, so the
  // faces on a board go through one holder.
  return { panel, heads: node.add(HeadAtlasDialogBase) };
}

/**
 * Places beyond 500 start again with the first resident: place 7776 is resident 276. The spread
 * makes a new object each time, so two places with the same resident are still different players.
 * If the town had fewer residents than the places need, spreading `undefined` would give players
 * without a name.
 */
const playersOf = ({ server }: RunningGame, count: number): Player[] =>
  Array.from({ length: count }, (_, place) => ({ ...server.town.residents[place % 500]! }));

/**
 * The texts stay empty until `show` is called. It only overwrites what the row holds, so a list
 * can call it again with another player. The face follows the height: 80 units in a row of 104,
 * 116 in one of 140.
 */
function playerRow(parent: Node, heads: HeadAtlasDialogBase, height = 104): Row<Player> {
  const node = row(parent, 580, height);
  const rank = text(node, '', texts.line, { x: -228, y: 3 });
  const face = avatar(node, height - 24, { x: -115, y: 3 });
  const name = text(node, '', texts.line, { x: -45, y: 3, anchorX: 0 });
  const show = (player: Player, index: number) => {
    rank.text = `${index + 1}`;
    name.text = player.nickName;
    heads.setAvatar(face, player.avatar);
  };
  return { node, show };
}

/**
 * Joins a list's items to `playerRow`. `row` is handed in when the component is added and has to
 * be there before the first `updateItem`. The rank travels with the data, since the item isn't
 * told its place here.
 */
class PlayerItem extends UiDynamicTemplateItem<Player & { rank: number }> {
  row!: Row<Player>;

  updateItem(player: Player & { rank: number }): void {
    this.row.show(player, player.rank);
  }
}

/** A ranking whose winner has a larger row, in a list of either family. */
function ranking(game: RunningGame, family: typeof UiScrollTopList | typeof UiScrollTopList1, count: number) {
  const { panel, heads } = board('排行榜');
  const { node, scroll } = list(well(panel, 610, 860, { y: -24 }), 600, 850);
  // The outer call fixes the height and the tint, and the function it returns builds an item under
  // whatever parent it is given. So one recipe serves both the common rows and the winner's.
  const item = (height: number, tint: number) => (parent: Node) => {
    const made = playerRow(parent, heads, height);
    return made.node.add(PlayerItem, { row: made }).node.set({ tint });
  };
  // The node has a height of its own, because a label alone would not say how much room the tip
  // takes in the list.
  const tip = (words: string, height: number) => (parent: Node) => {
    const room = parent.addChild(new Node({ height }));
    text(room, words, faded(texts.line));
    return room;
  };
  const parts = { scrollView: scroll, spacing: 10, spawnCount: 11, paddingTop: 10, paddingBottom: 80 };
  const looks = { itemTemplate: item(104, colours.white), itemTopTemplate: [item(140, colours.own)] };
  const tips = { endTip: tip('没有更多了', 80), emptyTip: tip('还没有人上榜', 800) };
  const made = node.add<UiScrollTopList<Player> | UiScrollTopList1<Player>>(family, { ...parts, ...looks, ...tips });
  // Ranks count from 0 here, as `show` adds the 1.
  made.updateData(playersOf(game, count).map((player, rank) => ({ ...player, rank })));
}

/** A card whose name lies on its lower edge while it is in the middle. */
class Postcard extends CarouselCard {
  /**
   * Handed in when the card is built; both methods below need it.
   */
  title!: Node;

  showTitle(): void {
    this.title.active = true;
  }

  hideTitle(): void {
    this.title.active = false;
  }
}

/** Widgets that many screens share, each with something to show. */
export default {
  rows: scene((game) => {
    const { panel, heads } = board('一万位咪波');
    const players = playersOf(game, 10_000);
    const all = rows(well(panel, 610, 860, { y: -24 }), 600, 850, (parent) => playerRow(parent, heads));
    // The own player is found by identity, not by name. Resident 276 also stands at places 276,
    // 776 and so on, but only the object at 7776 is marked, and its row reads 7777.
    all.show(players, { own: (player) => player === players[7776] });
    all.scrollToIndexPosition(7776);
  }),
  'top-list': scene((game) => ranking(game, UiScrollTopList1, 6)),
  'fixed-list': scene((game) => ranking(game, UiScrollTopList, 200)),
  'empty-list': scene((game) => ranking(game, UiScrollTopList1, 0)),

  layers: scene(async (game) => {
    const { panel, heads } = board('我的好友');
    const { node, content, scroll } = list(well(panel, 610, 860, { y: -24 }), 600, 850);
    for (const [place, player] of playersOf(game, 12).entries()) {
      const entry = playerRow(content, heads);
      entry.show(player, place);
      // Nodes named `text` get index 1 and the other parts 0, in line with the two nodes of
      // `containerList` below. A part with another name would go with the pictures.
      for (const part of entry.node.children) part.add(AutoLayerItem, { index: part.name === 'text' ? 1 : 0 });
    }
    // The rows were only just added. They get a few frames before their parts are handed to the
    // layers.
    await pass(0.1);
    const containerList = [0, 1].map(() => node.addChild(new Node('layer')));
    node.add(AutoLayerContainer, { containerList }).importNode(content);
    scroll.scrollTo({ y: 170 });
  }),

  tabs: scene(async ({ taps }) => {
    const { panel } = board('小卖部', 760);
    const pages = Object.entries({ 金币: 'coin', 钻石: 'diamond', 礼物: 'gift' }).map(([name, sign]) => {
      const page = well(panel, 590, 340, { y: 0 });
      icon(page, sign, 130, { y: 60 });
      button(page, `买${name}`, { paint: 'mint', y: -90 });
      return [name, page.add(MultiTabContent)] as const;
    });
    tabBar(panel, pages, 598, { y: 232 }).init();
    const { choice, label } = choiceSwitch<string>(panel, 420, { y: -256 });
    choice.init({ dataList: ['买给自己', '送给好友'], cb: (words) => Object.assign(label, { text: words }) });
    // These taps leave the second page open and move the choice one step, from 买给自己 to 送给好友, which
    // the callback then writes on the label.
    await taps('钻石');
    await taps('choice/right');
  }),

  avatars: scene({ after: 1.2 }, (game) => {
    const { panel, heads } = board('同桌的咪波', 860);
    const [one, other, third] = game.server.town.residents;
    playerAvatar(panel, 120, { x: -220, y: 250 }).init(one!.avatar, 0, true, heads);
    playerAvatar(panel, 120, { x: -73, y: 250 }).init(other!.avatar, 1);
    playerAvatar(panel, 120, { x: 73, y: 250 }).init('', 0, false, heads);
    const shown = picture(panel, 'ui/plain', { x: 220, y: 250, width: 110, height: 110 });
    shown.node.add(ResourcesPicDisplay).setPic('rewardIcon/vip-icon');
    const ground = well(panel, 590, 520, { y: -110 });
    // With places 0 and 1, the figures stand at x -130 and 150.
    for (const [place, { skin, nickName: name, avatar }] of [other!, third!].entries()) {
      playerFigure(ground, { x: place * 280 - 130, y: -150 }).init({ skin, name, avatar }, heads);
    }
    speechBubble(ground, { x: 140, y: 70 }).setText('快点出牌吧');
  }),

  carousel: scene(async () => {
    // The atlas has to be there before the cards are built, since the title is placed by the
    // height of the card's picture.
    await assets.hold('widgets', Atlas);
    const window = well(board('去哪里玩').panel, 590, 850, { y: -24 });
    window.add(Mask, { corners: 28 });
    const names = ['薄荷山坡', '星星湖', '棉花糖谷', '月亮码头', '云朵车站'];
    const prefab = (parent: Node, index: number) => {
      const { node } = picture(parent, 'widgets/card', { name: 'card' });
      // The title lies 18 units above the lower edge, as y counts from the middle of the card. The
      // figure is added after it, and `zIndex` keeps the title in front.
      const title = pill(node, names[index]!, { y: 18 - node.height / 2, width: 240, zIndex: 1 }).node;
      miboFigure(node, { y: -50, scale: 0.55 }).wear(index + 1);
      return node.add(Postcard, { title });
    };
    const content = window.addChild(new Node('cards'));
    // `totalSize` has to match the number of `names`, because `prefab` looks its title up by
    // index.
    const cards = window.add(UiScrollCard, { prefab, content, totalSize: 5, itemPadding: 10, borderScale: 0.7 });
    await pass(0.1);
    // Half the height of the window is taken off, so that the third card comes to the middle
    // rather than to the edge.
    cards.pos = cards.getPosByIndex(2) - window.height / 2;
  }),

  spline: scene(async () => {
    await assets.hold('widgets', Atlas);
    const ground = well(board('毛毛虫').panel, 590, 850, { y: -24 });
    // In each point, the first two numbers are the place `p` and the last two its `t`: `[-220,
    // 370, 60, -120]` gives p (-220, 370) and t (60, -120). The band is returned so that the
    // second one can be switched to edit mode.
    const crawl = (points: number[][]) => {
      const band = ground.addChild(new Node('band')).add(SplineSprite, { picture: assets.picture('widgets/band') });
      band.setCtrlPosList(points.map(([x, y, dx, dy]) => ({ p: { x: x!, y: y! }, t: { x: dx!, y: dy! } })));
      return band;
    };
    crawl([
      [-220, 370, 60, -120],
      [100, 310, 130, 0],
      [130, 80, -140, -30],
      [-220, 20, -20, -100],
    ]);
    crawl([
      [230, -90, -120, 0],
      [-20, -250, -70, -70],
      [-210, -300, -50, 50],
    ]).setEditMode(true);
  }),

  gifs: scene({ after: 0.5 }, () => {
    const ground = well(board('会动的图标', 420).panel, 590, 260, { y: -20 });
    for (const [place, [name, words]] of Object.entries({ wink: '眨眼', rocket: '火箭', star: '星星' }).entries()) {
      // The middle one stays at 0, and the others go 180 to either side.
      const x = (place - 1) * 180;
      avatar(ground, 136, { x, y: 30, shape: 'square' }).add(GifPlayer, { path: `gif/${name}`, loop: true });
      tag(ground, words, 'white', { x, y: -70 });
    }
  }),
};
