/*
 * Draws simple hats as SVG strings, each wrapped by onHead. Most are built by joining solid
 * shapes, lines and spots with +, and since later markup covers earlier markup, the order within
 * each sum decides what is in front. Tilted hats are drawn around 0,0 and then moved and turned as
 * one group by at, while upright ones use head coordinates directly, with the brow at about y =
 * -170.
 */
import { at, curve, INK, inside, LINE, light, mirrored, oval, patch, scallops, shade, shape, stroke } from '../pen';
import { onHead, solid, starPath } from './tailor';

export const beret = (colour: string) =>
  onHead(
    at(
      -12,
      -182,
      solid('M-58,6C-68,-22 -30,-42 6,-40C44,-38 66,-16 56,6C36,20 -40,20 -58,6z', colour) +
        curve('M-34,-16Q-18,-28 2,-28', light(colour), 5),
      -10,
    ),
  );

/**
 * The brim's default is worked out from colour on each call, so a cap given one colour gets a
 * matching darker peak. The peak is drawn last because it overlaps the front of the crown.
 */
export const cap = (colour: string, brim = shade(colour, 0.35)) =>
  onHead(
    solid('M-54,-166C-56,-208 -28,-222 2,-222C34,-222 56,-206 54,-166C28,-178 -28,-178 -54,-166z', colour) +
      curve('M0,-221C-10,-206 -12,-190 -12,-176', shade(colour, 0.3), 3) +
      solid('M-2,-178C28,-182 74,-178 88,-156C62,-168 26,-166 4,-163C-8,-164 -10,-176 -2,-178z', brim),
  );

export const strawHat = (ribbon: string) =>
  onHead(
    solid('M-88,-168C-60,-190 60,-190 88,-168C78,-150 -78,-150 -88,-168z', '#F7DC9A') +
      solid('M-46,-172C-50,-212 -26,-222 0,-222C26,-222 50,-212 46,-172C20,-162 -20,-162 -46,-172z', '#F7DC9A') +
      solid('M-47,-184C-20,-174 20,-174 47,-184L46,-171C20,-161 -20,-161 -46,-171z', ribbon, '', 5) +
      curve('M-26,-206Q-14,-212 -2,-211', light('#F7DC9A', 0.7), 4),
  );

/**
 * The INK spots sit on the three outer points of the outline, at ±50,-214 and 0,-226, so they have
 * to move with it.
 */
export const crown = (gem: string, gold = '#FFD166') =>
  onHead(
    solid('M-42,-172L-50,-214L-24,-196L0,-226L24,-196L50,-214L42,-172C20,-164 -20,-164 -42,-172z', gold) +
      patch(oval(-50, -215, 6), INK) +
      patch(oval(50, -215, 6), INK) +
      patch(oval(0, -227, 6), INK) +
      shape(oval(0, -186, 8, 9), gem, 4) +
      patch(oval(-27, -183, 4.5), light(gem, 0.3)) +
      patch(oval(27, -183, 4.5), light(gem, 0.3)),
  );

export const partyHat = (colour: string, stripes: string) => {
  // Needed three times: for the fill, as the limit for the stripes, and for the outline. The
  // outline waits until after the stripes, which would otherwise paint over the inner half of its
  // line.
  const cone = 'M-32,8C-14,16 14,16 32,8L2,-62z';
  return onHead(
    at(
      -36,
      -176,
      patch(cone, colour) +
        inside(cone, curve('M-40,-6L40,-20M-40,-28L40,-42M-40,16L40,2', stripes, 8)) +
        curve(cone, INK, LINE - 0.5) +
        shape(scallops(2, -64, 10, 10, 7), '#FFFFFF', 5),
      -24,
    ),
  );
};

export const chefHat = () =>
  onHead(
    solid(
      'M-40,-170L-44,-192C-76,-200 -66,-236 -38,-230C-28,-252 28,-252 38,-230C66,-236 76,-200 44,-192L40,-170C20,-162 -20,-162 -40,-170z',
      '#FFFFFF',
    ) +
      curve('M-42,-190C-20,-182 20,-182 42,-190', INK, 4) +
      curve('M-16,-204V-216M14,-203V-214', shade('#FFFFFF', 0.3), 4),
  );

/**
 * Both stars use one path drawn around 0,0, sized by the last argument of at: 0.72 and 0.4. They
 * sit inside the outer group, so they tilt with the hat on top of their own turns of 10 and -12.
 */
export const wizardHat = (colour: string, stars = '#FFD166') =>
  onHead(
    at(
      -8,
      -172,
      solid('M-76,2C-50,-14 50,-14 76,2C62,20 -62,20 -76,2z', colour) +
        solid('M-42,-2C-34,-36 -26,-62 -46,-78C-14,-80 30,-50 42,-2C20,8 -20,8 -42,-2z', colour) +
        at(-4, -28, patch(starPath, stars), 10, 0.72) +
        at(16, -12, patch(starPath, stars), -12, 0.4),
      -8,
    ),
  );

