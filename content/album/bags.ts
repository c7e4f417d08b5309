/*
 * Turns short lines of text into bags of cards while the module loads. Each line is split into
 * words, and `cardOf` makes a card of each word; `cards` then lists the same objects without their
 * bags. Stars, slots and numbers aren't written down but follow from where a word stands. The
 * numbers come from one counter that runs on from bag to bag, so the order of the lines and of the
 * words in them is part of the data.
 */
import type { BackdropName } from './backdrops';

/**
 * A bag of cards is one line: its name, where its scenes play, and its things from the commonest to the rarest. A sign
 * before a thing says how the mibo meets it: `>` rides on it, `^` sees it fly, `#` visits it, `@` makes friends with
 * it. It plays with things that have no sign. A bag must stay in its line, for its cards are numbered by that.
 */
type Line = [name: string, backdrop: BackdropName, things: string];

// biome-ignore format: a bag is one line
const lines: Line[] = [
  ['咪波日常', 'room', 'alarm-clock:起床 toothbrush:刷牙 bread:早饭 mobile-phone:刷手机 television:追剧 >bathtub:泡澡 >couch-and-lamp:躺平 >bed:好梦 red-heart:好心情'],
  ['上学啦', 'town', 'pencil:铅笔 triangular-ruler:三角尺 backpack:书包 books:课本 abacus:算盘 bell:下课铃 >bus:校车 #school:学校 graduation-cap:毕业'],
  ['下午茶', 'garden', 'cookie:曲奇 pretzel:碱水结 hot-beverage:咖啡 bubble-tea:奶茶 waffle:华夫饼 honey-pot:蜂蜜 teapot:茶壶 pie:苹果派 shortcake:草莓蛋糕'],
  ['百鸟来信', 'forest', '@baby-chick:小鸡 @bird:红雀 @duck:野鸭 ^dove:信鸽 @owl:猫头鹰 ^eagle:老鹰 >swan:天鹅 @flamingo:火烈鸟 @peacock:孔雀'],
  ['换装时间', 'room', 'socks:袜子 gloves:手套 t-shirt:短袖 running-shoe:球鞋 scarf:围巾 handbag:手提包 womans-hat:遮阳帽 dress:连衣裙 kimono:和服'],
  ['修理铺', 'town', 'nut-and-bolt:螺丝 screwdriver:螺丝刀 hammer:锤子 wrench:扳手 carpentry-saw:锯子 gear:齿轮 toolbox:工具箱 >pickup-truck:小货车 #building-construction:大工程'],
  ['天气预报', 'meadow', '^cloud:多云 umbrella:雨伞 ^cloud-with-rain:小雨 thermometer:高温 ^cloud-with-snow:小雪 ^cloud-with-lightning:打雷 #tornado:龙卷风 ^sun-with-face:大晴天 #rainbow:彩虹'],
  ['萌宠之家', 'room', 'bone:骨头 yarn:毛线球 @hamster:仓鼠 @tropical-fish:小鱼 >turtle:乌龟 @rabbit:兔子 @poodle:贵宾犬 @cat:橘猫 >dog:大黄狗'],
  ['沙漠寻宝', 'desert', 'pick:铁镐 scroll:古卷 #cactus:仙人掌 @lizard:蜥蜴 old-key:旧钥匙 amphora:陶罐 >two-hump-camel:骆驼 money-bag:金币袋 gem-stone:大钻石'],
  ['上班一天', 'town', 'paperclip:回形针 pushpin:图钉 briefcase:公文包 telephone:电话 printer:打印机 laptop:电脑 chart-increasing:业绩 #office-building:写字楼 ^money-with-wings:发工资'],
  ['十二生肖', 'festival', '@rat:子鼠 >ox:丑牛 >tiger:寅虎 @rabbit:卯兔 @snake:巳蛇 >horse:午马 >ewe:未羊 @monkey:申猴 @rooster:酉鸡 @dog:戌狗 >pig:亥猪 ^dragon:辰龙'],

  ['果园丰收', 'orchard', 'red-apple:苹果 pear:香梨 tangerine:橘子 cherries:樱桃 grapes:葡萄 peach:蜜桃 pineapple:菠萝 >watermelon:西瓜 strawberry:草莓王'],
  ['菜园小记', 'farm', 'potato:土豆 onion:洋葱 tomato:番茄 carrot:胡萝卜 eggplant:茄子 #broccoli:西兰花 ear-of-corn:玉米 hot-pepper:辣椒 >tractor:拖拉机'],
  ['农场朋友', 'meadow', 'egg:鸡蛋 @hatching-chick:小鸡 @duck:鸭子 @rooster:公鸡 >pig:小猪 @goat:山羊 >ewe:绵羊 >cow:奶牛 >horse:骏马'],

  ['阳光海滩', 'beach', 'spiral-shell:海螺 thong-sandal:拖鞋 coconut:椰子 @crab:螃蟹 tropical-drink:果汁 #umbrella-on-ground:遮阳伞 #palm-tree:椰子树 >turtle:海龟 #desert-island:小岛'],
  ['海底世界', 'reef', '@shrimp:小虾 #coral:珊瑚 @tropical-fish:热带鱼 ^blowfish:河豚 ^jellyfish:水母 @octopus:章鱼 ^shark:鲨鱼 >dolphin:海豚 >whale:蓝鲸'],
  ['远航日志', 'harbour', 'ring-buoy:救生圈 anchor:船锚 compass:罗盘 fishing-pole:钓竿 >canoe:独木舟 world-map:航海图 >speedboat:快艇 #sailboat:帆船 #passenger-ship:大邮轮'],

  ['早安厨房', 'kitchen', 'glass-of-milk:牛奶 bread:吐司 cooking:煎蛋 cheese-wedge:奶酪 croissant:牛角包 bagel:贝果 sandwich:三明治 >pancakes:松饼 >hamburger:巨无霸'],
  ['甜品橱窗', 'candy', 'candy:糖果 cookie:曲奇 lollipop:棒棒糖 chocolate-bar:巧克力 doughnut:甜甜圈 >custard:布丁 cupcake:纸杯蛋糕 ice-cream:圣代 #shortcake:蛋糕山'],
  ['夜市小吃', 'market', 'roasted-sweet-potato:烤红薯 dango:团子 oden:关东煮 dumpling:饺子 fried-shrimp:炸虾 poultry-leg:鸡腿 steaming-bowl:拉面 pot-of-food:火锅 @lobster:小龙虾'],

  ['仰望星空', 'night', 'candle:烛光 star:星星 telescope:望远镜 @owl:夜猫子 ^comet:彗星 >crescent-moon:月牙 ^glowing-star:北极星 ^full-moon-face:满月 ^ringed-planet:土星'],
  ['太空旅行', 'space', 'rock:陨石 battery:能量块 #satellite-antenna:天线 ^satellite:卫星 @robot:机器人 @alien:外星人 ^globe-showing-asia-australia:地球 >flying-saucer:飞碟 >rocket:火箭'],
  ['奇妙实验', 'lab', 'test-tube:试管 magnet:磁铁 goggles:护目镜 petri-dish:培养皿 @microbe:小细菌 alembic:蒸馏瓶 microscope:显微镜 #dna:基因 light-bulb:灵光一现'],

  ['森林邻居', 'forest', 'chestnut:栗子 >mushroom:蘑菇 @chipmunk:松鼠 @hedgehog:刺猬 @raccoon:浣熊 @beaver:河狸 @fox:狐狸 >boar:野猪 >deer:小鹿'],
  ['露营之夜', 'camp', '>wood:木柴 flashlight:手电筒 hiking-boot:登山靴 canned-food:罐头 meat-on-bone:烤肉 banjo:弹唱 #fire:篝火 >sport-utility-vehicle:越野车 #tent:帐篷'],
  ['虫虫乐园', 'garden', '@ant:蚂蚁 @worm:蚯蚓 >bug:毛毛虫 >snail:蜗牛 @cricket:蟋蟀 @lady-beetle:瓢虫 @beetle:甲虫 ^honeybee:蜜蜂 ^butterfly:蝴蝶'],

  ['车水马龙', 'town', 'vertical-traffic-light:红绿灯 >kick-scooter:滑板车 >bicycle:自行车 >motor-scooter:小电驴 >taxi:出租车 >bus:公交车 >fire-engine:消防车 ^helicopter:直升机 >locomotive:小火车'],
  ['街角小店', 'street', 'shopping-bags:购物袋 postbox:邮筒 barber-pole:理发店 baguette-bread:面包房 bouquet:花店 books:书店 >shopping-cart:大采购 #convenience-store:便利店 #department-store:百货楼'],
  ['温暖小家', 'room', 'key:钥匙 broom:扫帚 potted-plant:盆栽 radio:收音机 teddy-bear:玩具熊 television:电视 >bathtub:浴缸 >bed:小床 #house-with-garden:我的家'],

  ['小小乐队', 'stage', 'musical-note:音符 maracas:沙锤 microphone:话筒 >drum:小鼓 trumpet:小号 accordion:手风琴 saxophone:萨克斯 violin:小提琴 guitar:吉他'],
  ['画室午后', 'studio', 'crayon:蜡笔 scissors:剪刀 paintbrush:画笔 yarn:毛线 camera:相机 artist-palette:调色盘 amphora:陶艺 #moai:雕像 #framed-picture:名画'],
  ['游乐园', 'fair', 'admission-tickets:门票 popcorn:爆米花 ^balloon:气球 @clown-face:小丑 top-hat:魔术帽 @seal:海豹 >carousel-horse:木马 #circus-tent:马戏团 #ferris-wheel:摩天轮'],

  ['球场风云', 'pitch', 'ping-pong:乒乓球 badminton:羽毛球 tennis:网球 volleyball:排球 bowling:保龄球 basketball:篮球 >soccer-ball:足球 1st-place-medal:金牌 trophy:冠军杯'],
  ['冰雪世界', 'snow', 'gloves:手套 >ice:冰块 ice-skate:冰鞋 curling-stone:冰壶 skis:滑雪板 >sled:雪橇 @penguin:企鹅 @snowman:雪人 >mammoth:猛犸象'],
  ['游戏时间', 'playroom', 'game-die:骰子 yo-yo:悠悠球 puzzle-piece:拼图 chess-pawn:棋子 nesting-dolls:套娃 bullseye:飞镖 joystick:摇杆 video-game:手柄 @alien-monster:大魔王'],

  ['魔法学院', 'magic', 'feather:羽毛笔 scroll:咒语 @frog:青蛙 hourglass-not-done:沙漏 @black-cat:黑猫 >broom:飞天扫帚 magic-wand:魔杖 crystal-ball:水晶球 >unicorn:独角兽'],
  ['王国传说', 'kingdom', 'shield:盾牌 bow-and-arrow:弓箭 rose:玫瑰 crossed-swords:宝剑 #fountain:许愿池 ring:戒指 crown:王冠 #castle:城堡 ^dragon:巨龙'],
  ['捣蛋之夜', 'spooky', 'candy:讨糖 bone:骨头 candle:烛火 ^bat:蝙蝠 #spider-web:蛛网 @wolf:大灰狼 ^ghost:小幽灵 #derelict-house:鬼屋 >jack-o-lantern:南瓜灯'],

  ['环游世界', 'hills', 'ticket:车票 >luggage:行李箱 camera-with-flash:合影 #hut:草屋 #classical-building:神殿 #tokyo-tower:铁塔 #volcano:火山 #statue-of-liberty:女神像 >airplane:大飞机'],
  ['草原之旅', 'savanna', 'paw-prints:脚印 long-drum:手鼓 @flamingo:火烈鸟 >zebra:斑马 >hippopotamus:河马 >rhinoceros:犀牛 @giraffe:长颈鹿 >elephant:大象 @lion:狮子王'],
  ['雨林探险', 'jungle', 'banana:香蕉 hibiscus:扶桑花 @lizard:蜥蜴 @monkey:猴子 ^parrot:鹦鹉 @sloth:树懒 >crocodile:鳄鱼 >leopard:花豹 >sauropod:恐龙'],

  ['春日花园', 'blossom', 'seedling:新芽 four-leaf-clover:四叶草 blossom:雏菊 #tulip:郁金香 nest-with-eggs:鸟窝 ^cloud-with-rain:春雨 @rabbit:小兔 ^kite:风筝 cherry-blossom:樱花'],
  ['夏日清凉', 'pond', 'lemon:柠檬 cup-with-straw:汽水 folding-hand-fan:折扇 water-pistol:水枪 soft-ice-cream:甜筒 ^wind-chime:风铃 shaved-ice:刨冰 #sunflower:向日葵 >lotus:荷花'],
  ['金秋时节', 'autumn', 'fallen-leaf:落叶 peanuts:花生 sheaf-of-rice:稻穗 basket:竹篮 maple-leaf:枫叶 @turkey:火鸡 @crab:大闸蟹 moon-cake:月饼 ^full-moon:中秋月'],

  ['新春大吉', 'festival', 'tangerine:大吉 dumpling:水饺 @fish:年年有余 mahjong-red-dragon:红中 firecracker:鞭炮 ^red-paper-lantern:灯笼 red-envelope:红包 coin:压岁钱 @dragon-face:舞龙'],
  ['生日派对', 'party', 'love-letter:请柬 ribbon:蝴蝶结 ^balloon:气球 pizza:披萨 party-popper:礼花 ^mirror-ball:舞会 @teddy-bear:小熊 >wrapped-gift:礼物 #birthday-cake:大蛋糕'],
  ['冬日礼物', 'winter', 'snowflake:雪花 socks:长袜 scarf:围巾 hot-beverage:热可可 bell:铃铛 @snowman-without-snow:小雪人 >deer:驯鹿 wrapped-gift:惊喜 #christmas-tree:许愿树'],
];

