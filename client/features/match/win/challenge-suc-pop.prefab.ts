/*
 * Builds the dialog that cheers a won challenge: a veil, and a panel with light, ribbon, mibo and
 * card. The parts become fields of ChallengeSucPop, whose init sets them going.
 */
import { I18n } from '#core/text/i18n';
import { Node, prefab } from '#engine';
import { playerAvatar } from '#ui/avatar/avatar-views';
import { ribbon, row, text, veil } from '#ui/kit';
import { miboFigure } from '#ui/mascot/figure';
import { GIFT_ATLAS } from '#ui/reward/gift-views';
import { texts } from '#ui/theme';
import { celebration } from '../celebration';
import { ChallengeSucPop } from './challenge-suc-pop';

export default prefab(() => {
  const node = new Node('challenge-suc-pop');
  const shade = veil(node);
  const popNode = node.addChild(new Node('panel'));
  const light = celebration(popNode, { y: 60 });
  ribbon(popNode, I18n.instance.trans('i_37'), { paint: 'sun', y: 400 });
  const card = row(popNode, 560, 140, { y: -190 });
  // Added after the card, so that the mibo stands in front of it.
  const mibo = miboFigure(popNode, { y: -124 });
  const header = playerAvatar(card, 104, { x: -206, y: 2 });
  text(card, ' 1 ', texts.title, { x: -112, y: 2 });
  // Shrinking keeps the words within 320: around x 84 they reach from -76 to 244, inside the
  // card's half width of 280.
  text(card, '全国挑战1咪波', texts.heading, { x: 84, y: 2, width: 320, height: 60, overflow: 'shrink' });
  node.add(ChallengeSucPop, { popNode, veil: shade, light, mibo, header });
  return node;
}, GIFT_ATLAS);
