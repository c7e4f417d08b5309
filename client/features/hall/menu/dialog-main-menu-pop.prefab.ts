/*
 * Builds the side menu as a tree of nodes and hands the parts that move or change to
 * `DialogMainMenuPop`. The veil comes first, then the panel at the screen's edge, then `moving`,
 * so that later nodes lie over earlier ones. Inside the panel the order is garden, entries, awning
 * for the same reason. Some entries are added here, a few of them only on certain platforms, and
 * `Place` makes room in the same list for those of other features.
 */
import { reportTACommon } from '#core/analytics/analytics';
import { isPlatform, Platform } from '#core/environment/platform-utils';
import { ResConfig } from '#core/res-config';
import { Align, Layout, Node, prefab, stage, TouchBlocker } from '#engine';
import { TtServer } from '#host/douyin/tt-server';
import { NativeBridge } from '#host/native/native-bridge';
import { ChannelType, NativeFun } from '#host/native/native-def';
import { QqSdk } from '#host/qq/qq-sdk';
import { type MenuEntryLook, menuEntry } from '#live/entrance/menu-entry';
import { openDialog } from '#ui/dialog';
import { closeButton, fill, list, picture, ribbon, veil } from '#ui/kit';
import { BELOW_VERSION } from '#ui/layers/font-tips-layer';
import { miboFigure } from '#ui/mascot/figure';
import { Place } from '#ui/place';
import { colours } from '#ui/theme';
import { SetupType } from '../hall.api';
import { DialogMainMenuPop } from './dialog-main-menu-pop';

const WIDTH = 430;
/** How much of the wall the awning covers, and how much the garden needs. */
const AWNING = 170;
const GARDEN = 340;
/** Seconds in which the menu slides in. */
const SLIDING = 0.2;

/** A stall at the screen's left edge: an awning, the entries, and at its foot a garden with the player's mibo. */
export default prefab(() => {
  const node = new Node('main-menu');
  // Under a notch the stall has a roof, on which the version number stands.
  const notch = stage.covered.top;
  // Stays 0 without a notch, so everything that is placed below the roof moves up to the screen's
  // edge.
  const roof = notch && notch + BELOW_VERSION;
  const mask = veil(node);
  // Two nodes are needed: `edge` stays fixed to the screen, while the dialog slides `panel` inside
  // it by changing `x`. That is why the panel itself is aligned only at top and bottom.
  const edge = node.addChild(new Node({ name: 'edge', width: WIDTH }));
  edge.add(Align, { to: 'screen', left: 0, top: 0, bottom: 0 });
  const panel = picture(edge, 'menu/wall', { name: 'panel', width: WIDTH }).node;
  panel.add(Align, { top: 0, bottom: 0 });
  // Keeps touches on the panel from reaching the veil, where the end of a touch closes the menu.
  panel.add(TouchBlocker);

  const garden = picture(panel, 'menu/garden', { name: 'garden' }).node;
  garden.add(Align, { left: 0, bottom: 0 });
  const mibo = miboFigure(garden, { x: -40, y: -40, scale: 0.8 });
  mibo.wear('own', '0Idle1');
  picture(garden, 'menu/cloud-large', { x: 70, y: 330 });
  picture(garden, 'menu/cloud-small', { x: -130, y: 480 });

  const entries = list(panel, WIDTH - 16, 0, { x: -8 });
  // The list begins 30 above the awning's lower end, at 140 without a notch, so entries disappear
  // behind the awning as they scroll.
  entries.node.add(Align, { top: roof + AWNING - 30, bottom: 0 });
  const listCon = entries.content;
  Object.assign(listCon.get(Layout)!, { spacingY: 5, padding: [0, 40, 0, 16] });
  listCon.add(Place<'hall/menu'>, { at: 'hall/menu' });
  // Without room for the whole mibo, none is shown.
  listCon.on('resize', () => {
    // In a view 900 high the mibo is shown while the entries take less than 560. The check runs
    // again whenever entries come or go and change the height.
    mibo.node.active = listCon.height < entries.node.height - GARDEN;
  });

  const awning = picture(panel, 'menu/awning', { name: 'awning' }).node;
  awning.add(Align, { left: 0, top: roof });
  // Half the roof's height is added to `y` so that its lower edge stays at 89: a roof of 60 is
  // centred at 119 and reaches from 89 to 149.
  fill(awning, colours.lilacEdge, { x: -16, y: 89 + roof / 2, width: WIDTH, height: roof });
  ribbon(awning, '菜单', { paint: 'sun', x: -24, y: 2, width: 220, height: 100 });
  const close = closeButton(panel, { x: WIDTH / 2 + 18 });

  // The numbers leave gaps, so that guests from other features can stand between these entries.
  const entry = (order: number, look: MenuEntryLook, open?: () => void): Node =>
    listCon.addChild(menuEntry(look, open).node.set({ zIndex: order }));
  const boardBtn = entry(40, { name: '公告', picture: 'menu/board', dot: 'game,menu,notice' }, () => {
    reportTACommon('race_click', { action: 24 });
    openDialog(ResConfig.boardPop);
  });
  const exchangeBtn = entry(90, { name: '兑换码', picture: 'menu/code' }, () => openDialog(ResConfig.exchangePop));
  if (isPlatform(Platform.qq)) {
    entry(100, { name: '频道', picture: 'menu/channel' }, () => {
      QqSdk.qqOpenPage();
      reportTACommon('race_click', { action: 12 });
    });
  }
  if (NativeBridge.channelType === ChannelType.and_oppo) {
    entry(110, { name: '更多精彩', picture: 'menu/fun' }, () => NativeBridge.callNative(NativeFun.oppoJumpLeisure));
  }
  if (isPlatform(Platform.tt)) {
    // The panel takes 0.15 seconds to slide in, so this delay ends when the entry has come to
    // rest.
    entry(190, { name: '咪波咪波客服', picture: 'menu/service' }).add(TtServer, { delay: SLIDING });
  }
  entry(200, { name: '设置', picture: 'ui/icon-settings' }, () =>
    openDialog(ResConfig.setupPop, { setupType: SetupType.Common }),
  );

  // Larger than the screen and added last, so it covers the whole menu while the dialog has it
  // active.
  const moving = node.addChild(new Node({ name: 'moving', width: 4000, height: 4000 }));
  moving.add(TouchBlocker);
  node.add(DialogMainMenuPop, { popNode: panel, closeBtnArray: [close], mask, boardBtn, exchangeBtn, moving });
  return node;
}, 'menu');
