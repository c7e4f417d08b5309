/*
 * Turns short rows of text into the pictures for sharing. `draw` splits a row into a scene and
 * passes it to the named stage; `signed` makes that drawing square by adding a strip with a name
 * below it. `numbered` gives files their numbers by position in the list, so putting a row in the
 * middle renames those after it. `mahjong` is composed by hand, outside the rows.
 */
import { actor, burst, HEIGHT, hill, stone, WIDTH, words } from '../cards/props';
import { headline, type Scene, stages } from '../cards/stages';
import { box, colours, type Drawing, outlined } from '../drawing';
import { lettering } from '../lettering';
import { at } from '../mascot/pen';
import type { Source } from '../source';

/** The pictures that friends see when a player shares the game. */

type Card = [stage: keyof typeof stages, air: string, lines: string, cast: string, things?: string];

const [rose, blue, green, gold, violet, dusk] = ['#FF9FB8', '#7FC4F7', '#7FD9B4', '#FFB965', '#B39BF2', '#6F61AA'];
/**
 * Names are parted by single spaces, because `draw` splits there. Two rows of `everyday` count on
 * the order of neither list, but they share these constants with `abroad`, so a change shows in
 * both languages.
 */
const heap = 'strawberry star avocado rocket grapes';
/**
 * Doughnuts and tulips come in pairs and nothing comes three times, which fits the lines about
 * being one tile short.
 */
const tray = 'doughnut doughnut melon tulip tulip kite';

/** Each of the cast is a skin and a mood. */
const everyday: Card[] = [
  ['hero', blue, '三个一样|就消除', 'skin_00:keen', 'strawberry'],
  ['heap', violet, '你的智商|够不够用?', 'skin_02:puzzled', heap],
  ['peek', dusk, '说好的睡觉|再玩亿局!', 'skin_15:tired', 'moon star star moon'],
  ['tray', rose, '救命啊|差一块', 'skin_01:afraid', tray],
  ['crowd', gold, '全员到齐|就差你了!', 'skin_07:glad skin_03:keen skin_06:amazed'],
  ['duel', blue, '今天这一关|敢比比吗?', 'skin_22:sly skin_11:keen'],
  ['peek', green, '别出声|快来摸鱼!', 'skin_17:sly', 'shell teacup cat lollipop'],
  ['heap', blue, '第二关|也太难了!', 'skin_00:beaten', 'tangerine cat rainbow melon tulip'],
  ['prize', rose, '一天一关|冠军是谁?', 'skin_04:amazed skin_05:keen', 'trophy'],
  ['hero', violet, '根本|停不下', 'skin_09:glad', 'rainbow'],
  ['crowd', green, '几百只咪波|等你带走!', 'skin_18:keen skin_13:glad skin_14:sly'],
  ['tray', gold, '这一步|怎么走', 'skin_10:puzzled', 'grapes grapes star cat cat moon'],
  ['peek', rose, '有人说|你过不了!', 'skin_07:sly', 'strawberry rocket avocado doughnut'],
];

/**
 * Matches the first five rows of `everyday` in stage, air, cast and things; just the lines differ.
 * Change both if the two sets should stay alike.
 */
const abroad: Card[] = [
  ['hero', blue, 'Match|three!', 'skin_00:keen', 'strawberry'],
  ['heap', violet, 'Are you|smart enough?', 'skin_02:puzzled', heap],
  ['peek', dusk, 'Bedtime?|One more!', 'skin_15:tired', 'moon star star moon'],
  ['tray', rose, 'Help!|So close', 'skin_01:afraid', tray],
  ['crowd', gold, 'We are all here|Join us!', 'skin_07:glad skin_03:keen skin_06:amazed'],
];

const prizes: Card[] = [
  ['prize', rose, '登录游戏|抽大奖!', 'skin_19:glad skin_00:amazed', 'wrapped-gift'],
  ['prize', violet, '今天的锦鲤|就是你!', 'skin_07:keen skin_12:glad', 'money-bag'],
];

const rallies: Card[] = [
  ['prize', blue, '咪波开跑|快来加油!', 'skin_32:keen skin_27:glad', 'racing-car'],
  ['duel', gold, '看看咱俩|谁更快!', 'skin_27:keen skin_06:sly'],
  ['crowd', violet, '组队出发|一起冲!', 'skin_32:glad skin_22:keen skin_17:keen'],
  ['prize', green, '终点就在前面|帮我一把!', 'skin_01:afraid skin_31:keen', 'chequered-flag'],
];

