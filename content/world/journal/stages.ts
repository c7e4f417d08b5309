/*
 * Builds nine SVG backdrops as plain strings while the module loads, and keeps them in a record
 * under the numbers 35 to 43. Small helpers at the top draw what several stages share, such as
 * land, water, blossoms, garlands and strewn marks. Each stage then joins its pieces with plus
 * signs, and that order is the painting order: what comes later covers what came before.
 * Coordinates are those of the backdrop, with 0, 0 in its middle and y growing downwards, so its
 * edges lie at 302 to the sides and 340 above and below. Nothing is worked out again later, so a
 * stage is the same string at every use.
 */
import { at, light, oval, patch, scallops } from '../../mascot/pen';
import { block, each, emblem, spikes, twin } from '../../mascot/wear/tailor';
import { globe, glow, many, scatter, sparkle, star } from '../../planet/pen';
import {
  arch,
  ball,
  bit,
  bits,
  cream,
  eaves,
  facet,
  fir,
  form,
  ink,
  line,
  paints,
  peak,
  puff,
  ripples,
  rod,
  row,
  specks,
  tree,
  wall,
  white,
} from './pen';

/**
 * These names are shared with whatever else draws with `paints`, so a change there reaches all the
 * stages that use the colour. Colours written as hex numbers below stand for themselves and do not
 * follow such a change.
 */
const {
  red,
  pink,
  orange,
  gold,
  brown,
  wood,
  sand,
  lime,
  grass,
  pine,
  teal,
  water,
  ice,
  violet,
  lilac,
  stone,
  slate,
  roast,
} = paints;

/** A backdrop of 604 by 680 around 0, 0. Mibos stand in two arcs on its sides, so its one great thing is tall and in the middle. */
export interface Stage {
  /**
   * The scenery is laid over this and need not hide it. Stage 36 has neither land nor water, so
   * its second colour also lies behind the planets low on the picture; where `land` or `waves` is
   * used, the lower part is covered.
   */
  sky: [top: string, bottom: string];
  /**
   * SVG markup in painting order. In stage 35 the hull reaches down to 180 but is added before
   * `waves(164, …)`, so the water hides its bottom and the ship seems to float; moved behind that
   * line, the hull would lie on top of the sea. Shapes may run past the edge, as the posts of
   * stage 40 do, from 286 to 310 across.
   */
  scenery: string;
  /** What each mibo stands on, around 0, 0. */
  foot: string;
}

/**
 * Spreads `count` copies of a mark between the heights `from` and `to`. A scatter value of 0 puts
 * one at x -290, 0.5 at 0 and 1 at 290, just within the edges. Sizes go round 0.6, 0.9 and 1.2.
 * Across uses `seed` and down uses `seed + 1`, so seeds that differ by one share a row of values;
 * the calls here keep to 0, 2, 4 and 6, which keeps two layers of one picture from following each
 * other.
 */
const strewn = (count: number, from: number, to: number, svg: string, seed = 0): string =>
  many(count, (index) =>
    at(
      Math.round(scatter(index, seed) * 580 - 290),
      Math.round(from + scatter(index, seed + 1) * (to - from)),
      svg,
      0,
      0.6 + (index % 3) * 0.3,
    ),
  );
/**
 * Drawn once and used by stages 36, 39 and 43, first in each, so that all else lies in front. The
 * heights run from -330 to 200 only; in stage 43 the land begins near -50 and covers the lower
 * ones.
 */
const stars = strewn(36, -330, 200, patch(sparkle(0, 0, 7), white));
/**
 * A low hill over the full width. The curve's control point lies at `y - 40`, but a quadratic
 * curve goes only half the way to it, so the crest is at `y - 10` and the sides are at `y + 20`:
 * `land(-80, …)` peaks at -90 and falls to -60. The outline goes on to 320 and 360, beyond the
 * backdrop, so that its sides and bottom stay out of view. `marks` are handed to `form` together
 * with the colour.
 */
