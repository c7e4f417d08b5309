/*
 * Puts together the rule page of the cards from five sections, each with a picture, a title and
 * rich text. The numbers are written into the text and read from no config, so a changed limit or
 * price has to be changed here too.
 */
import { rulePage } from '#live/panel/rule-page';
import { COMMON_CARD_ICON } from '../face/card-face';

const marked = (words: string | number): string => `<color=#e56a5a>${words}</color>`;

/**
 * The daily challenge adds up to five cards: 1 at 50%, 1 at 70% and 3 for the win.
 */
export default rulePage(
  [
    {
      picture: COMMON_CARD_ICON,
      title: '收集卡牌',
      words: `每期${marked('26天')}，有3套卡组，每套9张。集齐一套得一件装扮，集齐${marked('27张')}再得限定装扮。`,
    },
    {
      picture: 'ui/icon-world',
      title: '每天都能得',
      words: [
        `每日挑战进度达到50%、70%各得${marked('1张')}，通关再得${marked('3张')}。`,
        `大世界首次通关得${marked('3张')}。`,
        `Zandor、上岸首次通关，大世界首次助力，各得${marked('1张')}。`,
      ].join('<br/>'),
    },
    {
      picture: 'ui/icon-gift',
      title: '赠送与求赠',
      words: `本期的重复卡牌可以送给好友，每天最多赠送${marked('5张')}、领取${marked('5张')}。缺卡时可以求赠，求赠${marked('24小时')}内有效。`,
    },
    {
      picture: 'card/image/album/star',
      title: '星星宝箱',
      words: `抽到重复卡牌，几星就得几颗星星，赠送不会减少星星。${marked('50、100、150')}颗星星可兑换宝箱，每种24小时一次，宝箱的第一张必是你还没有的卡。`,
    },
    {
      picture: 'ui/icon-mail',
      title: '活动结束后',
      words: '星星清零，卡牌留在收藏里，集齐的卡组随时可以领奖。未领取的礼物自动收下，本期限定装扮通过邮件补发。',
    },
  ],
  'card-album',
  'card-face',
);
