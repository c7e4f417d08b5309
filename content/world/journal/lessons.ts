/*
 * Composes illustrated instruction pages from pictures made elsewhere for the map, the dishes, the
 * sights and the mibos. Small helpers wrap those pictures as SVG strings placed about a page's
 * middle at 0, 0, and three exported lists join them into pages. The pagesIn function lays such
 * pages over a ground, frames them and names them by number. All but pagesIn's work happens when
 * the module loads, so a picture looked up by a name that no longer exists can break the import
 * itself.
 */
import type { Drawing, Pictures } from '../../drawing';
import { lettering } from '../../lettering';
import type { Eyes, Mouth } from '../../mascot/motion';
import { at, inside, oval, patch } from '../../mascot/pen';
import { miboAt } from '../../mascot/portrait';
import { block, emblem, spikes } from '../../mascot/wear/tailor';
import { centred, many, sparkle } from '../../planet/pen';
import { gift } from '../map/gift';
import { clearings, fabrics, giftCircle } from '../map/ground';
import { signs } from '../map/signs';
import { trees } from '../map/trees';
import { dishDrawings } from './dishes';
import { ball, bit, cream, facet, form, ink, line, paints, rod, row, wall, white } from './pen';
import { packet } from './prizes';
import { sightDrawings } from './sights';

const { red, pink, gold, lime, grass, teal, water, ice, lilac, violet, stone, slate } = paints;

/** The pages of the help. They are put together from the map's own pictures. */

const frame = block(-277, -217, 277, 217, 24);

/**
 * Moves a drawing by half its size before scaling, so its middle lands on x, y at any scale.
 */
const placed = ({ width, height, svg }: Drawing, x: number, y: number, scale = 1) =>
  at(x, y, at(-width / 2, -height / 2, svg), 0, scale);
const words = (x: number, y: number, text: string, size = 34, fill: string = white) =>
  at(x, y, lettering(text, { size, fill }));

/**
 * Numbers start at 1, so the order of a list decides which picture carries which name. An empty
 * list still gives the dot and the mark.
 */
export function pagesIn(folder: string, pages: string[], ground: string): Pictures {
  // The ground goes under the page, both are cut to the frame, and the border comes last to cover
  // the cut edge.
  return {
    ...Object.fromEntries(
      pages.map((page, index) => [
        `${folder}/${index + 1}`,
        centred(560, 440, inside(frame, ground + page) + line(frame, ink, 5)),
      ]),
    ),
    [`${folder}/dot`]: centred(26, 26, bit(oval(0, 0, 10), cream)),
    [`${folder}/mark`]: centred(30, 30, bit(oval(0, 0, 13), red)),
  };
}

export const quilt = many(6, (index) => {
  // The remainder lets fewer than six fabrics fill the quilt, but there must be at least one, or
  // reading its width throws.
  const field = fabrics[index % fabrics.length]!;
  // With three to a row, alternating by index also alternates between the rows: a chequerboard.
  const cloth = patch(block(0, 0, field.width, field.height, 0), index % 2 ? '#B5F174' : '#CBFF8D') + field.svg;
  // Every cloth is scaled to 200 wide, so columns start at x -300, -100 and 100. The upper row is
  // lifted by its own scaled height, so both rows meet at y 0 whatever the fabrics' proportions.
  return at(
    ((index % 3) - 1.5) * 200,
    index < 3 ? (-field.height * 200) / field.width : 0,
    inside(block(0, 0, field.width, field.height, 0), cloth),
    0,
    200 / field.width,
  );
});

const ring = (x: number, y: number, scale = 0.6) => placed(clearings[0]!, x, y, scale);
const table = (x: number, y: number) => placed(giftCircle, x, y, 0.72);
const me = (x: number, y: number, looks?: Eyes, says?: Mouth) => miboAt(x, y, 150, '#FFC3D6', looks, says);
const friend = (x: number, y: number) => miboAt(x, y, 150, water);
/**
 * The circle marks the spot being touched, 12 left of and 40 above the given point: hand(66, 20)
 * touches 54, -20.
 */
const hand = (x: number, y: number) =>
  line(oval(x - 12, y - 40, 18), white, 6) + emblem('backhand-index-pointing-up', x, y, 88, -16);
const arrow = (x: number, y: number, turn = 0) =>
  at(x, y, facet('-34,-11 2,-11 2,-28 36,0 2,28 2,11 -34,11', gold), turn);
/**
 * Both strokes inherit the dashes from the group and follow one path, so white falls on ink and
 * leaves an edge of 3 on each side.
 */
const trail = (path: string) => `<g stroke-dasharray="1 20">${line(path, ink, 14)}${line(path, white, 8)}</g>`;
const burst = (x: number, y: number, size: number) =>
  patch(spikes(x, y, size, size * 0.7, 14), '#FFF3A8') +
  bit(sparkle(x - size, y - size / 2, 15), gold) +
  bit(sparkle(x + size, y - size / 3, 12), pink);

