/*
 * Named scenes that open the confirming dialogs with sample data. Two ask the plain question, with
 * fixed and with translated words. The other two show the secondary dialog, once with each
 * picture, and with one button or both.
 */
import { ResConfig } from '#core/res-config';
import { scene } from '#testing';
import { ConfirmTipPop } from './confirm-tip-pop';

export default {
  tip: scene(({ open }) => open(ResConfig.confirmTipPop, { content: '加载邮件超时,是否重试?', ok_str: '重试' })),
  translated: scene(({ open }) => open(ConfirmTipPop.res, { content: '网络异常，是否重试', ok_str: '重试' })),
  'with-ufo': scene(({ open }) =>
    open(ResConfig.commonSecondaryPop, {
      title: '提示',
      substanceStr: '时间耗尽，挑战结束',
      confirmStr: '返回',
      hideCancel: true,
      showUfo: true,
    }),
  ),
  'with-mascot': scene(({ open }) =>
    open(ResConfig.commonSecondaryPop2, {
      title: '提示',
      substanceStr: '检测到您上局游戏还未结束，继续游戏将覆盖上局游戏结果。',
      confirmStr: '继续挑战',
      cancelStr: '再想想',
      showMascot: true,
    }),
  ),
};
