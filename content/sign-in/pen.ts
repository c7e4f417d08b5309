/*
 * Draws the pieces of the sign-in scenes as strings of SVG around 0, 0, where up is negative.
 * Symmetrical things are drawn as a right half and then mirrored. A present and a lucky bag come
 * back as several strings with one common origin, so the parts fit when laid over one another and
 * can still move apart. Within a sum, whatever comes later is painted on top.
 */
import { box, colours, type Drawing, emojiAt, outlined, piped } from '../drawing';
import { at, curve, light, mirrored, oval, patch, scallops, shade, shaded, shape } from '../mascot/pen';
import { many } from '../planet/pen';

const { ink, white, sun } = colours;

/** The colours of the spring festival. */
export const festive = { red: '#E8504F', deep: '#B5323F', gold: '#FFCB57', jade: '#5FC2A0' } as const;

/** A narrow picture to be stretched: colours from top to bottom, each with how far down it is. */
export const gradient = (...stops: [part: number, colour: string][]): Drawing => ({
  width: 8,
  height: 400,
  svg:
    `<linearGradient id="down" x2="0" y2="1">${stops.map(([part, colour]) => `<stop offset="${part}" stop-color="${colour}"/>`).join('')}</linearGradient>` +
    box(0, 0, 8, 400, 0, 'fill="url(#down)"'),
  borders: [3, 0, 3, 0],
});

/**
 * The half has to be drawn to the right of x = 0. Its mirror image is painted second and so lies
 * on top where the two meet.
 */
export const twice = (half: string): string => half + mirrored(half);

/** An emoji around a point. */
export const thingAt = (name: string, x: number, y: number, size: number, turn = 0): string =>
  at(x, y, emojiAt(name, -size / 2, -size / 2, size), turn);

/** A small face around 0, 0. */
export function face(mood: 'asleep' | 'smiling' | 'beaming'): string {
  // The right eye for each mood; it is mirrored with the cheek below. The mouth sits on the middle
  // line and is drawn whole.
  const eye = {
    asleep: curve('M10,-4q8,8 16,0', ink, 4),
    smiling: patch(oval(17, -3, 4.5, 6), ink),
    beaming: curve('M10,0q8,-12 16,0', ink, 4.5),
  };
  const mouth = {
    asleep: shape(oval(0, 12, 3.5, 4), '#F08A8A', 2.5),
    smiling: curve('M-7,8q7,8 14,0', ink, 4),
    beaming: shape('M-10,7h20q-1,15 -10,15t-10,-15z', '#F06A72', 3.5),
  };
  return twice(eye[mood] + patch(oval(29, 10, 7.5, 5), '#FF8F8F', 0.6)) + mouth[mood];
}

export const cloud = (rx: number, ry: number, colour: string): string =>
  shaded(scallops(0, 0, rx, ry, 9, 10, 1.05), colour, '', 4.5);

/** A present that stands on 0, 0, in two parts. A costume comes in a tall box with dots, blocks in a striped one. */
export function present(isCostume: boolean, paper: string, band: string): { body: string; lid: string } {
  // Half the width, and the height without the lid: 88 by 80 for a costume, 100 by 62 for blocks.
  const [half, height] = isCostume ? [44, 80] : [50, 62];
  const outline = `M${-half},${-height}H${half}V-8q0,8 -8,8H${8 - half}q-8,0 -8,-8z`;
  // The dots stand in three rows of four, with every second column 8 higher: index 5 lies at -11,
  // -44. The stripes begin well to the left of the box, at -100, because they lean to the right
  // and would otherwise leave its upper left corner bare.
  const print = isCostume
    ? many(12, (index) =>
        patch(oval((index % 4) * 22 - 33, -14 - Math.floor(index / 4) * 22 - (index % 2) * 8, 4.5), white, 0.8),
      )
    : many(7, (index) => curve(`M${index * 24 - 100},0l70,-70`, light(paper, 0.45), 8));
  // Body and lid both take their ribbon from here, so it runs on in one line when the lid is
  // closed.
  const strip = (y: number, length: number) => box(-10, y, 20, length, 0, outlined(band, 3.5));
  // The lid is 22 high and begins 16 above the box, so it overlaps the box by 6: for a costume it
  // reaches from -96 to -74, over an edge at -80.
  const top = -height - 16;
  // The right loop of the bow. It springs from the top edge of the lid, and the knot is painted
  // last to cover where the loops meet.
  const bow = twice(shape(`M0,${top}C10,${top - 34} 44,${top - 30} 36,${top - 10}Q30,${top + 2} 0,${top}z`, band, 4));
  return {
    body: shaded(outline, paper, print + strip(-height, height), 4.5),
    lid:
      bow +
      box(-half - 7, top, 2 * half + 14, 22, 7, outlined(light(paper, 0.25), 4.5)) +
      strip(top, 22) +
      shape(oval(0, top - 4, 8), band, 4),
  };
}

