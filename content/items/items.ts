/*
 * Holds the catalogue of items: ids, types, names and descriptions, each with its picture as SVG
 * text. Everything is put together once, when the module loads. The list at the end calls the
 * small helpers and uses the shared block drawing, so these must stay above it. Drawings are
 * strings joined with +, and a later one lies over an earlier one, as the leaf lies over the acorn
 * in 110002. The order of the entries shows on the item sheet, which fills its rows by walking
 * this list.
 */
import { ItemType } from '#schema/items';
import { ladderDrops } from '#schema/linkage';
import { colours, outlined } from '../drawing';
import { at } from '../mascot/pen';
import { card, chest, coin, parcel, planet, redEnvelope, secret, star, thing, tile } from './drawings';
import { drinks } from './drinks';

/**
 * One entry of the list below. The list is readonly but these fields are not, so a change to an
 * entry would reach everyone who holds it.
 */
export interface Item {
  /**
   * Tells entries apart, for names repeat: 110001 and 110002 share one, and so do 80002 and 80003.
   * Ids have gaps and are out of order, 40001 coming before 2001, so look entries up by id and not
   * by place. One id is taken from ladderDrops.fifth and moves with that constant.
   */
  id: number;
  /** The number of its picture. */
  icon: number;
  /**
   * Stated for each entry, since the id doesn't settle it: 100014 follows the raceCarFuel entries
   * 100001 to 100009 but is a prop, like 2001 and 2011.
   */
  type: ItemType;
  /**
   * Plain text, which the item sheet hands to its label as it stands. In this list the colour tags
   * of marked occur in desc alone.
   */
  name: string;
  /** What it is good for. */
  desc: string;
  /** In a box of 100 units. */
  svg: string;
}

/**
 * Faces and their edges go in pairs into card, coin, parcel and chest. For sky no edge is taken
 * from the palette here, so the two cards on sky spell out the same edge colour; change both
 * together.
 */
const { coral, coralEdge, sun, sunEdge, mint, mintEdge, lilac, lilacEdge, sky, white } = colours;
/**
 * Wraps words in a colour tag, so marked('3') gives a 3 between the opening and closing tag. The
 * words go in unescaped, and whatever shows a description has to understand the tags.
 */
const marked = (words: string): string => `<color=${coralEdge}>${words}</color>`;

/**
 * Without a last argument the picture takes the item's own number: 2001 gets icon 2001. The random
 * block 40001 passes RANDOM_BLOCK and gets icon 1, the number by which views ask for it.
 */
const item = (id: number, type: ItemType, name: string, desc: string, svg: string, icon = id): Item => ({
  id,
  icon,
  type,
  name,
  desc,
  svg,
});

/** A block on a ticket. */
const block = tile(thing('cupcake', 52, 50, 45), 62);

/** Views show this picture for random blocks of whatever number. */
export const RANDOM_BLOCK = 1;
/** Views show this picture for random costumes. */
export const ANY_COSTUME = 9999;

