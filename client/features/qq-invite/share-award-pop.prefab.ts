/*
 * Builds the invitation dialog and hands its parts to `ShareAwardPop`, which fills and animates
 * them. The stops on the landscape tie everything together: a prize, a head and a stage of the
 * invitation share one index.
 */
import { Node, prefab } from '#engine';
import { avatar } from '#ui/avatar/avatar-views';
import { HeadAtlasDialogBase } from '#ui/avatar/head-atlas-dialog-base';
import { itemIcon } from '#ui/item/item-views';
import { button, dialog, picture, text } from '#ui/kit';
import { Spine } from '#ui/mascot/spine';
import { faded, texts } from '#ui/theme';
import { ShareAwardPop } from './share-award-pop';

/** The x of the landscape's three stops. */
const STOPS = [-95, 65, 225];

export default prefab(() => {
  const { node, panel, close } = dialog('share-award-pop', '呼朋唤友', 700, 900);
  text(panel, '邀请好友，获得主题砖块!', texts.body, { y: 336 });
  const land = picture(panel, 'qq-invite/land', { name: 'land', y: 36 }).node;
  // `headList` is mapped from the same array, so `prizes[1]` and `headList[1]` both stand at x 65
  // and belong to stage 1.
  const prizes = STOPS.map((x) => itemIcon(land, 88, { x, y: 110 }));
  // The order counts: `signs` becomes `uiAnim` and `car` becomes `carAnim`. Loading is not
  // awaited, so the dialog is built before the figures have loaded.
  const [uiAnim, carAnim] = ['signs', 'car'].map((name) => {
    const figure = land.addChild(new Node(name)).add(Spine);
    void figure.loadSpine(`qq-invite/${name}`);
    return figure;
  });
  return node.add(ShareAwardPop, {
    popNode: panel,
    closeBtnArray: [close],
    timeTxt: text(panel, '', faded(texts.note), { y: -256 }),
    shareBtn: button(panel, '去邀请', { size: 'large', y: -346 }).button,
    heads: node.add(HeadAtlasDialogBase),
    headList: STOPS.map((x) => avatar(land, 88, { x, y: -188, active: false })),
    prizes,
    carAnim,
    uiAnim,
  }).node;
}, 'qq-invite');