const land = (y: number, colour: string, marks = '') =>
  form(`M-320,${y + 20}Q0,${y - 40} 320,${y + 20}V360H-320z`, colour, marks);
/**
 * Water from a scalloped surface down past the lower edge. Eleven hollows of 60 make 660, which
 * leads exactly from -330 to 330, where the right side drops straight down. With ten, the water
 * would stop at 270, inside the picture. Each hollow sags 11 below `y`, half of its control
 * point's 22.
 */
const waves = (y: number, colour: string) => bit(`M-330,${y}${many(11, () => 'q30,22 60,0')}V360H-330z`, colour);
/**
 * The turn is fixed at 0, so a call needs to give just the place, the drawing and the size. The
 * drawing grows around its own 0, 0, which is why trees and firs are placed by that point and not
 * by a corner.
 */
const large = (x: number, y: number, svg: string, size: number) => at(x, y, svg, 0, size);
/**
 * Drawn around 0, 0, so that `at` and `each` can put it anywhere. The golden middle keeps to 0.4
 * of the size: a bloom of 34 has one with a radius of 13.6. It is added last, or the petals would
 * cover it.
 */
const bloom = (colour: string, size: number, petals = 5) =>
  form(scallops(0, 0, size, size, petals), colour) + bit(oval(0, 0, size * 0.4), gold);
/**
 * A plate to stand on, 100 wide and 30 high, flat as if seen from a little above. Things laid on
 * it have to stay within those radii; the blooms of stage 38 are centred at 44 to either side,
 * just inside the rim.
 */
const disc = (colour: string, marks = '') => form(oval(0, 0, 50, 15), colour, marks);
/**
 * The things hang exactly on the string. Its control point is 90 lower than its ends, so it sags
 * 45 in the middle, and at x the curve is at `y + 45 - 45 * (x / 310) ** 2`, which is the formula
 * used for them. The sixth thing, at x 0, hangs at `y + 45`, and the first, at -280, at about `y +
 * 8`. To change the sag, change the 90 and both 45s together. `thing` gets the index, so that
 * colours can take turns, and draws around its own 0, 0.
 */
const garland = (y: number, thing: (index: number) => string) =>
  line(`M-310,${y}Q0,${y + 90} 310,${y}`) +
  many(11, (index) => at(index * 56 - 280, y + 45 - 45 * ((index * 56 - 280) / 310) ** 2, thing(index)));
/**
 * A golden window of 32 by 36 around x, y, with bars that cross in its middle. The place is worked
 * into the coordinates and not given to `at`, so x and y are the backdrop's own: `lit(28, -18)`
 * fills 12 to 44 across and -36 to 0 down, within the front wall of the hut in stage 41.
 */
const lit = (x: number, y: number) =>
  wall(x - 16, y - 18, x + 16, y + 18, gold, line(`M${x},${y - 18}v36M${x - 16},${y}h32`));