/** For the block-moving game. */
const slides: Card[] = [
  ['hero', gold, '推一推|就成对', 'skin_03:keen', 'melon melon'],
  ['heap', green, '一百四十块|你能清空吗?', 'skin_10:puzzled', heap],
  ['peek', violet, '砖块底下|有好风光!', 'skin_09:amazed', 'tulip kite kite tulip'],
];

/** What a winner shows in WeChat: on any day, and at the celebration. */
const wins: Card[] = [
  ['prize', gold, '今日挑战|我通关啦!', 'skin_07:glad skin_00:keen', 'trophy'],
  ['prize', rose, '庆典快乐|我通关啦!', 'skin_19:glad skin_23:keen', 'birthday-cake'],
];

function draw([stage, air, lines, cast, things = '']: Card): Drawing {
  // Splits the compact strings: '|' parts the lines, a space parts actors and things, and ':'
  // parts skin from mood. So 'skin_22:sly skin_11:keen' becomes [['skin_22', 'sly'], ['skin_11',
  // 'keen']].
  const scene = {
    air,
    lines: lines.split('|'),
    cast: cast.split(' ').map((one) => one.split(':')),
    things: things.split(' '),
  };
  // The cast goes through `unknown` because splitting yields plain strings. The compiler therefore
  // checks the name of the stage but not skins, moods or things, and a misspelt one shows up no
  // earlier than when the stage uses it.
  return { width: WIDTH, height: HEIGHT, svg: stages[stage](scene as unknown as Scene) };
}

/** Our own apps share a picture without a title, so it says which game it is. */
const signed = (name: string) => (card: Card) => ({
  width: WIDTH,
  height: WIDTH,
  svg:
    draw(card).svg +
    box(-10, HEIGHT, WIDTH + 20, 120, 0, outlined(colours.cream, 6)) +
    at(WIDTH / 2, HEIGHT + 48, words(name, 58, 440, colours.coral)),
});

/** Three tiles of mahjong, and a seat that is free. */
function mahjong(): Drawing {
  const tiles = [
    ['东', '#6C8FE8'],
    ['中', colours.alarm],
    ['发', '#4DBE7A'],
  ].map(([sign, fill], index) => {
    const face = at(60, 54, lettering(sign!, { size: 74, fill: fill! }));
    // Fans the tiles out: x is 262, 352 and 442, the middle one sits 20 higher, and the turns are
    // -10, 0 and 10 degrees.
    return at(262 + index * 90, [296, 276, 296][index]!, stone(face, colours.mintEdge), index * 10 - 10, 0.86);
  });
  const table = burst(green, 330, 290) + hill(336, '#4FA784') + at(104, 390, actor(['skin_04', 'sly']), -3, 0.86);
  return { width: WIDTH, height: HEIGHT, svg: table + tiles.join('') + headline(['麻将开桌', '三缺一!']) };
}

/**
 * Replaces the first '#' with the position counted from 1, so 'wx_#.jpg' gives images/wx_1.jpg,
 * images/wx_2.jpg and so on. A path without '#' would give all drawings the same key, and the last
 * would win.
 */
const numbered = (path: string, drawings: Drawing[]) =>
  Object.fromEntries(drawings.map((drawing, index) => [`images/${path.replace('#', `${index + 1}`)}`, drawing]));

/**
 * The two app sets overlap: `slice(0, 8)` takes rows 1 to 8 and `slice(5)` takes rows 6 to 13.
 * Numbers restart in each set, so row 6 is both app_6 and app_0_1, with different words in the
 * strip.
 */
export const images: Source['images'] = {
  ...numbered('wx_#.jpg', everyday.map(draw)),
  ...numbered('wx_block_#.jpg', slides.map(draw)),
  'images/wx_mj.jpg': mahjong(),
  ...numbered('wx_status/#.png', wins.map(signed('咪波三合一'))),
  ...numbered('share-picture/mibo-prize-#.png', prizes.map(draw)),
  ...numbered('share-picture/mibo-rally-#.jpg', rallies.map(signed('咪波三合一'))),
  // Only apps that the partner hands out itself (`isOfficial`) may tell people to search for the game.
  ...numbered('app_#.jpg', everyday.slice(0, 8).map(signed('搜索 咪波三合一'))),
  ...numbered('app_0_#.jpg', everyday.slice(5).map(signed('咪波三合一'))),
  ...numbered('os_#.png', abroad.map(signed('Tufflo'))),
};
