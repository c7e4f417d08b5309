/*
 * Builds the dialog of an invitation: the shared frame, a plate for the inviting line, a note that
 * one must leave the present guild first, and two buttons.
 */
import { prefab } from '#engine';
import { button, picture, richText, text } from '#ui/kit';
import { faded, texts } from '#ui/theme';
import { DialogOfferPlanetInvite } from './offer-dialogs';
import { offerFrame, Y } from './offer-frame';

export default prefab(
  () => {
    const { node, panel, close, parts } = offerFrame('dialog-offer-planet-invite', '星球邀请');
    const plate = picture(panel, 'ui/toast', { y: Y.words + 22, width: 630 }).node;
    const titleLine = richText(plate, '', texts.bare, { width: 580, height: 48, overflow: 'shrink' });
    const tip = '※需要退出当前所在的星球，方可加入其他星球';
    text(panel, tip, faded(texts.mark), { y: Y.words - 54 });
    // Refusing counts as closing: the button sits beside the cross in this array and gets no
    // handler of its own here.
    const closeBtnArray = [close, button(panel, '拒绝', { paint: 'white', x: -170, y: Y.buttons }).button];
    const joinBtn = button(panel, '加入星球', { x: 142, y: Y.buttons, width: 316 }).button;
    return node.add(DialogOfferPlanetInvite, { ...parts, closeBtnArray, titleLine, joinBtn }).node;
  },
  'planet',
  'planet-info',
);
