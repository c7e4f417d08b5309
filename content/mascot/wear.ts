import { at, curve, INK, inside, LINE, light, mirrored, oval, patch, scallops, shade, shape, stroke } from './pen';

/** Where something is worn; each place holds one thing. */
export type Place = 'back' | 'waist' | 'neck' | 'glasses' | 'hat' | 'hold' | 'stand';

export interface Wear {
  place: Place;
  svg: string;
}

const worn =
  (place: Place) =>
  (svg: string): Wear => ({ place, svg });
const onHead = worn('hat');
const overEyes = worn('glasses');
const roundNeck = worn('neck');
const onBack = worn('back');
const roundWaist = worn('waist');
const held = worn('hold');
const standing = worn('stand');

/** A shape with a shaded lower right edge. */
function solid(path: string, colour: string, width = LINE - 0.5): string {
  const lit = `<g transform="translate(-5 -6)">${patch(path, colour)}</g>`;
  return patch(path, shade(colour, 0.24)) + inside(path, lit) + curve(path, INK, width);
}

const starPath = 'M0,-16L4.8,-5.4L16,-4.4L7.6,3.2L10,14.4L0,8.6L-10,14.4L-7.6,3.2L-16,-4.4L-4.8,-5.4z';
const heartPath = 'M0,15C-24,-2 -15,-21 0,-9C15,-21 24,-2 0,15z';

// ---------------------------------------------------------------- on the head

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
      solid('M-47,-184C-20,-174 20,-174 47,-184L46,-171C20,-161 -20,-161 -46,-171z', ribbon, 5) +
      curve('M-26,-206Q-14,-212 -2,-211', light('#F7DC9A', 0.7), 4),
  );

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

export const beanie = (colour: string, cuff = light(colour, 0.6)) =>
  onHead(
    solid('M-56,-170C-58,-210 -30,-224 0,-224C30,-224 58,-210 56,-170z', colour) +
      curve('M-26,-216Q-32,-200 -33,-184M0,-222V-184M26,-216Q32,-200 33,-184', shade(colour, 0.28), 4) +
      solid(
        'M-62,-176C-40,-190 40,-190 62,-176C68,-160 60,-152 52,-156C30,-166 -30,-166 -52,-156C-60,-152 -68,-160 -62,-176z',
        cuff,
      ),
  );

export const headphones = (colour: string) =>
  onHead(
    curve('M-84,-118C-92,-222 92,-222 84,-118', INK, 19) +
      curve('M-84,-118C-92,-222 92,-222 84,-118', colour, 8) +
      [1, -1]
        .map((side) => {
          const ear =
            solid('M72,-142C84,-148 100,-138 101,-116C100,-94 84,-84 72,-90C64,-96 64,-136 72,-142z', colour) +
            curve('M88,-128Q92,-118 89,-106', light(colour), 4);
          return side > 0 ? ear : mirrored(ear);
        })
        .join(''),
  );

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

export const halo = () => onHead(curve(oval(0, -214, 40, 11), INK, 15) + curve(oval(0, -214, 40, 11), '#FFDF80', 6));

export const wreath = (...blossoms: string[]) =>
  onHead(
    curve('M-74,-148C-54,-184 54,-184 74,-148', INK, 13) +
      curve('M-74,-148C-54,-184 54,-184 74,-148', '#7CCB7F', 5) +
      [-66, -36, 0, 36, 66]
        .map((x, index) => {
          const colour = blossoms[index % blossoms.length]!;
          return (
            shape(scallops(x, -176 + (x / 14) ** 2, 12, 12, 5), colour, 5) +
            patch(oval(x, -176 + (x / 14) ** 2, 5), '#FFF3C4')
          );
        })
        .join(''),
  );

export const topHat = (band: string, colour = '#6A5A80') =>
  onHead(
    at(
      -22,
      -180,
      solid('M-32,4L-36,-46C-14,-54 14,-54 36,-46L32,4z', colour) +
        solid('M-34,-12C-12,-4 12,-4 34,-12L32,4C12,10 -12,10 -32,4z', band, 5) +
        solid('M-56,2C-30,14 30,14 56,2C60,14 34,22 0,22C-34,22 -60,14 -56,2z', colour),
      -14,
    ),
  );

export const propeller = (one: string, other: string) => {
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
      solid('M0,-224C-20,-240 -48,-236 -50,-226C-44,-216 -18,-216 0,-224z', '#FF8F7A', 5) +
      solid('M0,-224C20,-240 48,-236 50,-226C44,-216 18,-216 0,-224z', '#8FC7FF', 5),
  );
};

