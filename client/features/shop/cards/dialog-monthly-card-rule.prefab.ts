/*
 * Lists the terms of the week and month cards, with the age limit and contact words shared through
 * `rules-view`.
 */
import { prefab } from '#engine';
import { contact, OF_AGE, rulesView } from '../rules-view';

export default prefab(() =>
  rulesView('dialog-monthly-card-rule', '订阅须知', 860, [
    [
      '',
      '周卡生效7天，月卡生效30天。生效期间，获得道具、复活以及游戏内的其他广告全部免除。',
      '不会自动续费，到期后请手动续购。',
      '生效期间再次购买，新的天数会加在剩余时间之后。',
      '购买记录和游戏数据不能在不同的操作系统或平台之间转移。',
      '订单确认后立即生效，不能取消，也不支持退款。',
      `${OF_AGE}不能订阅。`,
      `支付遇到问题，${contact()}。`,
    ],
  ]),
);
