import { voucher, zongzi } from '../../dragon-boat/prizes';
import { dragonHead, liveries } from '../../dragon-boat/train';
import type { Pictures } from '../../drawing';
import { drinks } from '../../items/drinks';
import { at } from '../../mascot/pen';

const sign = (svg: string) => ({ width: 100, height: 100, svg });

/** What stands for the dragon boats outside their race: in the hall and in the book of rules. */
export const pictures: Pictures = {
  'pop-dialog/dialog-dragon-boat-race/image/icon': sign(drinks.melon),
  'dragon-boat-signs/boat': sign(at(20, 98, dragonHead(liveries.own), 0, 0.9)),
  'dragon-boat-signs/zongzi': sign(zongzi),
  'dragon-boat-signs/voucher': sign(at(0, 14, voucher)),
};
