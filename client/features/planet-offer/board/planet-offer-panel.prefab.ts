/*
 * Builds the page with the wall of posts, the cooldown line and two buttons for sending, one for
 * each type of post. PlanetOfferPanel gets the list and the buttons and does the rest.
 */
import { Node, prefab } from '#engine';
import { OfferSendType } from '#schema/planet-offer';
import { HeadAtlasDialogBase } from '#ui/avatar/head-atlas-dialog-base';
import { flatList } from '#ui/chat/flat-list';
import { button, picture, richText } from '#ui/kit';
import { texts } from '#ui/theme';
import { PLANET_CHAT_PAGE } from '../../chat/chat.api';
import { ROW } from './dialog-planet-offer-item';
import { PlanetOfferPanel } from './planet-offer-panel';

/**
 * Each paint is used twice: for the button as built, and by the panel, which turns the button
 * white during the cooldown and needs the colour to restore it.
 */
const buttons = [
  { type: OfferSendType.leader, words: '发送招募信息', paint: 'coral', x: -168 },
  { type: OfferSendType.other, words: '发送求职信息', paint: 'mint', x: 168 },
] as const;

export default prefab(() => {
  const node = new Node({ name: 'offer-panel', ...PLANET_CHAT_PAGE });
  picture(node, 'planet-offer/wall', { name: 'wall' });
  const list = flatList(node, ROW.width, 716, { y: 26 });
  return node.add(PlanetOfferPanel, {
    list,
    heads: node.add(HeadAtlasDialogBase),
    cdLabel: richText(node, '', texts.small, { name: 'cooldown', y: -378 }),
    sendBtns: buttons.map(({ type, words, paint, x }) => ({
      type,
      paint,
      button: button(node, words, { paint, x, y: -460, width: 316 }),
    })),
  }).node;
}, 'planet-offer');
