import { MailType } from '#schema/mails';
import { coins, diamonds, propCards } from '../../services/gifts';
import type { Letter } from '../../services/mail';

/** What a new player finds. */
export const welcome: readonly Letter[] = [
  {
    title: '欢迎来到咪波星球',
    text: '你好呀，新朋友！<br/>这里每天零点都有新的关卡，通关就能加入咪波群。咪波们还给你寄了一个包裹，去<color=#E56A5A>「邮件」</color>里拆开看看吧～',
  },
  {
    title: '咪波们的见面礼',
    text: '咪波们翻遍了口袋，凑出这一小包心意。<br/>请收下，以后常来玩哦！',
    gifts: [coins(200)],
  },
];

/** The mailbox of the player on whom pictures are drawn, oldest first. Mails that are done were read or claimed. */
export const furniture: readonly (Letter & { isDone?: true })[] = [
  { type: MailType.LotteryBlank, isDone: true },
  { type: MailType.RaceSeasonEmpty, values: { n: 14 }, isDone: true },
  { type: MailType.PlanetAdmitted },
  { type: MailType.CircleLike, gifts: [coins(50)], isDone: true },
  { type: MailType.Unclaimed, gifts: [propCards(2)] },
  { type: MailType.RaceRank, values: { time: '1月4日', rank: 3 }, gifts: [coins(300), diamonds(5), propCards(1)] },
];
