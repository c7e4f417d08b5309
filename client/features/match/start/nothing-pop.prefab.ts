import { I18n } from '#core/text/i18n';
import { Mask, Node, prefab } from '#engine';
import { itemIcon } from '#ui/item/item-views';
import { button, dialog, icon, picture, richText, text, well } from '#ui/kit';
import { miboFigure } from '#ui/mascot/figure';
import { Spine } from '#ui/mascot/spine';
import { swing } from '#ui/motion';
import { texts } from '#ui/theme';
import { NothingPop } from './nothing-pop';

/** Of the window for the banners. */
const WINDOW = { width: 500, height: 92 };

export default prefab(() => {
  const { node, panel, title: titleLabel, close } = dialog('nothing-pop', '', 605, 800);
  const invitation = panel.addChild(new Node('invitation'));
  const mibo = miboFigure(invitation, { y: 74, scale: 0.79 });
  const window = well(invitation, WINDOW.width, WINDOW.height, { name: 'banner', y: 12 });
  window.add(Mask, { corners: 28 });
  const banner = (name: string, words: string): Node => {
    const place = window.addChild(new Node({ name, ...WINDOW }));
    text(place, words, texts.heading);
    return place;
  };
  const normal = banner('normal', I18n.instance.trans('nothing_text2'));
  const strong = banner('strong', '强势开局!');

  const center = panel.addChild(new Node({ name: 'ad-card', y: -96 }));
  const selectBtn = button(center, '', {
    name: 'select',
    paint: 'white',
    size: 'small',
    width: 130,
    height: 100,
    x: -185,
  });
  const item = itemIcon(selectBtn.node, 76, { y: 4 });
  const itemNum = text(selectBtn.node, '', texts.label, { x: 40, y: -24 });
  const select = picture(selectBtn.node, 'ui/tick', { name: 'tick', x: 40, y: -20 }).node;
  const useTxt = richText(center, '', texts.note, { x: 60 });
  const guide = icon(selectBtn.node, 'hand', 72, { name: 'guide', x: 40, y: -50 }).node;
  swing(guide, 0.4, { y: -34 }, { y: -50 });

  text(panel, I18n.instance.trans('nothing_text3'), texts.note, { y: -172 });
  const goBtn = button(panel, I18n.instance.trans('nothing_text4'), { name: 'go', size: 'large', y: -256 });
  text(panel, I18n.instance.trans('nothing_text5'), texts.note, { y: -341 });

  const views = {
    titleLabel,
    invitation,
    mibo,
    goBtn,
    normal,
    strong,
    center,
    selectBtn,
    item,
    itemNum,
    select,
    useTxt,
    guide,
    actNode: panel.addChild(new Node({ name: 'activity', x: 150, y: 476, scale: 1.5, active: false })).add(Spine),
  };
  node.add(NothingPop, { popNode: panel, closeBtnArray: [close], ...views });
  return node;
});