/**
 * Looks only in the gift's first skin. A slot and family without a part there make find return
 * undefined, and reading svg then throws.
 */
const giftPart = (slot: string, family: number) =>
  gift.skins[0]!.parts.find((part) => part.slot === slot && part.name === `family${family}`)!.svg;
const costume = (fluff: string, thing: string) => miboAt(0, 56, 120, fluff) + emblem(thing, -26, -40, 52, -16);
const bubble = (x: number, y: number, within: string, family = 1) =>
  at(x, y, giftPart('bubble', family) + giftPart('train', family) + within, 0, 0.82);
const held = (x: number, y: number) => at(x, y, giftPart('cloud', 1) + costume(gold, 'crown'), 0, 0.82);

/** A level in small. */
const level = (x: number, y: number) =>
  at(
    x,
    y,
    form(block(-96, -110, 96, 110, 20), ice) +
      many(6, (index) =>
        at(
          (index % 3) * 54 - 54,
          Math.floor(index / 3) * 56 - 66,
          wall(-25, -25, 25, 27, cream) +
            emblem(['carrot', 'strawberry', 'mushroom'][(index * 2 + (index > 2 ? 1 : 0)) % 3]!, 0, -1, 38),
        ),
      ) +
      form(block(-86, 40, 86, 100, 12), lilac) +
      row(3, 52, 70, wall(-23, -23, 23, 23, cream) + emblem('strawberry', 0, -1, 34)),
  );

/**
 * The pole's foot is 76 left of and 200 below the given point, so a flag at -78, -70 stands at
 * -154, 130.
 */
const flag = (x: number, y: number, title: string, colour: string) =>
  at(
    x,
    y,
    rod('M-76,-34V200', paints.wood) + facet('-72,-30 92,-30 74,0 92,30 -72,30', colour) + words(2, -2, title, 32),
  );
const stamp = (x: number, y: number, svg: string) =>
  at(x, y, wall(-84, -96, 84, 96, white, patch(block(-72, -84, 72, 84, 4), ice)) + at(0, 60, svg, 0, 0.74), 6);

/**
 * Later terms paint over earlier ones, so grounds come first and the pointing hand last. Dishes
 * and sights are looked up by name with an exclamation mark, so the compiler will not notice a
 * renamed dish.
 */
export const helpPages = [
  ring(-150, 110) +
    ring(40, -20) +
    ring(190, 130) +
    ring(-170, -100) +
    at(-170, -90, trees[0]![0]!, 0, 0.7) +
    at(190, 140, trees[0]![3]!, 0, 0.8) +
    trail('M-110,100Q-20,90 30,0') +
    me(-150, 130) +
    hand(66, 20),
  table(0, 110) +
    ring(-196, 50, 0.5) +
    ring(196, 50, 0.5) +
    bubble(-186, -70, at(0, 0, packet(5, 1), 0, 0.7)) +
    bubble(186, -70, costume(lilac, 'top-hat'), 3) +
    bubble(0, -100, costume(gold, 'crown')) +
    me(0, 150, 'shining', 'laugh') +
    hand(64, -20),
  table(-150, 110) +
    held(-150, -100) +
    me(-150, 140, 'wink', 'cat') +
    arrow(-10, 0) +
    level(150, -16) +
    emblem('counterclockwise-arrows-button', 226, 130, 70),
  table(-110, 120) +
    held(-130, -90) +
    me(-150, 150) +
    friend(0, 160) +
    emblem('red-heart', -66, 10, 46) +
    level(166, -70) +
    emblem('check-mark-button', 200, 76, 74),
  ring(-190, 120) +
    me(-190, 140) +
    at(-30, 40, sightDrawings.天坛!) +
    hand(-4, 110) +
    placed(signs['mibo-move/check-pin']!, -170, -110, 0.8) +
    stamp(172, -80, sightDrawings.天坛!) +
    at(184, 196, dishDrawings.小笼包!, 0, 0.8),
  ring(-180, 130) +
    me(-180, 150) +
    trail('M-170,-10Q-120,-200 120,-80') +
    emblem('small-airplane', -50, -130, 130) +
    at(176, 70, sightDrawings.东方明珠!) +
    wall(-70, 110, 250, 184, cream) +
    emblem('admission-tickets', -26, 146, 66) +
    words(126, 144, '13600,7300', 36),
  ring(-110, 130, 0.7) +
    flag(-78, -70, '日行千里', violet) +
    me(-100, 156) +
    ['running-shoe', 'chequered-flag', 'handshake', 'compass']
      .map((name, index) =>
        at(
          150,
          index * 98 - 147,
          form(block(-90, -40, 100, 40, 18), white) +
            emblem(name, -48, 0, 58) +
            words(40, -2, ['8000', '15', '10', '4'][index]!, 38, gold),
        ),
      )
      .join(''),
  burst(0, 90, 130) +
    form(oval(0, 150, 130, 42), water) +
    emblem('sailboat', 106, 104, 84) +
    emblem('spouting-whale', -112, 130, 72) +
    me(0, 164, 'shining', 'laugh') +
    bubble(-150, -110, costume(water, 'anchor'), 2) +
    bubble(150, -110, costume(grass, 'parrot'), 2) +
    words(0, -50, '8/8', 48, gold),
];