/** All things that players can get, costumes, blocks and cards aside. */
export const items: readonly Item[] = [
  item(40001, ItemType.blockRandom, '随机砖块', '拆开才知道是哪一块。', tile(secret(46)), RANDOM_BLOCK),

  item(
    2001,
    ItemType.prop,
    '道具卡',
    `开局就带齐${marked('移出、撤回、打乱')}，心里不慌。`,
    card(sun, sunEdge, thing('magic-wand', 50, 50, 48)),
  ),
  item(2011, ItemType.prop, '星球币', '咪波星球通用，据说咬一口是甜的。', coin(sun, sunEdge, planet(50, 48))),
  item(
    ladderDrops.fifth,
    ItemType.ClientShow,
    '星星小礼',
    `一张${marked('道具卡')}，再加一把星球币。`,
    at(-4, -8, card(sun, sunEdge, thing('magic-wand', 50, 50, 48))) +
      at(44, 42, coin(sun, sunEdge, planet(50, 48)), 0, 0.6),
  ),

  item(
    50001,
    ItemType.advanceSkin,
    '通关装扮预支包',
    '装扮已经集齐，新的一出炉就先送到你家。',
    parcel(lilac, lilacEdge, thing('t-shirt', 40, 50, 62)),
  ),
  item(50002, ItemType.advanceSkin, '随机装扮', '今天穿什么，交给运气。', thing('t-shirt', 92) + secret(54, 34)),

  item(
    70001,
    ItemType.nationalScore,
    '积分',
    '攒一攒，家乡的名次往前挪一挪。',
    coin(coral, coralEdge, star(50, 48, 24, `fill="${white}"`)),
  ),

  item(
    80001,
    ItemType.randomSkinAndBlock,
    '限定装扮兑换卡',
    `可以换一套${marked('限定装扮')}，喜欢哪套换哪套。`,
    card(lilac, lilacEdge, thing('t-shirt', 50, 50, 48)),
  ),
  item(
    80002,
    ItemType.randomSkinAndBlock,
    '限定砖块兑换卡',
    `可以换一块${marked('限定砖块')}，棋盘也要打扮。`,
    card(mint, mintEdge, block),
  ),
  item(
    80003,
    ItemType.randomSkinAndBlock,
    '限定砖块兑换卡',
    `可以换一块${marked('限定砖块')}，棋盘也要打扮。`,
    card(mint, mintEdge, block),
  ),
  item(
    80004,
    ItemType.randomSkinAndBlock,
    '星星兑换券',
    '装扮还是砖块？想好了再撕。',
    card(coral, coralEdge, star(50, 46, 24, outlined(sun, 4))),
  ),
  item(
    80005,
    ItemType.randomSkinAndBlock,
    '彩虹兑换券',
    '装扮和砖块都能换，彩虹从不偏心。',
    card(sky, '#8FA5F0', thing('rainbow', 50, 50, 48)),
  ),

  item(90001, ItemType.dragonBoatScore, '清香绿茶', '划桨的力气从这里来。', drinks.tea),
  item(90002, ItemType.dragonBoatScore, '柠檬汽水', '一口下去，多划十米。', drinks.lemonade),
  item(90003, ItemType.dragonBoatScore, '冰镇西瓜汁', '喝完这杯，鼓点敲得特别响。', drinks.melon),
  item(90004, ItemType.dragonBoatScore, '珍珠奶茶', '加满珍珠，冲线也有劲。', drinks.bubbleTea),

  item(100001, ItemType.raceCarFuel, '一口汽油', '发动机润润嗓子。', thing('droplet')),
  item(100002, ItemType.raceCarFuel, '一桶汽油', '够咪波兜一大圈。', thing('oil-drum')),
  item(100003, ItemType.raceCarFuel, '加油站会员', '加满！不用找了。', thing('fuel-pump')),
  item(100004, ItemType.raceCarFuel, '辣椒燃料', '排气管冒火属于正常现象。', thing('hot-pepper')),
  item(100005, ItemType.raceCarFuel, '橙汁燃料', '车喝一半，司机喝一半。', thing('beverage-box')),
  item(100006, ItemType.raceCarFuel, '火箭助推', '请系好安全带，再系一次。', thing('rocket')),
  item(100007, ItemType.raceCarFuel, '加电电池', '充电五分钟，领先半条街。', thing('battery')),
  item(100008, ItemType.raceCarFuel, '小太阳', '晴天开车不要钱。', thing('sun')),
  item(100009, ItemType.raceCarFuel, '彩虹尾气', '比别人快，还比别人好看。', thing('rainbow')),
  item(100014, ItemType.prop, '剪毛剪刀', '咪波说：别剪太短。', thing('scissors')),

  item(110001, ItemType.acorn, '橡果', '松鼠托你保管的，大概。', thing('chestnut')),
  item(
    110002,
    ItemType.acorn,
    '橡果',
    '同一棵树上掉下来的另一颗。',
    thing('chestnut', 68, 36, 56) + thing('maple-leaf', 50, 70, 36),
  ),
  item(110003, ItemType.acorn, '螺母', '周年庆的机器就缺这一颗。', thing('nut-and-bolt')),

  item(
    120001,
    ItemType.advanceBlock,
    '砖块预支包',
    '砖块已经集齐，新的一出炉就先送到你家。',
    parcel(mint, mintEdge, thing('brick', 40, 50, 62)),
  ),

  item(
    150000,
    ItemType.Card,
    '卡片',
    '集齐一整套，有新装扮可以穿。',
    card(white, colours.edge, star(50, 48, 22, outlined(sun, 4))),
  ),

  item(160000, ItemType.LuckyWheelItem, '星球装扮', '给大家的星球添一件家具。', thing('couch-and-lamp')),
  item(160001, ItemType.LuckyWheelItem, '萝卜', '转盘上长出来的，很新鲜。', thing('carrot')),
  item(160002, ItemType.LuckyWheelItem, '铃铛', '叮铃一声，任务又近一步。', thing('bell')),
  item(160003, ItemType.LuckyWheelItem, '咪波毛', '自然脱落，柔软蓬松，可织围巾。', thing('yarn')),
  item(160004, ItemType.LuckyWheelItem, '奶瓶', '再大的咪波也有断不了的奶。', thing('baby-bottle')),

  item(
    170001,
    ItemType.CardBox,
    '普通卡盒',
    `里面有 ${marked('1')} 张卡片。`,
    parcel(mint, mintEdge, star(50, 61, 13, `fill="${white}"`)),
  ),
  item(
    170002,
    ItemType.CardBox,
    '高级卡盒',
    `里面有 ${marked('3')} 张卡片。`,
    parcel(lilac, lilacEdge, star(39, 61, 12, `fill="${white}"`) + star(63, 61, 12, `fill="${white}"`)),
  ),
  item(
    170003,
    ItemType.CardBox,
    '稀有卡盒',
    `里面有 ${marked('3')} 张卡片，隔着盒子都在发光。`,
    parcel(sun, sunEdge, [28, 50, 72].map((x) => star(x, 61, 11, `fill="${white}"`)).join('')),
  ),

  item(
    180001,
    ItemType.GachaCoin,
    '扭蛋币',
    '投进去，转一下，闭上眼睛。',
    coin(mint, mintEdge, thing('flying-saucer', 46, 50, 48)),
  ),
  item(200000, ItemType.Diamond, '钻石', '亮晶晶的，商店老板最喜欢。', thing('gem-stone')),
  item(220001, ItemType.Mushroom, '蘑菇', '吃了力气大，拔河专用。', thing('mushroom')),
  item(230001, ItemType.ClientShow, '惊喜红包', '打开之前，先猜猜有多厚。', redEnvelope()),
  item(
    240001,
    ItemType.WorldMoveCard,
    '传送卡',
    '嗖的一下，到地图的另一头。',
    card(sky, '#8FA5F0', thing('cyclone', 50, 50, 48)),
  ),
  item(
    250001,
    ItemType.RandomTreasure,
    '随机宝箱',
    '钥匙就在锁上，惊喜在里面。',
    chest('#C98F5E', '#9C6A45', secret(54, 16)),
  ),
  item(
    260001,
    ItemType.OptionalTreasure,
    '自选宝箱',
    '箱子说：你来挑，我来装。',
    chest(lilac, lilacEdge, thing('red-heart', 16, 50, 52)),
  ),
];
