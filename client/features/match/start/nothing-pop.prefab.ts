/*
 * Builds the dialog that invites to the day's game: a gate whose cloth has a window for two
 * banners, a mibo, the row for the ad card and the start button. The tree is put together first,
 * then the parts that change are handed to `NothingPop`, which sets the title, the visible banner
 * and the row's text when the dialog opens.
 */
import { I18n } from '#core/text/i18n';
import { Mask, Node, prefab } from '#engine';
import { button, caption, dialog, icon, picture, pill, richText, text } from '#ui/kit';
import { miboFigure } from '#ui/mascot/figure';
import { Spine } from '#ui/mascot/spine';
import { swing } from '#ui/motion';
import { texts } from '#ui/theme';
import { adCardChoice } from '../ad-card-choice';
import { NothingPop } from './nothing-pop';

/** The size of the window for the banners, in the cloth over the gate. */
const WINDOW = { width: 336, height: 58 };

export default prefab(() => {
  const { node, panel, title: titleLabel, close } = dialog('nothing-pop', '', 605, 800);
  const gate = picture(panel, 'match-start/gate', { name: 'gate', y: 8 }).node;
  // Puts the gate behind everything else in the panel, although it was added after the dialog's
  // own parts.
  gate.siblingIndex = 0;
  const window = gate.addChild(new Node({ name: 'banner', y: 256, ...WINDOW }));
  // Cuts off a banner that lies above or below the window.
  window.add(Mask);
  // Each banner is as large as the window, so a shift by its own height of 58 hides it completely.
  const banner = (name: string, words: string): Node => {
    const place = window.addChild(new Node({ name, ...WINDOW }));
    text(place, words, texts.heading, { ...WINDOW, overflow: 'shrink' });
    return place;
  };
  const normal = banner('normal', I18n.instance.trans('nothing_text2'));
  const strong = banner('strong', '强势开局!');
  const mibo = miboFigure(panel);

  const center = panel.addChild(new Node({ name: 'ad-card', y: -96 }));
  const { node: offer } = pill(center, '', { name: 'offer', x: 54, width: 370 });
  const adCard = adCardChoice(center, { x: -185 });
  const useTxt = richText(offer, '', texts.note, { x: 8, width: 330, height: 44, overflow: 'shrink' });
  const guide = icon(adCard.node, 'hand', 72, { name: 'guide', x: 40, y: -50 }).node;
  swing(guide, 0.4, { y: -34 }, { y: -50 });

  caption(panel, I18n.instance.trans('nothing_text3'), { y: -174 });
  const goBtn = button(panel, I18n.instance.trans('nothing_text4'), { name: 'go', size: 'large', y: -258 });
  caption(panel, I18n.instance.trans('nothing_text5'), { y: -342 });

  const views = {
    titleLabel,
    mibo,
    goBtn,
    normal,
    strong,
    center,
    adCard,
    useTxt,
    guide,
    actNode: panel.addChild(new Node({ name: 'activity', x: 150, y: 476, scale: 1.5, active: false })).add(Spine),
  };
  node.add(NothingPop, { popNode: panel, closeBtnArray: [close], ...views });
  return node;
}, 'match-start');
