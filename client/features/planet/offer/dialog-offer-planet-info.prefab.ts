/*
 * Builds the dialog of a recruiting guild: the shared frame with board and ring, a panel for the
 * joining terms, and one button to apply. The terms start blank, and DialogOfferPlanetInfo fills
 * them when the details have come.
 */
import { prefab } from '#engine';
import { button, tag, text, well } from '#ui/kit';
import { texts } from '#ui/theme';
import { DialogOfferPlanetInfo } from './offer-dialogs';
import { offerFrame, Y } from './offer-frame';

export default prefab(
  () => {
    const { node, panel, close, parts } = offerFrame('dialog-offer-planet-info', '星球信息');
    const terms = well(panel, 630, 124, { y: Y.words });
    tag(terms, '加入要求', 'sun', { x: -216 });
    const conditionLabel = text(terms, '', texts.line, { x: -116, anchorX: 0, align: 'left' });
    const joinBtn = button(panel, '申请加入星球', { y: Y.buttons, width: 380 }).button;
    return node.add(DialogOfferPlanetInfo, { ...parts, closeBtnArray: [close], conditionLabel, joinBtn }).node;
  },
  'planet',
  'planet-info',
);
