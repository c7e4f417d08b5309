/*
 * Builds the fundraising dialog and hands its parts to two components. `stage` makes the box with
 * its rays and sparks, `meter` makes the progress bar and its labels, and both results go into
 * `DonationBoxView`, which animates them. The dialog component gets that view and the buttons, and
 * decides when to give, refresh or close.
 */
import { assets, Layout, Mask, Node, Particles, prefab } from '#engine';
import { FlyItemsManager } from '#ui/fly/fly-items-manager';
import { button, caption, dialog, fill, picture, text } from '#ui/kit';
import { Spine } from '#ui/mascot/spine';
import { colours, faded, texts } from '#ui/theme';
import { coin } from '../coins';
import { DialogPlanetFurnitureFundraising } from './dialog-planet-furniture-fundraising';
import { BAR, DonationBoxView } from './donation-box-view';
import { GiftButton } from './gift-button';

/** The meter's bar is shown this many times larger than its units. */
const ZOOM = 2.5;

export default prefab(
  () => {
    const { node, panel, close } = dialog('dialog-planet-furniture-fundraising', '星球装扮募捐', 660, 1030);
    // The keys that `stage` and `meter` return must match the view's field names. `coins` is
    // missing here and is set below, once its node exists.
    const view = panel.add(DonationBoxView, { ...stage(panel), ...meter(panel) });
    const gifts = panel.addChild(new Node({ name: 'gifts', y: -306 }));
    const once = new GiftButton(gifts, '捐一次', 200, 'white', -148);
    // The two amounts must differ. The dialog compares a drop in the coin count with this one to
    // tell which button the coins fly from.
    const tenTimes = new GiftButton(gifts, '捐十次', 2000, 'coral', 148);
    text(panel, '※募捐可提升贡献', faded(texts.note), { y: -382 });
    const small = (words: string, x: number) =>
      button(panel, words, { size: 'small', paint: 'lilac', width: 190, x, y: -446 }).button;
    const [rankBtn, ruleBtn] = [small('捐赠排行', -110), small('募捐规则', 110)];
    view.coins = panel.addChild(new Node('coins')).add(FlyItemsManager, {
      itemPrefab: (parent) => coin(parent, 52),
      itemAmountInNodePool: 10,
      spawnRaduis: { inner: 20, width: 50 },
      spawnInterval: { pause: 0.04, items: 1 },
      disappearAniDuration: 0.25,
      flyRoutType: 'line',
      flySpeed: 900,
    });
    return node.add(DialogPlanetFurnitureFundraising, {
      popNode: panel,
      closeBtnArray: [close],
      view,
      once,
      tenTimes,
      rankBtn,
      ruleBtn,
    }).node;
  },
  'planet-dressup',
  'planet-donation',
);

function stage(panel: Node) {
  const { node } = picture(panel, 'planet-donation/stage', { name: 'stage', y: 214 });
  // The sky is 12 units smaller than the stage, which leaves a rim of 6 on each side. Its mask
  // clips the rays, which are drawn at double size and turn without end.
  const sky = node.addChild(new Node({ name: 'sky', width: node.width - 12, height: node.height - 12 }));
  sky.add(Mask, { corners: 30 });
  const light = picture(sky, 'planet-donation/rays', { name: 'light', scale: 2 }).node;
  const box = node.addChild(new Node({ name: 'box', y: -136 })).add(Spine);
  const sparks = node.addChild(new Node({ name: 'sparks', width: 200, height: 140, active: false })).add(Particles, {
    picture: assets.picture('planet-dressup/spark'),
    tints: [colours.white, colours.sun],
    count: 22,
    life: 0.4,
    speed: [260, 460],
    startSize: [36, 56],
    endSize: 12,
  });
  caption(node, '随机星球装饰', { y: -176 });
  return { light, box, sparks };
}

function meter(panel: Node) {
  const node = panel.addChild(new Node({ name: 'meter', x: 20, y: -62 }));
  // Centres the bar on the meter: 178 units times 2.5 are 445, so the left end lies at -222.5.
  // Children of the track are measured in unscaled units.
  const track = node.addChild(new Node({ name: 'track', x: (-BAR * ZOOM) / 2, scale: ZOOM }));
  fill(track, colours.night, { anchorX: 0, width: BAR, height: 16 });
  // It has no width here, because the view sets it between 10 and `BAR` with each draw. The left
  // anchor lets it grow to the right.
  const bar = fill(track, colours.sun, { name: 'bar', anchorX: 0, height: 16 });
  picture(node, 'planet-donation/meter');
  const coinIcon = coin(node, 76, { x: -252 });
  const progressLabel = text(node, '', texts.label, { name: 'progress' });
  const line = panel.addChild(new Node({ name: 'remaining', y: -136 }));
  line.add(Layout, { flow: 'row', spacingX: 10 });
  text(line, '还需', texts.line);
  const remainLabel = text(line, '', { ...texts.tab, colour: colours.sun });
  text(line, '解锁新的星球装扮', texts.line);
  return { bar, coinIcon, progressLabel, remainLabel };
}
