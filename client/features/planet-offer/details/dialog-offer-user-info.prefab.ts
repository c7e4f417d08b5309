/*
 * Builds the dialog with a player's details: name, area, last activity and avatar at the top of
 * the panel, a gate picture with the record, guild and mascot in the middle, and two buttons
 * below. The texts start empty. The script added at the end gets the parts it needs as fields and
 * fills them when its data has come.
 */
import { prefab } from '#engine';
import { playerAvatar } from '#ui/avatar/avatar-views';
import { button, caption, dialog, picture, richText, text } from '#ui/kit';
import { miboFigure } from '#ui/mascot/figure';
import { colours, faded, texts } from '#ui/theme';
import { DialogOfferUserInfo } from './dialog-offer-user-info';

export default prefab(() => {
  const { node, panel, close } = dialog('dialog-offer-user-info', '玩家信息', 690, 780);
  // Anchored at the left, so x stays the start of the line whatever the length of the text.
  // Settings after the spread win: the name swaps `shrink` for `name`.
  const left = { anchorX: 0, x: -178, align: 'left', overflow: 'shrink', height: 50 } as const;
  const labels = {
    name: text(panel, '', texts.heading, { ...left, y: 278, width: 320, overflow: 'name' }),
    area: text(panel, '', faded(texts.note), { ...left, y: 226, width: 480 }),
    online: caption(panel, '', { x: 236, y: 278, tint: colours.mint }).label,
  };
  const gate = picture(panel, 'planet-offer/gate', { y: -26 }).node;
  const onBoard = { x: -34, anchorX: 0, align: 'left' } as const;
  const infoText = richText(gate, '', texts.small, { ...onBoard, y: 55 });
  infoText.lineHeight = 58;
  return node.add(DialogOfferUserInfo, {
    popNode: panel,
    closeBtnArray: [close],
    labels,
    infoText,
    guildText: richText(gate, '', texts.small, { ...onBoard, y: -61, width: 300, height: 36, overflow: 'name' }),
    face: playerAvatar(panel, 112, { x: -252, y: 254 }),
    mibo: miboFigure(gate, { x: -186, y: -128, scale: 0.72 }),
    friendBtn: button(panel, '加为好友', { paint: 'mint', x: -184, y: -296 }).button,
    inviteBtn: button(panel, '邀请加入星球', { x: 142, y: -296, width: 344 }).button,
  }).node;
}, 'planet-offer');