/** By the activities' ids. */
export const stages: Record<number, Stage> = {
  35: {
    sky: ['#8FD6F5', '#FFF3D6'],
    scenery:
      puff(-220, -220, 56, 20) +
      puff(226, -190, 50, 18) +
      form('M170,-96Q230,-160 300,-96z', sand) +
      emblem('palm-tree', 246, -160, 80) +
      waves(-104, '#7CCBF0') +
      waves(20, '#62B5E8') +
      rod('M0,110V-200', wood, 8) +
      bit('M4,-204l46,12l-46,14z', red) +
      form('M-50,-160H50Q68,-120 50,-78H-50Q-32,-120 -50,-160z', white) +
      form('M-70,-62H70Q94,0 70,66H-70Q-46,0 -70,-62z', white, emblem('anchor', 12, 2, 70)) +
      form(
        'M-100,86H100Q90,176 0,180Q-90,176 -100,86z',
        roast,
        line('M-100,104H100', gold, 8) + bits('-44,134 0,138 44,134', ice, 10),
      ) +
      waves(164, '#4F9FDE') +
      waves(270, '#468BD0') +
      ripples('-260,-40 250,-20 -20,230 30,316 -250,240 256,236') +
      emblem('spouting-whale', 0, 262, 76),
    foot: row(5, 20, 0, form(block(-10, -13, 10, 13, 8), wood)) + line('M-48,2H48', brown),
  },
  36: {
    sky: ['#2E2A66', '#7B5EC4'],
    scenery:
      stars +
      `<g stroke-dasharray="4 14">${line(oval(0, 60, 176, 220), lilac, 4)}</g>` +
      at(-240, -200, globe(34, pink)) +
      at(246, -170, globe(26, teal)) +
      emblem('comet', -252, 280, 64) +
      emblem('flying-saucer', 250, 270, 70) +
      at(
        0,
        170,
        globe(84, orange, line('M-90,-24H90M-90,26H90', gold, 16)) +
          at(0, 0, rod('M-82,-14C-150,20 150,20 82,-14', lilac, 7), -10),
      ) +
      form('M-20,40Q0,120 20,40z', gold) +
      twin(form('M34,-20Q70,10 62,56L30,34z', red)) +
      form(
        'M0,-196Q66,-120 36,42H-36Q-66,-120 0,-196z',
        white,
        patch(block(-60, -200, 60, -138), red) + [-102, -54, -6].map((y) => ball(0, y, 17, water)).join(''),
      ),
    foot: form('M-48,0Q-30,30 0,28T48,0z', slate) + disc(stone, specks('-30,2 26,4', slate, 7, 3)),
  },
  37: {
    sky: ['#BDEBFF', '#F4FFE8'],
    scenery:
      puff(150, -170, 110, 50) +
      land(-110, grass) +
      form(oval(0, 170, 400, 250), '#8FE0DC', ripples('-250,40 240,90 -30,290 260,250 -256,220 40,240')) +
      rod('M-310,-150Q-250,-250 -150,-330', brown, 14) +
      each('-280,-300 -200,-330 -290,-220', puff(0, 0, 60, 36, pine)) +
      line('M236,-340v70') +
      form('M212,-246a24,24 0 0 1 48,0z', ice) +
      line('M236,-246v22') +
      bit(block(226, -224, 246, -176, 2), pink) +
      wall(-62, 90, 62, 170, wood, line('M-62,110H62M-62,130H62M-62,150H62', brown, 2)) +
      rod('M0,120V-110', white, 5) +
      form(
        'M-92,-60A92,80 0 0 1 92,-60q-23,-18 -46,0q-23,-18 -46,0q-23,-18 -46,0q-23,-18 -46,0z',
        teal,
        patch('M0,-142Q-44,-110 -46,-56H0zM0,-142Q44,-110 46,-56H100V-142z', white),
      ) +
      emblem('watermelon', -26, 104, 70) +
      emblem('tropical-drink', 36, 96, 62) +
      emblem('lotus', 0, 250, 80) +
      emblem('duck', 254, 290, 60),
    foot: form('M0,-1L13,14.5A50,15 0 1 0 -13,14.5z', grass),
  },
  38: {
    sky: ['#FFC9B8', '#FFF3D0'],
    scenery:
      ball(210, -170, 44, gold) +
      row(7, 100, -130, puff(0, 0, 52, 34, pine)) +
      row(16, 40, -84, facet('-11,20 -11,-30 0,-44 11,-30 11,20', white)) +
      land(
        -84,
        lime,
        strewn(26, -40, 330, specks('0,0', white, 5)) + patch('M-30,-110Q-20,120 -80,350H80Q20,120 30,-110z', sand),
      ) +
      rod('M-60,-20V-130A60,66 0 0 1 60,-130V-20', white, 10) +
      each(
        '-62,-50 -64,-104 -48,-166 0,-198 48,-166 64,-104 62,-50',
        bit(oval(10, 12, 12, 7), grass) + bloom(red, 13),
      ) +
      form(oval(0, 190, 66, 24), stone) +
      bit(oval(0, 186, 54, 15), water) +
      wall(-9, 120, 9, 188, stone) +
      form('M-38,108Q0,150 38,108z', stone) +
      twin(rod('M0,106Q14,40 44,110', water, 3)) +
      twin(emblem('sunflower', 266, 280, 110) + emblem('tulip', 272, 20, 64)) +
      emblem('butterfly', -232, -210, 54, -20),
    foot: disc(grass) + each('-44,4 44,4', bloom(pink, 7)),
  },
  39: {
    sky: ['#6F61AA', '#FFC9E4'],
    scenery:
      stars +
      emblem('crescent-moon', -240, -150, 76) +
      emblem('balloon', 250, -140, 70, 12) +
      at(
        0,
        -70,
        many(4, (index) => at(0, 0, line('M0,-104V104', white, 4), index * 45)) +
          rod(oval(0, 0, 104), pink, 6) +
          many(8, (index) => at(0, 0, ball(0, -104, 16, [gold, teal, lilac, red][index % 4]!), index * 45)),
      ) +
      rod('M-44,90L0,-70L44,90', white, 7) +
      bit(star(0, -70, 24), gold) +
      row(5, 140, 130, puff(0, 0, 90, 50, '#F3DDFF')) +
      row(4, 170, 280, puff(0, 0, 120, 110, '#FFE6F2')) +
      wall(-48, 190, 48, 270, white, row(3, 36, 0, line('M0,190v80', pink, 16)) + at(0, 270, arch(16, 50, violet))) +
      facet('-62,196 0,126 62,196', red) +
      bit(star(0, 122, 13), gold) +
      garland(-262, (index) => bit('M-14,0H14L0,28z', [gold, teal, pink][index % 3]!)),
    foot: puff(0, 0, 44, 12),
  },
  40: {
    sky: ['#F7EBD3', '#FFF8E8'],
    scenery:
      ball(-200, -200, 34, red) +
      peak(-200, -60, 150, 130, '#B5CFC6') +
      peak(190, -60, 170, 170, '#9DB8B8') +
      land(-80, '#E3EBCB') +
      rod('M0,40Q-60,130 10,200T-20,360', ice, 44) +
      wall(-66, 10, 66, 30, stone) +
      row(3, 46, 0, wall(-5, -90, 5, 10, red)) +
      line('M-46,-14H46', red, 5) +
      eaves(-84, 84, slate, 44) +
      eaves(-128, 50, slate, 42) +
      bits('0,-176', gold, 8) +
      form('M-62,190Q0,110 62,190H34Q0,152 -34,190z', cream) +
      large(-262, -30, tree(pink), 2.4) +
      large(262, -30, tree(grass), 2.4) +
      large(-262, 326, tree(orange), 2.2) +
      large(262, 326, tree(white) + specks('-6,-34 8,-28 0,-22', red), 2.2) +
      twin(wall(286, -350, 310, 350, wood)),
    foot: form(block(-46, -12, 46, 14, 12), stone, line('M-30,4h16M16,6h18', slate, 2)),
  },
  41: {
    sky: ['#A9CDEB', '#F2FAFF'],
    scenery:
      peak(-170, -80, 170, 160, lilac, true) +
      peak(190, -80, 150, 130, lilac, true) +
      row(9, 72, -84, large(0, 0, fir(), 1.6)) +
      land(
        -96,
        white,
        strewn(16, -40, 330, bit('M0,0Q-2,-14 14,-16Q16,-2 0,0z', orange), 4) +
          each('-10,90 12,120 -8,150', specks('0,0', ice, 7, 10)),
      ) +
      wall(22, -170, 46, -100, roast) +
      puff(44, -196, 18, 10) +
      wall(
        -62,
        -70,
        62,
        40,
        wood,
        line('M-62,-42H62M-62,-14H62M-62,14H62', brown, 2) + at(-24, 40, arch(17, 62, roast)),
      ) +
      lit(28, -18) +
      facet('-84,-60 0,-156 84,-60', roast, patch('M-90,-84q22,20 45,0t45,0t45,0t45,0V-160H-90z', white), 10) +
      ball(0, 262, 36, white) +
      ball(0, 210, 26, white) +
      rod('M-22,232H22v22', red, 6) +
      specks('-9,205 9,205', ink, 3) +
      bit('M0,210l18,4l-18,5z', orange) +
      twin(large(266, 330, fir(), 2.4)) +
      strewn(40, -330, 300, specks('0,0', white, 5), 2),
    foot: form('M-42,0V12Q0,28 42,12V0z', brown) + form(oval(0, 0, 42, 13), sand, line(oval(0, 0, 24, 6), wood, 2)),
  },
  42: {
    sky: ['#8A5E8C', '#E8988A'],
    scenery:
      row(11, 60, 0, line('M0,-340V0', light(pink, 0.1), 2)) +
      twin(
        wall(
          176,
          -226,
          280,
          -110,
          '#3F3A80',
          specks('196,-200 250,-180 214,-140 262,-130', white, 3) + line('M228,-226v116M176,-168H280', cream, 5),
        ),
      ) +
      form(
        'M-320,-50H320V360H-320z',
        wood,
        many(8, (index) => line(`M-320,${index * 46}H320`, roast, 2)),
      ) +
      form(oval(0, 170, 130, 120), red, line(oval(0, 170, 110, 100), gold, 5)) +
      wall(-44, -220, 44, -110, roast) +
      wall(-70, -110, 70, 20, roast, at(0, 20, arch(46, 104))) +
      wall(-80, -126, 80, -106, cream) +
      glow(0, -10, 150, 130, '#FFD166', 0.55) +
      rod('M-28,12L28,4M-26,4L28,12', brown, 7) +
      form(
        'M-24,0Q-34,-30 -8,-44Q-4,-56 2,-70Q40,-26 24,0z',
        orange,
        patch('M-10,0Q-14,-20 2,-34Q18,-14 10,0z', gold),
      ) +
      emblem('mantelpiece-clock', 0, -154, 60) +
      emblem('cat', 0, 130, 84) +
      emblem('yarn', 10, 226, 48) +
      emblem('teddy-bear', -256, 286, 76) +
      emblem('books', 256, 290, 70) +
      garland(-290, (index) => bit(oval(0, 8, 7, 9), [gold, teal, pink][index % 3]!)),
    foot: twin(bit(oval(50, 4, 5), gold)) + form(block(-48, -13, 48, 15, 14), teal),
  },
  43: {
    sky: ['#B9A8F5', '#FFE6F0'],
    scenery:
      stars +
      [pink, gold, lime, water]
        .map((colour, index) =>
          line(
            `M${index * 18 - 300},-40A${300 - index * 18},${200 - index * 18} 0 0 1 ${300 - index * 18},-40`,
            light(colour, 0.3),
            18,
          ),
        )
        .join('') +
      land(-50, '#CDEFB8', strewn(30, -20, 330, patch(scallops(0, 0, 6, 6, 5), white), 6)) +
      rod('M0,300Q-30,150 0,-70', pine, 12) +
      form('M-12,170Q-70,160 -72,100Q-16,110 -12,170z', grass) +
      form('M-12,90Q50,90 62,24Q0,30 -12,90z', grass) +
      at(
        0,
        -110,
        many(8, (index) => at(0, 0, form(oval(0, -52, 25, 40), index % 2 ? pink : '#FF8FB0'), index * 45)) +
          form(spikes(0, 0, 38, 30, 12), gold),
      ) +
      puff(0, 304, 44, 16, pine) +
      twin(at(270, 300, bloom(violet, 34, 6)) + at(282, 210, bloom(white, 20)) + at(268, -40, bloom(orange, 22, 7))) +
      emblem('butterfly', 240, -200, 56, 20),
    foot: form(scallops(0, 0, 46, 14, 9), pink) + patch(oval(0, 0, 28, 7), gold),
  },
};