/**
 * The sign decides the meeting. A new sign also has to go into the pattern in `cardOf`, or it
 * would be read as the first letter of the thing and the card would fall back to `play`.
 */
const meetings = { '>': 'ride', '^': 'fly', '#': 'visit', '@': 'befriend' } as const;
/**
 * `play` is added by hand, as it belongs to words without a sign and has no entry above.
 */
export type Meeting = (typeof meetings)[keyof typeof meetings] | 'play';

/**
 * Made from one word of a line and its place there; nothing else is kept about a card.
 */
export interface Card {
  /**
   * Unique over all bags and counted from 150001. The first bag has 150001 to 150009 and the
   * second starts at 150010. A word put into a bag, even at its end, moves the numbers of all
   * cards in the bags after it.
   */
  id: number;
  /** Its place in the bag, from 1. */
  slot: number;
  /**
   * From 1 to 5, rising with the slot.
   */
  stars: number;
  /**
   * Not a key: 小鸡 is on a card in two bags, each time with another thing. Things come back as
   * well, such as `flamingo`. Only `id` tells cards apart.
   */
  name: string;
  /** The emoji that it shows. */
  thing: string;
  meeting: Meeting;
}

export interface Bag {
  /**
   * The place of its line, from 1. Empty lines between the groups don't count, so 十二生肖 is 11 and
   * 果园丰收 is 12.
   */
  id: number;
  name: string;
  backdrop: BackdropName;
  /**
   * In the order of the line, so the last card is the rarest.
   */
  cards: Card[];
}

