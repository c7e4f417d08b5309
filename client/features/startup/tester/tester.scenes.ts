/*
 * Puts the tester dialog into three of its states: a form with a name typed in, an application
 * under review, and an admitted player.
 */
import { ResConfig } from '#core/res-config';
import { setItem } from '#core/save/items';
import { STORAGEKEY } from '#core/save/storage-key';
import { scene } from '#testing';
import { TestMode } from './player-test-pop';

export default {
  applying: scene(async ({ open, types }) => {
    await open(ResConfig.playerTestPop);
    await types('输入微信号', 'xiaoman_2026');
  }),
  waiting: scene(({ open }) => {
    // Saved before opening, because the dialog reads the name from storage as it switches to its
    // mode.
    setItem(STORAGEKEY.BetaWxName, 'xiaoman_2026');
    return open(ResConfig.playerTestPop, { type: TestMode.application });
  }),
  admitted: scene(({ open }) => open(ResConfig.playerTestPop, { type: TestMode.pass })),
};