/**
 * On the last page the three rows sit at y -92, 0 and 92 and reach 128 from the middle, inside the
 * panel's 144.
 */
export const followPages = [
  burst(0, -30, 150) +
    table(0, 120) +
    at(0, 40, costume(gold, 'crown'), 0, 1.9) +
    emblem('party-popper', -196, 90, 100) +
    emblem('sunrise', 200, -136, 96),
  ring(-180, 130) +
    table(130, 110) +
    held(130, -90) +
    friend(130, 140) +
    trail('M-120,120H40') +
    me(-180, 150) +
    emblem('sweat-droplets', 210, 20, 44) +
    hand(60, 176),
  level(-166, -70) +
    me(-166, 196, 'wink', 'cat') +
    emblem('1st-place-medal', -66, 90, 70) +
    arrow(0, -40) +
    burst(156, -80, 84) +
    held(156, -90) +
    table(156, 130) +
    friend(156, 160),
  at(
    -130,
    -10,
    wall(-116, -160, 116, 160, teal) +
      wall(-100, -144, 100, 144, cream) +
      many(3, (index) =>
        at(
          0,
          index * 92 - 92,
          wall(-86, -36, 86, 36, white) + emblem('handshake', -46, 0, 52) + words(34, -2, '+1', 38, gold),
        ),
      ),
    -4,
  ) +
    ring(140, 130, 0.7) +
    flag(168, -70, '及时雨', red) +
    me(146, 156),
];

/** A phone with something on its screen, and a mibo who shows it. */
const phone = (screen: string) =>
  at(50, 10, form(block(-140, -204, 140, 240, 34), slate) + form(block(-124, -186, 124, 240, 20), white) + screen) +
  me(-186, 196, 'wink', 'cat');
/**
 * Two bars standing for text, the second 20 lower and 0.6 as long: 190 and 114.
 */
const lines = (x: number, y: number, width: number) =>
  line(`M${x},${y}h${width}M${x},${y + 20}h${width * 0.6}`, stone, 9);
const account = (x: number, y: number) => ball(x, y, 32, lime) + miboAt(x, y + 24, 52, pink);
/**
 * A button 56 high around y. With key(90) a hand at 84, 144 touches 72, 104, on the button's right
 * part.
 */
const key = (y: number, text: string, colour: string) =>
  form(block(-96, y - 28, 96, y + 28, 24), colour) + words(0, y - 3, text, 30);

/**
 * Eight rays, 45 degrees apart, turn about 50, 40. Their length of 420 just passes the frame's
 * farthest corner, about 416 away.
 */
export const exchangeGround =
  patch(frame, '#FFE3D6') + many(8, (index) => at(50, 40, patch('M0,0L-70,-420H70z', cream, 0.7), index * 45));

/**
 * The steps in the order they are taken. Screens use the phone's own coordinates, shifted by 50,
 * 10, so whatever lies below y 207 is cut off by the frame.
 */
export const exchangePages = [
  phone(
    form(block(-108, -164, 108, -108, 26), ice) +
      emblem('magnifying-glass-tilted-left', -78, -136, 36) +
      words(20, -138, '公众号', 30) +
      account(-70, -40) +
      lines(-22, -50, 116) +
      lines(-96, 50, 190) +
      lines(-96, 120, 190) +
      hand(60, 10),
  ),
  phone(at(0, -90, account(0, 0), 0, 1.7) + lines(-70, 0, 140) + key(90, '关注', grass) + hand(84, 144)),
  phone(
    account(-80, -130) +
      form(block(-36, -160, 104, -96, 14), ice) +
      lines(-18, -138, 100) +
      key(70, '奖品兑换', red) +
      wall(-124, 130, 124, 200, ice) +
      row(3, 80, 166, line('M-20,0h40', stone, 9)) +
      hand(96, 124),
  ),
  phone(
    emblem('shield', 0, -110, 100) +
      form(block(-104, -30, 104, 30, 14), ice) +
      words(0, -2, '1** **** ****', 26) +
      key(90, '确认', teal) +
      hand(84, 144),
  ),
  phone(
    at(-56, -80, packet(20, 3), 0, 0.85) +
      emblem('package', 58, -74, 90) +
      emblem('check-mark-button', -20, -20, 44) +
      key(90, '兑换', red) +
      hand(84, 144),
  ),
  phone(burst(0, -50, 100) + at(0, -50, packet(20, 3), -8, 1.1) + key(120, '已领取', stone)),
];
