/*
 * Builds the twelve New Year costumes from a table. Each row is spread into `costume`, and its id
 * comes from the camp that the row's place stands for. The ids are thus set by the shared schema
 * and not written here.
 */
import { costumeOfCamp } from '#schema/zodiac';
import { costume } from '../costume';
import { brown, cream, gold, mint, peach, pine, pink, red, sand, silver, sun, teal, white, wood } from '../dyes';
import * as wear from '../wear';

/**
 * The order of rows matters: the first is camp 1, the fifth camp 5, and moving one gives its
 * costume another id. Within a row, pieces for the same place are stacked, later ones over earlier
 * ones.
 */
const signs: [name: string, fluff: string, ...wears: wear.Wear[]][] = [
  ['子鼠送财', silver, wear.mouseHood(), wear.robe(red, gold), wear.carrying('coin')],
  ['丑牛迎春', cream, wear.cowHood(), wear.robe(red, gold), wear.holding('sheaf-of-rice')],
  ['寅虎生威', sun, wear.tigerHood(), wear.operaFlags(red), wear.bellyDrum(red)],
  ['卯兔提灯', pink, wear.rabbitHood(white), wear.robe(red, gold), wear.lampOnStick(gold)],
  ['辰龙戏珠', mint, wear.dragonHood(teal), wear.robe(red, gold), wear.holding('crystal-ball')],
  ['巳蛇纳福', mint, wear.snakeHood(pine), wear.scarf(red, gold), wear.holding('red-envelope')],
  ['午马当先', sand, wear.horseHood(wood, brown), wear.sash(red), wear.flag(red)],
  ['未羊开泰', cream, wear.ramHood(), wear.robe(red, gold), wear.pinwheel()],
  ['申猴献桃', peach, wear.monkeyHood(), wear.robe(red, gold), wear.holding('peach')],
  ['酉鸡报晓', sun, wear.chickHood(white), wear.peacockFan(), wear.scarf(red, gold), wear.suona()],
  ['戌狗旺旺', sand, wear.dogHood(sand, brown), wear.robe(red, gold), wear.holding('firecracker')],
  ['亥猪满仓', pink, wear.pigHood(), wear.apron(red), wear.holding('dumpling'), wear.carrying('tangerine')],
];

/** A costume for each camp of the zodiac, made for the New Year. */
export const zodiac = signs.map((sign, index) => costume(costumeOfCamp(index + 1), ...sign));
