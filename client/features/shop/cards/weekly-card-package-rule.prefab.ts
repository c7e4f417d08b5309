/*
 * Fills the shared rules dialog with one section of four numbered rules about the weekly package.
 */
import { prefab } from '#engine';
import { OF_AGE, rulesView } from '../rules-view';

export default prefab(() =>
  rulesView('dialog-weekly-card-package-rule', '规则详情', 580, [
    [
      '',
      '购买后7天内，获得道具、复活都不用看视频，游戏内的其他广告也全部免除。',
      '订单确认后不能取消，也不支持退款。',
      '每期活动限购一次。',
      `${OF_AGE}不能购买。`,
    ],
  ]),
);