/** A lucky bag that stands on 0, 0: its belly with some embroidery, the frill above the cord, and the cord. */
export function bag(colour: string, embroidery: string): { belly: string; frill: string; cord: string } {
  const { gold } = festive;
  const belly = 'M-20,-100C-60,-84 -74,-44 -60,-16Q-52,0 -30,0H30Q52,0 60,-16C74,-44 60,-84 20,-100z';
  // Seven arches of 20 units, side by side from -70 to 70.
  const hem = many(7, (index) => curve(`M${index * 20 - 70},-4a10,10 0 0 1 20,0`, gold, 3));
  const stitches = `<path d="${oval(0, -48, 33)}" fill="${shade(colour, 0.3)}" stroke="${gold}" stroke-width="3.5" stroke-dasharray="7 4"/>`;
  // Its foot at -98 reaches just below the belly's upper edge at -100, and the cord at -99 hides
  // the seam.
  const frill = 'M-20,-98L-40,-126Q-28,-140 -15,-130Q0,-145 15,-130Q28,-140 40,-126L20,-98z';
  // The cord uses neither the colour nor the embroidery, so the cord of one bag fits all the
  // others.
  return {
    belly: shaded(belly, colour, hem + stitches + at(0, -49, embroidery), 4.5),
    frill: shape(frill, light(colour, 0.2), 4.5) + twice(curve('M7,-104L13,-122', shade(colour, 0.3), 3)),
    cord:
      piped('M-22,-99H22', gold, 6, 3.5) +
      twice(piped('M20,-99Q42,-100 46,-84', gold, 3, 3) + shape(oval(47, -80, 6), sun, 3)),
  };
}

/** The rocket around 0, 0, with a hole for its rider. */
export function hull(): string {
  const { coral, cream, lilacEdge } = colours;
  const body = 'M0,-192C58,-150 84,-70 76,10Q72,66 50,104H-50Q-72,66 -76,10C-84,-70 -58,-150 0,-192z';
  const paint =
    patch('M-90,-200H90V-104Q0,-132 -90,-104z', coral) +
    curve('M-90,-104Q0,-132 90,-104', ink, 4.5) +
    shape('M-90,58Q0,78 90,58V80Q0,100 -90,80z', sun, 4);
  // Used twice: black in the mask, which cuts the hole out of the body, and as the path of the
  // mint ring, which covers the cut edge.
  const hole = oval(0, -34, 54);
  // The side fins and the nozzle come before the body, which hides their inner ends. The middle
  // fin comes last and stands in front.
  return (
    twice(shaded('M62,20Q112,56 102,140Q80,108 46,98z', coral)) +
    shape('M-34,100H34L42,122H-42z', lilacEdge, 5) +
    `<mask id="window">${patch('M-120,-200H120V200H-120z', white)}${patch(hole, '#000000')}</mask>` +
    `<g mask="url(#window)">${shaded(body, cream, paint + curve('M-12,-166Q-32,-150 -40,-132', white, 6), 5.5)}</g>` +
    piped(hole, colours.mint, 7, 3.5) +
    curve('M-38,-56A44,44 0 0 1 -16,-75', '#FFFFFFB0', 5) +
    shape('M0,50Q13,90 0,140Q-13,90 0,50z', coral, 4.5)
  );
}

/**
 * The back wall behind the rider. It has the same middle as the hole in the hull but is 2 wider,
 * so no gap shows at the edge.
 */
export const cabin = (): string => patch(oval(0, -34, 56), '#DDEBFF');

/** It hangs from 0, 0. */
export const flame = (): string =>
  shape('M-34,0Q-46,52 0,116Q46,52 34,0z', '#FF9F5A', 4.5) +
  patch('M-20,2Q-28,40 0,82Q28,40 20,2z', sun) +
  patch('M-9,2Q-13,26 0,48Q13,26 9,2z', white);

/** A birthday cake that stands on 0, 0, with a candle. */
export function cake(): string {
  // One layer of the cake, with rounded upper corners. Half its width should be a multiple of 15,
  // since drips and pearls are 30 apart: 150 gives ten of them, 90 gives six, and each row fits
  // exactly.
  const tier = (half: number, top: number, height: number, colour: string) => {
    const path = `M${-half},${top + 14}q0,-14 14,-14H${half - 14}q14,0 14,14V${top + height}H${-half}z`;
    // The icing's lower edge is drawn from right to left, in arcs that hang 20 and 12 deep by
    // turns.
    const drips = many(half / 15, (index) => `a15,${index % 2 ? 12 : 20} 0 0 1 -30,0`);
    const pearls = many(half / 15, (index) => patch(oval(index * 30 - half + 15, top + height - 13, 4.5), white));
    return shaded(path, colour, shape(`M${-half},${top}H${half}v20${drips}z`, colours.cream, 3.5) + pearls);
  };
  // The upper tier ends at -80, where the lower one begins. The candle reaches 2 into the upper
  // tier so that no gap shows, and the plate comes last to cover the foot of the cake.
  return (
    tier(150, -80, 80, '#FFB3C7') +
    tier(90, -148, 68, colours.mint) +
    twice(thingAt('strawberry', 120, -96, 42, 12) + thingAt('cherries', 58, -164, 40)) +
    box(-8, -188, 16, 42, 5, outlined(colours.lilac, 4)) +
    shape('M0,-220Q18,-196 0,-190Q-18,-196 0,-220z', sun, 3.5) +
    box(-176, -4, 352, 16, 8, outlined(white, 4.5))
  );
}

/** A lantern that flies by its own flame, around 0, 0. */
export const skyLantern = (): string =>
  shape('M-19,34L-31,-16Q-30,-40 0,-40T31,-16L19,34Q0,42 -19,34z', '#FFB45E', 3.5) +
  patch(oval(0, 12, 17, 22), '#FFE9A8') +
  twice(curve('M8,36Q17,-14 9,-38', '#F08A4B', 2)) +
  shape(oval(0, 35, 19, 5), '#F08A4B', 3) +
  patch('M0,18Q8,32 0,35Q-8,32 0,18z', white);
