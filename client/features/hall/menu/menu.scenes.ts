/*
 * Lists the states in which the menu and the dialogs behind its entries are shown as scenes, each
 * opened by a tap or directly.
 */
import { Platform } from '#core/environment/platform-utils';
import { ResConfig } from '#core/res-config';
import { playIn } from '#host/testing';
import { scene } from '#testing';

export default {
  open: scene(({ taps }) => taps('menu')),
  'in-qq': scene(({ taps }) => {
    // Has to come before the tap, because the menu asks for the platform while it is being built.
    playIn(Platform.qq);
    return taps('menu');
  }),
  board: scene(({ open }) => open(ResConfig.boardPop)),
  'board-in-wechat': scene(async ({ open, drags }) => {
    playIn(Platform.wx);
    await open(ResConfig.boardPop);
    await drags('list', 0, 450);
  }),
  'empty-board': scene({ failures: { '/datas_test/gd_board_data.json': { body: [] } } }, ({ open }) =>
    open(ResConfig.boardPop),
  ),
  code: scene(({ open }) => open(ResConfig.exchangePop)),
  community: scene(({ open }) => open(ResConfig.communityPop)),
};
