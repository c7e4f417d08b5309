/*
 * Draws five short scenes as SVG text, each a pure function of a moment from 0 to 1, so a picture
 * depends on nothing drawn before it. The scenes share a screen of 320 by 240, a ground that fills
 * it, and helpers for tiles, bursts of sparkles and things that vanish. To loop without a visible
 * jump, they make their leaps off the screen or while a thing is shrunk to almost nothing.
 */
import { box, colours, disc, emojiAt, outlined, stroke } from '../drawing';
import { at, oval, shape } from '../mascot/pen';
import { portrait } from '../mascot/portrait';
import { flight, swing, through } from '../mascot/steps';

/** Short films about the maker's other games. Each draws a moment from 0 to 1, and ends as it began. */

export const SCREEN = { width: 320, height: 240 };

const { cream, white, night, sky, mint, sun, coral, lilac, dawn } = colours;
const ground = (colour: string) => box(0, 0, SCREEN.width, SCREEN.height, 0, `fill="${colour}"`);
/**
 * Drawn around 0, 0, so that at can place and scale it by its middle.
 */
const tile = (sign: string) => box(-27, -29, 54, 58, 11, outlined(cream, 3.5)) + emojiAt(sign, -20, -21, 40);
/** Things that were taken away come back before the film begins anew. */
const taken = (from: number) => through([from, 1], [from + 0.06, 1.25], [from + 0.14, 0.001], [0.9, 0.001], [1, 1]);
/**
 * The lower limit keeps the scale above 0 outside the burst's quarter of the film.
 */
const burst = (x: number, y: number, moment: number, from: number) =>
  at(x, y, emojiAt('sparkles', -40, -40, 80), 0, Math.max(0.001, flight(moment, from, from + 0.25)));

/** Whales that leap over a sleeper. */
function orrim(moment: number): string {
  // Goes from x = 360 to -60, with the whale beyond the edge at both ends, so its return isn't
  // seen. It is drawn twice, half a film apart, so that one is on its way while the other turns
  // back.
  const jumper = (way: number) =>
    at(360 - way * 420, 180 - flight(way, 0.2, 0.8) * 130, emojiAt('spouting-whale', -34, -34, 68), 20 - way * 40);
  const sleeper = portrait(lilac, { looks: 'closed' }, 110);
  return (
    ground(night) +
    emojiAt('crescent-moon', 22, 16, 56) +
    [
      [130, 30],
      [230, 50],
      [290, 22],
    ]
      .map(([x, y], place) => disc(x!, y!, 3 + swing(moment, 2, place / 3) * 1.5, `fill="${cream}"`))
      .join('') +
    shape(oval(160, 300, 260, 100), '#6DBFA2', 4) +
    at(160 - sleeper.width / 2, 110 + swing(moment) * 2, sleeper.svg) +
    emojiAt('zzz', 200, 110 - moment * 14, 40) +
    jumper(moment) +
    jumper((moment + 0.5) % 1)
  );
}

/** A drop of water makes a flower grow. */
function quadrel(moment: number): string {
  const fall = through([0, -30], [0.35, 142])(moment);
  // The flower replaces both seedling and drop. The drop reaches 142 at 0.35, just before, and the
  // seedling alone comes back at 0.9.
  const isOne = moment > 0.38 && moment < 0.9;
  // The height chooses the picture: 192 is the seedling's place, while the falling drop gets no
  // lower than 142 and stays a droplet.
  const small = (y: number) => emojiAt(y > 180 ? 'seedling' : 'droplet', 136, y - 24, 48);
  return (
    ground(dawn) +
    stroke('M60 60V206Q60 222 76 222H244Q260 222 260 206V60', colours.ink, 6) +
    emojiAt('tulip', 68, 160, 56) +
    emojiAt('cactus', 198, 158, 58) +
    (isOne
      ? at(160, 174, emojiAt('sunflower', -44, -44, 88), swing(moment, 3) * 8, through([0.38, 0.5], [0.5, 1])(moment))
      : small(192) + (moment < 0.5 ? small(fall) : '')) +
    burst(200, 110, moment, 0.38)
  );
}

/** Buns whose digits make ten. */
function fennix(moment: number): string {
  const digits = ['3', '7', '5', '2', '4', '8', '1', '9'];
  const bun = (digit: string, place: number) => {
    // Only the first two buns, 3 and 7, are taken. They begin to go at 0.4, when the frame around
    // them has reached its full width.
    const size = place < 2 ? taken(0.4)(moment) : 1;
    return at(
      55 + (place % 4) * 70,
      85 + Math.floor(place / 4) * 74,
      disc(0, 0, 29, outlined(white, 3.5)) + emojiAt(`keycap-${digit}`, -17, -17, 34),
      0,
      size,
    );
  };
  // From its left edge at 19 the frame grows to 161, past the second bun, whose right edge is at
  // 125 + 29 = 154.
  const width = through([0.05, 10], [0.36, 142])(moment);
  return (
    ground('#564A8E') +
    box(10, 36, 300, 172, 30, outlined('#E8C28C')) +
    digits.map(bun).join('') +
    (moment < 0.42
      ? box(19, 50, width, 70, 14, `fill="${sun}" fill-opacity=".3" stroke="${coral}" stroke-width="5"`)
      : '') +
    burst(90, 85, moment, 0.44)
  );
}

/** A tile slides to its like. */
function zandor(moment: number): string {
  // Sign, column and row. Row 1 is left empty as the path of the sliding tile, and column 3 of row
  // 0 for its like.
  const others = [
    ['carrot', 0, 0],
    ['mushroom', 1, 0],
    ['tulip', 4, 0],
    ['honeybee', 0, 2],
    ['carrot', 2, 2],
    ['tulip', 3, 2],
    ['mushroom', 4, 2],
  ] as const;
  // Column 3 in row 0 gives 220, 56 and in row 1 gives 220, 120. The burst at 220, 88 lies halfway
  // between them.
  const place = (column: number, row: number) => [40 + column * 60, 56 + row * 64] as const;
  // Both strawberries shrink from 0.45, after the slide has ended at 0.4, and are tiny from 0.59
  // to 0.9. The slider goes back to column 0 within that time, from 0.7 to 0.72.
  const size = taken(0.45)(moment);
  return (
    ground(mint) +
    others.map(([sign, column, row]) => at(...place(column, row), tile(sign))).join('') +
    at(...place(3, 0), tile('strawberry'), 0, size) +
    at(...place(through([0.08, 0], [0.4, 3], [0.7, 3], [0.72, 0])(moment), 1), tile('strawberry'), 0, size) +
    burst(220, 88, moment, 0.5)
  );
}

/** A balloon carries a mibo past the clouds. */
function pulvo(moment: number): string {
  const rider = portrait(coral, {}, 84);
  // The clouds are a third of a round apart and sink from -80 to 250. With a size of 76 they are
  // off the screen at both ends, which hides the wrap made by the remainder.
  const clouds = [30, 230, 130].map((x, place) => emojiAt('cloud', x, ((moment + place / 3) % 1) * 330 - 80, 76));
  return (
    ground(sky) +
    clouds.join('') +
    at(
      160 + swing(moment) * 60,
      120,
      emojiAt('balloon', -20, -104, 100) + at(-rider.width / 2, -10, rider.svg),
      swing(moment, 1, 0.25) * 12,
    )
  );
}

export const trailers = [orrim, quadrel, fennix, zandor, pulvo];