/** The stars of a bag's cards, by the number of its cards. */
const stars: Record<number, string> = { 9: '112233445', 12: '111222333445' };

/**
 * One less than the first number, because `cardOf` raises it before use. Every call of `cardOf`
 * uses up a number, so it must run once for each word and in order; one more call in between would
 * shift all later cards.
 */
let lastCard = 150_000;

/**
 * Takes what `map` passes to its callback. The third parameter is the whole list of words, of
 * which only the length is needed, to choose the row of stars.
 */
function cardOf(word: string, index: number, { length }: string[]): Card {
  // Splits `>bus:校车` into `>`, `bus` and `校车`. The `^` must not come first in the brackets, where
  // it would turn their meaning round. A word without a colon, or with nothing on one side of it,
  // doesn't match; taking `null` apart then throws while the module loads, so a slip in a line
  // shows at once.
  const [, sign, thing, name] = /^([>^#@]?)(.+):(.+)$/.exec(word)!;
  // A word without a sign finds no entry and becomes `play`.
  const meeting = meetings[sign as keyof typeof meetings] ?? 'play';
  // As the seventh word of the second bag, `>bus:校车` gets id 150016, slot 7 and, from `112233445`,
  // 4 stars. In a bag of twelve, the seventh card has 3. Stars exist for 9 and 12 cards only: with
  // another number of words there is no row to read from, and loading fails.
  return { id: ++lastCard, slot: index + 1, stars: Number(stars[length]![index]), name: name!, thing: thing!, meeting };
}

/**
 * Words are parted by exactly one space. Two in a row would give an empty word, which `cardOf`
 * can't take apart. A name can't hold a space for the same reason.
 */
export const bags: Bag[] = lines.map(([name, backdrop, things], index) => ({
  id: index + 1,
  name,
  backdrop,
  cards: things.split(' ').map(cardOf),
}));

/**
 * Sorted by `id` without gaps, since the bags are numbered in this order: the card at index 0 is
 * 150001, and the one at index 90, the first of 十二生肖, is 150091.
 */
export const cards: Card[] = bags.flatMap((bag) => bag.cards);
