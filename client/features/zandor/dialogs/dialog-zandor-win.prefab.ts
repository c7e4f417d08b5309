/*
 * Builds the win dialog, with most of it inactive until DialogZandorWin brings it in step by step.
 * All that can hide the wallpaper hangs below one panel, so the preview has only to switch that
 * panel off. The helpers return objects whose keys are the fields of DialogZandorWin, and they are
 * spread into it.
 */
import { Node, prefab } from '#engine';
import { Share } from '#host/share';
import { UiButton } from '#ui/dialog';
import { itemIcon } from '#ui/item/item-views';
import { button, caption, picture, pill, ribbon, richText, text, veil } from '#ui/kit';
import { miboFigure } from '#ui/mascot/figure';
import { Spine } from '#ui/mascot/spine';
import { floating, GIFT_ATLAS, light } from '#ui/reward/gift-views';
import { colours, texts } from '#ui/theme';
import { DialogZandorWin } from './dialog-zandor-win';

/**
 * The height on which the stand, the figure and the parcel are placed. The prize floats 230 above
 * it, at y 120.
 */
const GROUND = -110;

function stand(panel: Node) {
  picture(panel, 'zandor-win/stand', { name: 'stand', y: GROUND });
  // Figure and flag share this parent, so that DialogZandorWin can hide both at once when the
  // prize takes their place.
  const winner = panel.addChild(new Node({ name: 'winner', x: -204, y: GROUND }));
  picture(winner, 'zandor-win/flag', { name: 'flag', x: -54, y: 4, anchorX: 0.89, anchorY: 0, scale: 0.82, angle: 3 });
  const giftSp = panel.addChild(new Node({ name: 'gift', y: GROUND - 14, active: false })).add(Spine);
  void giftSp.loadSpine('zandor/parcel');
  return {
    miboFlagSp: miboFigure(winner, { scale: 0.66 }),
    giftSp,
    item: itemIcon(floating(panel, GROUND + 230), 180, { active: false }),
  };
}

function buttons(panel: Node) {
  // Spread first, so that a button can override it: preview sits at -366, the other two stay at
  // -490. The caption at -562 is 72 below the share button.
  const later = { active: false, y: -490 };
  const share = button(panel, '分享', { ...later, name: 'share', paint: 'mint', x: 150 });
  return {
    previewBtn: button(panel, '预览壁纸', { ...later, name: 'preview', paint: 'sun', width: 300, y: -366 }).button,
    backBtn: button(panel, '返回', { ...later, name: 'back', x: Share.canShare ? -150 : 0 }).button,
    shareBtn: share.button,
    shareNode: caption(panel, '让好友也挑战一下', { active: false, x: 150, y: -562 }).node,
  };
}

export default prefab(
  () => {
    const node = new Node('dialog-zandor-win');
    const panel = node.addChild(new Node('panel'));
    veil(panel).opacity = 225;
    const shine = light(panel, { y: 70 });
    // Starts inactive and holds the rich text. The dialog fades in this box, not the text alone.
    const words = picture(panel, 'ui/toast', { name: 'words', width: 660, y: -256, active: false }).node;
    // A sibling of the panel, not a child, because it has to work while the panel is inactive. Its
    // 4000 by 4000 area takes a tap almost anywhere and ends the preview.
    const cover = node.addChild(new Node({ name: 'close-preview', width: 4000, height: 4000, active: false }));
    node.add(DialogZandorWin, {
      panel,
      light: shine,
      barefootNode: ribbon(panel, '挑战成功', { paint: 'sun', width: 440, y: 520 }).node,
      barefootTitle: text(panel, '恭喜你', texts.title, { y: 416 }).node,
      barefootDesc: text(panel, '揭开了一张新的明信片', { ...texts.bare, colour: colours.sun }, { y: 356 }).node,
      timeNode: pill(panel, '', { name: 'time', width: 380, y: 282 }).label,
      winDescNode: richText(words, '', texts.bare),
      closePreviewBtn: cover.add(UiButton, { defaultAnim: false }),
      ...stand(panel),
      ...buttons(panel),
    });
    return node;
  },
  GIFT_ATLAS,
  'zandor-win',
);