/**
 * The knitted ribs run down to y = -184, where the cuff's upper edge passes, so the cuff has to
 * follow them to cover their ends.
 */
export const beanie = (colour: string, cuff = light(colour, 0.6)) =>
  onHead(
    solid('M-56,-170C-58,-210 -30,-224 0,-224C30,-224 58,-210 56,-170z', colour) +
      curve('M-26,-216Q-32,-200 -33,-184M0,-222V-184M26,-216Q32,-200 33,-184', shade(colour, 0.28), 4) +
      solid(
        'M-62,-176C-40,-190 40,-190 62,-176C68,-160 60,-152 52,-156C30,-166 -30,-166 -52,-156C-60,-152 -68,-160 -62,-176z',
        cuff,
      ),
  );

/**
 * The band is one curve drawn twice, 19 wide in INK and 8 wide in colour, which leaves 5.5 of ink
 * on each side. The cups come afterwards and cover its ends.
 */
export const headphones = (colour: string) =>
  onHead(
    curve('M-84,-118C-92,-222 92,-222 84,-118', INK, 19) +
      curve('M-84,-118C-92,-222 92,-222 84,-118', colour, 8) +
      [1, -1]
        .map((side) => {
          const ear =
            solid('M72,-142C84,-148 100,-138 101,-116C100,-94 84,-84 72,-90C64,-96 64,-136 72,-142z', colour) +
            curve('M88,-128Q92,-118 89,-106', light(colour), 4);
          // side does nothing but choose between the cup as drawn, on the right, and its mirror
          // image.
          return side > 0 ? ear : mirrored(ear);
        })
        .join(''),
  );

/**
 * Five petals stand 72 degrees apart, a full turn divided by five. They are drawn in two rounds:
 * first with outlines, then as smaller plain ovals that hide the lines where neighbours overlap
 * near the centre. Merged into one loop, each new outline would cut across the petal before it.
 */
export const flower = (colour: string, middle = '#FFD166') =>
  onHead(
    at(
      50,
      -166,
      [0, 72, 144, 216, 288].map((turn) => at(0, 0, shape(oval(0, -17, 13, 14), colour, 5.5), turn)).join('') +
        [0, 72, 144, 216, 288].map((turn) => at(0, 0, patch(oval(0, -15, 10, 12), colour), turn)).join('') +
        shape(oval(0, 0, 9), middle, 4.5),
      12,
    ),
  );

export const bow = (colour: string) =>
  onHead(
    at(
      -46,
      -172,
      solid('M0,0C-12,-24 -42,-30 -44,-8C-46,16 -14,18 0,0z', colour) +
        solid('M0,0C12,-24 42,-30 44,-8C46,16 14,18 0,0z', colour) +
        shape(oval(0, -2, 10, 11), light(colour, 0.25), 5),
      -26,
    ),
  );

/**
 * The bobble is drawn last, centred at 92,-134, so that it covers the tip of the cap at 92,-140.
 * Move both together.
 */
export const nightcap = (colour: string) =>
  onHead(
    solid('M-56,-170C-52,-216 10,-236 58,-204C86,-186 94,-160 92,-140C74,-160 60,-172 52,-168z', colour) +
      curve('M-20,-212Q0,-196 8,-176M26,-214Q40,-198 44,-178', light(colour, 0.6), 7) +
      solid(
        'M-62,-174C-40,-188 40,-188 62,-174C66,-160 60,-154 52,-157C30,-166 -30,-166 -52,-157C-60,-154 -66,-160 -62,-174z',
        '#FFFFFF',
      ) +
      shape(scallops(92, -134, 13, 13, 8), '#FFFFFF', 5),
  );

export const sailorHat = () =>
  onHead(
    solid('M-44,-178C-52,-212 -20,-218 0,-218C20,-218 52,-212 44,-178z', '#FFFFFF') +
      solid('M-58,-190C-30,-200 30,-200 58,-190L52,-166C30,-176 -30,-176 -52,-166z', '#FFFFFF') +
      curve('M-54,-177C-30,-186 30,-186 54,-177', '#6C8FE8', 5),
  );

/**
 * The cord starts at the middle of the board and hangs at x = 54. It ends at -166, 2 units below
 * the top of the tassel, so the two join without a gap.
 */
export const graduate = (tassel: string) =>
  onHead(
    solid('M-40,-168V-194H40V-168C20,-160 -20,-160 -40,-168z', '#5F5A86') +
      solid('M-76,-198L0,-222L76,-198L0,-176z', '#6E68A0') +
      curve('M0,-199L54,-190V-166', tassel, 4.5) +
      shape('M48,-168H60L62,-146H46z', tassel, 4),
  );