export const spaceHelmet = (ring = '#E9ECFA') => {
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

// ---------------------------------------------------------------- over the eyes

const glass = (path: string, tint: string, clear: number) =>
  `<path d="${path}" fill="${tint}" fill-opacity="${clear}"/><path d="${path}" fill="none" ${stroke(INK, 5.5)}/>`;

const pair = (right: string) => overEyes(right + mirrored(right) + curve('M-7,-112Q0,-117 7,-112', INK, 5.5));

export const roundGlasses = () => pair(glass(oval(27, -109, 21), '#FFFFFF', 0.25) + curve('M48,-112L59,-116', INK, 5));
export const heartGlasses = (colour: string) =>
  pair(
    at(
      28,
      -110,
      glass('M0,22C-32,2 -22,-27 0,-12C22,-27 32,2 0,22z', colour, 0.8) + curve('M-12,-8q2,-5 7,-5', '#FFFFFF', 4),
    ),
  );
export const starGlasses = (colour: string) =>
  pair(
    at(
      28,
      -110,
      glass('M0,-27L8,-9L27,-7L13,6L17,25L0,15L-17,25L-13,6L-27,-7L-8,-9z', colour, 0.85) +
        curve('M-8,-3q2,-4 6,-4', '#FFFFFF', 4),
    ),
  );
export const sunglasses = (colour = '#5B5480') =>
  pair(
    glass('M6,-126H50C54,-104 42,-90 28,-90C14,-90 4,-104 6,-126z', colour, 0.94) +
      curve('M17,-117L28,-106M29,-118L34,-113', '#FFFFFF', 4),
  );

export const goggles = (colour: string) => {
  const frame =
    'M-52,-134C-30,-142 30,-142 52,-134C62,-118 58,-92 44,-88C26,-84 14,-90 0,-98C-14,-90 -26,-84 -44,-88C-58,-92 -62,-118 -52,-134z';
  return overEyes(
    curve('M-60,-118H-84M60,-118H84', INK, 15) +
      curve('M-60,-118H-82M60,-118H82', colour, 6) +
      `<path d="${frame}" fill="#9FE3FF" fill-opacity="0.45"/><path d="${frame}" fill="none" ${stroke(INK, 13)}/><path d="${frame}" fill="none" ${stroke(colour, 5)}/>` +
      curve('M-40,-122L-30,-128M-38,-110L-20,-124', '#FFFFFF', 4.5),
  );
};

export const heroMask = (colour: string) => {
  const mask = `M-58,-128C-34,-140 -14,-130 0,-124C14,-130 34,-140 58,-128C60,-100 44,-88 28,-88C12,-88 6,-98 0,-100C-6,-98 -12,-88 -28,-88C-44,-88 -60,-100 -58,-128z`;
  const holes = `${oval(25, -110, 15, 18)}${oval(-25, -110, 15, 18)}`;
  return overEyes(`<path d="${mask}${holes}" fill="${colour}" fill-rule="evenodd" ${stroke(INK, 4.5)}/>`);
};

export const monocle = () =>
  overEyes(glass(oval(26, -109, 21), '#FFFFFF', 0.3) + curve('M26,-109m21,3C60,-84 58,-66 50,-54', '#D9A441', 3.5));

// ---------------------------------------------------------------- round the neck, below the face

export const scarf = (colour: string, stripe = light(colour, 0.55)) => {
  const wrap = 'M-62,-70C-40,-46 40,-46 62,-70C72,-62 72,-48 64,-42C40,-22 -40,-22 -64,-42C-72,-48 -72,-62 -62,-70z';
  const end = 'M22,-44L46,-50L58,-10L34,-4z';
  const striped = (path: string, lines: string) =>
    patch(path, colour) + inside(path, curve(lines, stripe, 7)) + curve(path, INK, LINE - 0.5);
  return roundNeck(
    striped(end, 'M26,-22L56,-30') + striped(wrap, 'M-46,-70L-54,-24M-12,-60L-14,-10M24,-60L28,-10M50,-70L62,-24'),
  );
};

export const bowTie = (colour: string) =>
  roundNeck(
    solid('M0,-42C-14,-58 -36,-62 -38,-56C-42,-46 -42,-38 -38,-28C-34,-22 -14,-26 0,-42z', colour) +
      solid('M0,-42C14,-58 36,-62 38,-56C42,-46 42,-38 38,-28C34,-22 14,-26 0,-42z', colour) +
      shape(oval(0, -42, 8, 9), light(colour, 0.25), 5),
  );

export const tie = (colour: string) =>
  roundNeck(
    solid('M-8,-46L8,-46L13,-20L0,-8L-13,-20z', colour) +
      solid('M-13,-60H13L9,-42H-9z', colour) +
      curve('M-9,-27L9,-34', light(colour, 0.6), 5),
  );

export const bandana = (colour: string) =>
  roundNeck(
    solid('M-60,-66C-36,-46 36,-46 60,-66C58,-44 26,-28 0,-6C-26,-28 -58,-44 -60,-66z', colour) +
      [
        [-24, -42],
        [0, -36],
        [24, -42],
        [0, -20],
      ]
        .map(([x, y]) => patch(oval(x!, y!, 4), '#FFFFFF'))
        .join(''),
  );

export const medal = (ribbon: string) =>
  roundNeck(
    curve('M-44,-62L0,-30L44,-62', INK, 14) +
      curve('M-44,-62L0,-30L44,-62', ribbon, 6) +
      solid(oval(0, -24, 17), '#FFD166') +
      at(0, -24, patch(starPath, '#FFF3C4'), 0, 0.6),
  );

export const pearls = (colour = '#FFFFFF') =>
  roundNeck([-52, -36, -18, 0, 18, 36, 52].map((x) => shape(oval(x, -40 - (x / 13) ** 2, 8), colour, 4.5)).join(''));

export const lei = (...colours: string[]) =>
  roundNeck(
    [-58, -42, -22, 0, 22, 42, 58]
      .map(
        (x, index) =>
          shape(scallops(x, -36 - (x / 11.5) ** 2, 13, 13, 6, index * 20), colours[index % colours.length]!, 5) +
          patch(oval(x, -36 - (x / 11.5) ** 2, 4.5), '#FFF3C4'),
      )
      .join(''),
  );

// ---------------------------------------------------------------- on the back

export const cape = (colour: string, lining = shade(colour, 0.35)) =>
  onBack(
    solid(
      'M-62,-150C-88,-112 -104,-62 -112,-24C-98,-10 -84,-24 -70,-14C-48,-4 -24,-20 0,-12C24,-20 48,-4 70,-14C84,-24 98,-10 112,-24C104,-62 88,-112 62,-150z',
      colour,
    ) +
      patch(
        'M-56,-60C-62,-40 -66,-30 -70,-18C-48,-8 -24,-22 0,-15C24,-22 48,-8 70,-18C66,-30 62,-40 56,-60z',
        lining,
        0.55,
      ),
  );

export const backpack = (colour: string) =>
  onBack(
    solid('M-92,-154C-60,-176 60,-176 92,-154C112,-120 112,-60 96,-36H-96C-112,-60 -112,-120 -92,-154z', colour) +
      curve('M-18,-164V-180H18V-164', INK, 6),
  );

export const leafWings = (colour: string) => {
  const wing =
    solid('M60,-120C84,-178 130,-180 138,-164C144,-136 116,-112 70,-108z', colour) +
    solid('M62,-104C96,-112 124,-92 122,-74C110,-58 82,-68 64,-92z', light(colour, 0.3)) +
    curve('M78,-122C96,-142 110,-152 122,-158', light(colour, 0.6), 4);
  return onBack(wing + mirrored(wing));
};

export const balloon = (colour: string) =>
  onBack(
    curve('M78,-96C104,-130 92,-160 104,-192', INK, 3.5) +
      solid(
        'M104,-268C134,-268 144,-240 136,-220C130,-204 116,-194 105,-190C94,-194 78,-206 73,-222C66,-242 76,-268 104,-268z',
        colour,
      ) +
      curve('M86,-240Q88,-252 98,-256', '#FFFFFF', 5),
  );

export const jetpack = (colour: string) => {
  const tank =
    solid('M66,-142C66,-166 108,-166 108,-142V-62H66z', colour) +
    solid('M72,-62H102L108,-44H66z', '#8D87A8', 5) +
    patch('M78,-44Q87,-6 96,-44z', '#FFB13B');
  return onBack(tank + mirrored(tank));
};

export const guitar = () =>
  onBack(
    at(
      -64,
      -76,
      solid('M-5,-20H7V-98H-5z', '#B9794B', 5) +
        solid('M-9,-96H11L9,-118H-7z', '#8C5A3C', 5) +
        solid('M0,-36C22,-38 24,-14 18,-6C34,6 34,44 0,44C-34,44 -34,6 -18,-6C-24,-14 -22,-38 0,-36z', '#F0A35E') +
        patch(oval(0, 8, 8), INK),
      -38,
    ),
  );

// ---------------------------------------------------------------- round the waist

export const swimRing = (one: string, other = '#FFFFFF') => {
  const ring = 'M-94,-66C-60,-38 60,-38 94,-66C108,-58 108,-36 92,-26C56,-4 -56,-4 -92,-26C-108,-36 -108,-58 -94,-66z';
  return roundWaist(
    patch(ring, one) +
      inside(
        ring,
        [
          [-74, 12],
          [-26, 4],
          [26, -4],
          [74, -12],
        ]
          .map(([x, turn]) => at(x!, -40, patch('M-12,-40H12V40H-12z', other), turn))
          .join('') + curve('M-92,-54C-56,-30 56,-30 92,-54', '#FFFFFF', 4),
      ) +
      curve(ring),
  );
};

export const tutu = (colour: string) =>
  roundWaist(
    solid(
      'M-84,-62C-50,-42 50,-42 84,-62L112,-34C104,-18 90,-30 82,-20C70,-8 58,-22 46,-14C34,-2 18,-16 0,-8C-18,-16 -34,-2 -46,-14C-58,-22 -70,-8 -82,-20C-90,-30 -104,-18 -112,-34z',
      colour,
    ) + curve('M-60,-44L-70,-28M-30,-38L-34,-20M0,-36V-18M30,-38L34,-20M60,-44L70,-28', light(colour, 0.65), 4),
  );

export const apron = (colour: string) =>
  roundWaist(
    solid('M-50,-62C-20,-50 20,-50 50,-62L58,-22C30,-8 -30,-8 -58,-22z', colour) +
      at(0, -34, patch(heartPath, '#FF8F7A'), 0, 0.75) +
      curve('M-52,-60L-80,-74M52,-60L80,-74', INK, 5),
  );

// ---------------------------------------------------------------- in the hand

const stick = (path: string, colour = '#FFFFFF') => curve(path, INK, 11) + curve(path, colour, 4);

export const lollipop = (one: string, other: string) =>
  held(
    stick('M98,-80L106,-128') +
      at(
        110,
        -148,
        shape(oval(0, 0, 23), one) + curve('M0,0C6,-10 14,-4 12,4C8,16 -10,14 -13,2C-14,-8 -8,-15 0,-16', other, 5),
      ),
  );
export const wand = (colour: string) =>
  held(
    stick('M96,-78L112,-130', '#E8D9F5') +
      at(
        117,
        -146,
        solid('M0,-24L7.2,-8L24,-6.6L11.4,4.8L15,21.6L0,13L-15,21.6L-11.4,4.8L-24,-6.6L-7.2,-8z', colour),
        12,
      ),
  );
export const flag = (colour: string) =>
  held(
    stick('M96,-76L108,-176') +
      solid('M108,-176C126,-188 138,-166 156,-174L150,-132C134,-124 122,-144 103,-134z', colour),
  );
export const iceCream = (one: string, other: string) =>
  held(
    solid('M88,-118H122L102,-72z', '#F2B36B') +
      solid(scallops(105, -128, 20, 16, 8), one) +
      solid(oval(105, -150, 14, 13), other),
  );
export const paintbrush = (colour: string) =>
  held(
    stick('M92,-70L114,-126', '#E9B36B') +
      solid('M108,-128L122,-122C130,-138 128,-152 124,-160C112,-156 106,-142 108,-128z', colour),
  );
export const microphone = () =>
  held(
    stick('M96,-78L106,-112', '#8D87A8') +
      solid(oval(110, -126, 15, 16), '#C9C4E0') +
      curve('M98,-126L122,-128M102,-116L120,-136', INK, 3),
  );
export const bouquet = (...colours: string[]) =>
  held(
    solid('M86,-122H126L108,-70H100z', '#FFF3DC') +
      [
        [92, -128],
        [120, -128],
        [106, -142],
      ]
        .map(
          ([x, y], index) =>
            shape(scallops(x!, y!, 12, 12, 6), colours[index % colours.length]!, 5) + patch(oval(x!, y!, 4), '#FFF3C4'),
        )
        .join(''),
  );

// ---------------------------------------------------------------- standing before it

export const turntables = (colour: string) =>
  standing(
    solid('M-116,-62H116Q122,-62 121,-56L112,4Q111,10 104,10H-104Q-111,10 -112,4L-121,-56Q-122,-62 -116,-62z', colour) +
      [-64, 64]
        .map(
          (x) =>
            shape(oval(x, -26, 32, 25), '#5F5A86', 5) +
            patch(oval(x, -26, 11, 9), '#FFD95E') +
            patch(oval(x, -26, 3), INK),
        )
        .join('') +
      curve('M-12,-44V-10M0,-44V-10M12,-44V-10', INK, 3.5) +
      patch(oval(-12, -34, 5, 4), '#FF8F7A') +
      patch(oval(0, -20, 5, 4), '#FFFFFF') +
      patch(oval(12, -30, 5, 4), '#8FC7FF'),
  );
