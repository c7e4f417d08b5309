/*
 * Brings the payment dialogs up in fixed states, so that each can be looked at by itself. A scene
 * first sets what its dialog depends on, such as the platform, the trigger count or the chosen way
 * to pay, and then opens the dialog or starts an order. The prop dialogs share a helper that waits
 * for the card list before it opens them.
 */
import { Platform } from '#core/environment/platform-utils';
import { PayState } from '#core/player/pay-state';
import { setTtMiniPaySelected } from '#core/player/user-setting';
import { ResConfig } from '#core/res-config';
import { pass } from '#engine/testing';
import { playInApp } from '#host/native/testing/play-in-app';
import { playIn } from '#host/testing';
import { PropType } from '#rules/operation';
import { type RunningGame, scene } from '#testing';
import { StackCardPopCfg } from '../stack-card/stack-card.api';
import { PayDataMgr } from './pay-data-mgr';

async function offers({ open }: RunningGame, popType: PropType.remove | PropType.relive): Promise<void> {
  await PayDataMgr.instance.reqCardList();
  await open(ResConfig.getPropPop, { popType, freeCallBack() {} });
}

export default {
  hint: scene({ after: 1.2 }, async (game) => {
    PayState.instance.smallPayTriggersCount = 7;
    await offers(game, PropType.remove);
  }),
  'small-game-hint': scene({ after: 1.2 }, async ({ open }) => {
    PayState.instance.smallPayTriggersCount = 7;
    await open(StackCardPopCfg.stackCardRevive, { closeFunc() {}, reviveFunc() {} });
  }),
  diamonds: scene({ after: 0.5 }, async (game) => {
    await offers(game, PropType.relive);
    await game.taps('免广告');
  }),
  'small-payment': scene({ furnished: false, after: 0.5 }, async (game) => {
    playIn(Platform.tt);
    void setTtMiniPaySelected(1);
    await offers(game, PropType.remove);
  }),
  'qr-code': scene(async () => {
    playIn(Platform.wx, { getDeviceInfo: { platform: 'mac' } });
    // Not awaited, because the order goes on after the code is closed. Waiting for it here would
    // hold up the scene while the code is still on the screen.
    void PayDataMgr.instance.payOrder(3002);
    await pass(1);
  }),
  bundles: scene(async ({ open }) => {
    playInApp('android');
    await open(ResConfig.adsPop);
  }),
  'running-bundle': scene({ controls: true }, async ({ open, taps, sees }) => {
    playInApp('android');
    await open(ResConfig.adsPop);
    await taps('$9.99');
    await sees('生效中');
  }),
  tester: scene(({ open }) => open(ResConfig.gmPop)),
};