export const mushroom = (colour: string) =>
  onHead(
    solid('M-78,-160C-82,-214 -40,-230 0,-230C40,-230 82,-214 78,-160C50,-172 -50,-172 -78,-160z', colour) +
      patch(oval(-36, -194, 13, 12), '#FFFFFF') +
      patch(oval(10, -209, 12, 9), '#FFFFFF') +
      patch(oval(46, -186, 11, 12), '#FFFFFF') +
      patch(oval(4, -181, 7), '#FFFFFF'),
  );

/**
 * One oval is stroked twice, 15 wide and then 6 wide, giving the gold ring 4.5 units of ink inside
 * and out.
 */
export const halo = () => onHead(curve(oval(0, -214, 40, 11), INK, 15) + curve(oval(0, -214, 40, 11), '#FFDF80', 6));

/**
 * Needs at least one blossom colour, because index % 0 is NaN and finds no entry. There are five
 * flowers, so colours after the fifth go unused.
 */
export const wreath = (...blossoms: string[]) =>
  onHead(
    curve('M-74,-148C-54,-184 54,-184 74,-148', INK, 13) +
      curve('M-74,-148C-54,-184 54,-184 74,-148', '#7CCB7F', 5) +
      [-66, -36, 0, 36, 66]
        .map((x, index) => {
          // The colours repeat in order: two of them give one, two, one, two, one. The flower
          // heights follow the wreath, from -176 at x = 0 to about -169.4 at ±36 and -153.8 at
          // ±66.
          const colour = blossoms[index % blossoms.length]!;
          return (
            shape(scallops(x, -176 + (x / 14) ** 2, 12, 12, 5), colour, 5) +
            patch(oval(x, -176 + (x / 14) ** 2, 5), '#FFF3C4')
          );
        })
        .join(''),
  );

/**
 * The brim comes last and covers the foot of both the crown and the band. The band's lower edge
 * repeats the crown's, from 32,4 to -32,4, so they end together.
 */
export const topHat = (band: string, colour = '#6A5A80') =>
  onHead(
    at(
      -22,
      -180,
      solid('M-32,4L-36,-46C-14,-54 14,-54 36,-46L32,4z', colour) +
        solid('M-34,-12C-12,-4 12,-4 34,-12L32,4C12,10 -12,10 -32,4z', band, '', 5) +
        solid('M-56,2C-30,14 30,14 56,2C60,14 34,22 0,22C-34,22 -60,14 -56,2z', colour),
      -14,
    ),
  );

export const propeller = (one: string, other: string) => {
  // As with the party hat, the outline follows the panels. These are three wedges that share a
  // point at 0,-230, above the dome, and widen to y = -150, below it; inside has to trim both
  // ends.
  const dome = 'M-56,-166C-58,-206 -30,-218 0,-218C30,-218 58,-206 56,-166C28,-178 -28,-178 -56,-166z';
  return onHead(
    patch(dome, one) +
      inside(
        dome,
        patch('M0,-230L-24,-150H24z', other) +
          patch('M0,-230L58,-150H120z', other) +
          patch('M0,-230L-58,-150H-120z', other),
      ) +
      curve(dome, INK, LINE - 0.5) +
      solid('M0,-224C-20,-240 -48,-236 -50,-226C-44,-216 -18,-216 0,-224z', '#FF8F7A', '', 5) +
      solid('M0,-224C20,-240 48,-236 50,-226C44,-216 18,-216 0,-224z', '#8FC7FF', '', 5),
  );
};

export const spaceHelmet = (ring = '#E9ECFA') => {
  // The oval is drawn once as a faint fill and once as a bare outline, so the 0.16 opacity thins
  // the glass but not its line. The collar covers the bottom of the oval, which reaches -116 + 97
  // = -19.
  const glass = oval(0, -116, 101, 97);
  return onHead(
    `<path d="${glass}" fill="#BFE6FF" opacity="0.16"/><path d="${glass}" fill="none" ${stroke()}/>` +
      curve('M-82,-142C-74,-172 -54,-190 -32,-198', '#FFFFFF', 9) +
      curve('M-87,-122v5', '#FFFFFF', 9) +
      solid(
        'M-70,-58C-40,-34 40,-34 70,-58C80,-50 78,-38 70,-32C40,-12 -40,-12 -70,-32C-78,-38 -80,-50 -70,-58z',
        ring,
      ) +
      shape(oval(0, -29, 6), '#FF8F7A', 4) +
      patch(oval(-22, -32, 4), '#8FC7FF') +
      patch(oval(22, -32, 4), '#FFD166'),
  );
};
