/*
 * Builds pictures as SVG strings: one for each of the goods, made once while the module loads, and
 * one for a red packet, made on every call of packet. Pieces are joined in painting order, so a
 * later piece covers an earlier one; straps, handles and coins therefore come before the body that
 * hides their ends. With three coins, packet puts their centres at x -17, 0 and 17 and at y -54,
 * -62 and -54, and the body, whose top is at -52, then covers their lower parts. Swapping two
 * pieces changes what is seen, even though no coordinate changes.
 */
import { lettering } from '../../lettering';
import { at, oval, patch } from '../../mascot/pen';
import { miboAt } from '../../mascot/portrait';
import { block, emblem, twin } from '../../mascot/wear/tailor';
import { many } from '../../planet/pen';
import { face } from '../../sign-in/pen';
import { ball, bit, bits, cream, facet, form, gloss, line, paints, rod, row, specks, wall, white } from './pen';

/**
 * Has to be bound before goodsDrawings, which reads these colours while the module loads and would
 * otherwise throw. White and cream are imported by themselves because paints doesn't hold them.
 */
const { red, pink, orange, gold, wood, sand, grass, teal, water, blue, violet, lilac, stone, slate } = paints;

/**
 * The leaf is drawn for one side, with its root at 0, 0, so that twin can add the other around the
 * middle line. The cushion places it at y -48, exactly where the middle of its curved top edge
 * lies, and paints the cushion afterwards, so the root stays tucked behind the edge.
 */
const sprout = twin(bit('M0,0Q2,-20 22,-18Q20,0 0,0z', grass));

/** A red packet. The more yuan it holds, the more coins look out. */
export const packet = (yuan: number, coins: number): string =>
  many(coins, (index) => ball((index - (coins - 1) / 2) * 17, -54 - (index % 2) * 8, 14, gold)) +
  form(block(-52, -52, 52, 74, 12), red, form('M-56,-56H56V-30Q0,4 -56,-30z', '#FF8578')) +
  ball(0, -14, 13, gold, bit(block(-4, -18, 4, -10, 1), red)) +
  at(0, 34, lettering(`${yuan}元`, { size: 40, fill: gold, width: 88 }));

/** By their names, each around 0, 0 and up to 150 each way. */
export const goodsDrawings: Record<string, string> = {
  咪波抱枕:
    at(0, -48, sprout) +
    form('M-68,-56Q0,-40 68,-56Q54,4 68,64Q0,48 -68,64Q-54,4 -68,-56z', pink) +
    at(0, 4, face('asleep'), 0, 1.2),
  咪波马克杯:
    rod('M36,-26q36,-4 30,28t-32,26', teal, 9) +
    form(block(-60, -50, 40, 60, 16), teal) +
    form(oval(-10, -48, 50, 13), wood) +
    at(-10, 10, face('smiling')),
  帆布袋:
    rod('M-26,-22Q-28,-70 0,-70T26,-22', wood, 5) +
    facet('-54,-26 54,-26 60,72 -60,72', cream) +
    miboAt(0, 62, 84, lilac),
  钥匙扣:
    rod(oval(-22, -46, 22), stone, 4) +
    emblem('old-key', -42, 6, 60, -30) +
    rod('M-6,-30L12,-12', stone, 2) +
    miboAt(22, 72, 104, gold),
  晴雨伞:
    rod('M0,-66V56q0,14 -13,14t-13,-12', wood, 4) +
    form(
      'M-72,6A72,64 0 0 1 72,6q-18,-16 -36,0q-18,-16 -36,0q-18,-16 -36,0q-18,-16 -36,0z',
      water,
      patch('M0,-60Q-34,-40 -36,8H0zM0,-60Q34,-40 36,8H80V-60z', white),
    ),
  旅行手账:
    wall(-46, -62, 58, 68, cream) +
    wall(-52, -68, 52, 60, teal, line('M34,-70V62', orange, 7)) +
    many(5, (index) => rod(`M-60,${-50 + index * 23}h16`, stone, 2)) +
    emblem('airplane', -4, -6, 56),
  保温杯:
    form(block(-32, -40, 32, 74, 14), violet, gloss('M-20,-22V50', violet) + line('M-34,58H34', stone, 6)) +
    form(block(-30, -72, 30, -38, 10), stone) +
    rod('M30,-58q30,4 20,40', orange, 3) +
    emblem('star', 5, 10, 32),
  无线耳机:
    rod('M-52,16V-10A52,54 0 0 1 52,-10V16', blue, 9) +
    twin(form(block(44, 4, 72, 58, 13), blue) + form(block(30, -2, 50, 64, 10), white)),
  小音箱:
    rod('M-30,-34q0,-30 30,-30t30,30', slate, 5) +
    form(block(-70, -38, 70, 56, 24), orange) +
    twin(ball(32, 14, 25, slate, bit(oval(32, 14, 9), stone))) +
    row(3, 16, -24, specks('0,0', white, 4)),
  拍照相机:
    wall(-34, 30, 34, 74, white, patch(block(-26, 40, 26, 62, 2), water)) +
    wall(-52, -66, -26, -52, red) +
    form(block(-68, -56, 68, 44, 20), pink, patch(block(-70, 14, 70, 50, 0), cream)) +
    ball(0, -6, 33, white) +
    ball(0, -6, 20, slate, specks('-6,-12', white, 5)) +
    bit(block(38, -44, 56, -30, 3), gold),
  行李箱:
    rod('M-18,-36V-70H18V-36', stone, 4) +
    bits('-30,66 30,66', slate, 8) +
    form(block(-50, -40, 50, 62, 16), gold, row(3, 28, 0, line('M0,-26V48', orange, 4))) +
    emblem('rainbow', 16, 26, 40, -12),
  零食礼盒:
    emblem('lollipop', -38, -38, 60, -20) +
    emblem('chocolate-bar', 36, -36, 60, 10) +
    emblem('cookie', 0, -22, 54) +
    wall(-62, -6, 62, 68, sand, line('M0,-6V70', red, 16)) +
    twin(bit('M0,22q34,-30 34,0t-34,0z', red)) +
    bits('0,22', red, 8),
};
