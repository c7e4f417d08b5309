/*
 * Describes small scenes for a drawing check, each as a function that fills a node and a list of
 * points whose colours tell right from wrong. The pictures are painted on canvases, with flat
 * colours and hard borders, so a point well inside an area has one clear colour. Some pictures are
 * painted while the table of samples is built, so importing this needs a page with a document. The
 * others are painted when a scene is shown.
 */
import { Mask, Node, type NodeFields, Page, Particles, Picture, Sprite, SpriteWithMask } from '#engine';
import { SplineSprite } from '#ui/spline/spline-sprite';

/** What a node of 200 × 100 shows, and the places where its colour is read. They count from its middle, y up. */
interface Sample {
  node?: NodeFields;
  show(node: Node): void;
  at: [x: number, y: number][];
}

/** 20 × 20 units: a red edge of 5 around a blue middle. */
function frame(borders = false): Picture {
  // Without borders the whole picture stretches: on 200 × 100 the red edge grows to 50 at the
  // sides, so (70, 0) is red. With borders it stays 5 wide, so (70, 0) is blue and (98, 0) red.
  const canvas = document.createElement('canvas');
  canvas.width = canvas.height = 20;
  const pen = canvas.getContext('2d')!;
  pen.fillStyle = '#f00';
  pen.fillRect(0, 0, 20, 20);
  pen.fillStyle = '#00f';
  pen.fillRect(5, 5, 10, 10);
  return new Picture(new Page(canvas), undefined, borders ? { left: 5, top: 5, right: 5, bottom: 5 } : null);
}

/** A white picture. A third of its size is no whole number of pixels. */
function paper(border = 4): Picture {
  const canvas = document.createElement('canvas');
  canvas.width = canvas.height = 12;
  const pen = canvas.getContext('2d')!;
  pen.fillStyle = '#fff';
  pen.fillRect(0, 0, 12, 12);
  return new Picture(new Page(canvas), undefined, { left: 4, top: border, right: 4, bottom: border });
}

/**
 * The corners outside the circle stay transparent, which is what lets this picture serve as a
 * mask.
 */
function disc(): Picture {
  const pen = new OffscreenCanvas(64, 64).getContext('2d')!;
  pen.arc(32, 32, 32, 0, 2 * Math.PI);
  pen.fill();
  return new Picture(new Page(pen.canvas as never));
}

/** A tall picture: black at the top, blue in the middle, red at the bottom. */
function upright(): Picture {
  // The borders of 24 reach 4 rows into the blue third. Only blue rows 24 to 36 lie between them,
  // so stretching can't smear black or red.
  const pen = new OffscreenCanvas(20, 60).getContext('2d')!;
  for (const [third, colour] of ['#000', '#00f', '#f00'].entries()) {
    pen.fillStyle = colour;
    pen.fillRect(0, third * 20, 20, 20);
  }
  return new Picture(new Page(pen.canvas as never), undefined, { left: 0, top: 24, right: 0, bottom: 24 });
}

/**
 * The given fields come last, so they win over the plain frame. The points assume the node's own
 * size, hence autoSize is off.
 */
const sprite =
  (fields: Partial<Sprite> = {}) =>
  (node: Node): void =>
    void node.add(Sprite, { autoSize: false, picture: frame(), ...fields });

/**
 * Unstretched borders or a wrong scale show at the second point, which is 30 from the right edge.
 */
const MIDDLE_AND_SIDE: Sample['at'] = [
  [0, 0],
  [70, 0],
];
/**
 * One point in each quarter, counterclockwise from the upper right, all within the blue middle of
 * a stretched frame. A colour there means that the quarter is filled.
 */
const QUARTERS: Sample['at'] = [
  [20, 10],
  [-20, 10],
  [-20, -10],
  [20, -10],
];

export const samples: Record<string, Sample> = {
  stretched: { show: sprite(), at: MIDDLE_AND_SIDE },
  'stretched between borders': { show: sprite({ picture: frame(true) }), at: [...MIDDLE_AND_SIDE, [98, 0], [0, -48]] },
  'turned by a quarter': { node: { angle: 90 }, show: sprite(), at: [...MIDDLE_AND_SIDE, [0, 70]] },
  'tinted red': { node: { tint: 0xff0000 }, show: sprite(), at: MIDDLE_AND_SIDE },
  'tinted red between borders': {
    node: { tint: 0xff0000 },
    show: sprite({ picture: paper() }),
    at: [
      [0, 0],
      [90, 0],
    ],
  },
  'tinted red between borders that meet': {
    node: { tint: 0xff0000 },
    show: sprite({ picture: paper(6) }),
    at: [[0, 48]],
  },
  'the upper half': { show: sprite({ fill: { way: 'vertical', start: 1 }, fillRange: -0.5 }), at: QUARTERS },
  'the first quarter': { show: sprite({ fill: { way: 'radial' }, fillRange: 0.25 }), at: QUARTERS },
  'without colours': { show: sprite({ grey: true }), at: MIDDLE_AND_SIDE },
  'through a round window': {
    // The child is larger than the window, and its blue middle spans 200 × 200. (90, 0) lies
    // inside the ellipse, but (90, 40) gives 0.81 + 0.64 = 1.45, more than 1, and so lies outside.
    show: (node) => {
      node.add(Mask, { corners: 'ellipse' });
      sprite()(node.addChild(new Node({ width: 400, height: 400 })));
    },
    at: [
      [0, 0],
      [90, 0],
      [90, 40],
    ],
  },
  'cut to a round mask': {
    show: (node) => void node.add(SpriteWithMask, { autoSize: false, picture: frame(), mask: disc() }),
    at: [...MIDDLE_AND_SIDE, [90, 44]],
  },
  'bent to the right': {
    node: { width: 60 },
    // Both ends lie on a circle of radius 200 around (200, 200). (42, 42) is about 23 outside it
    // and (74, 74) about 22 inside, both within half the node's width of 60. (0, 0) is 83 away and
    // must stay empty.
    show(node) {
      node.add(SplineSprite, { autoSize: false, picture: upright() }).setCtrlPosList([
        { p: { x: 0, y: 200 }, t: { x: 0, y: -110 } },
        { p: { x: 200, y: 0 }, t: { x: 110, y: 0 } },
      ]);
    },
    at: [
      [0, 194],
      [42, 42],
      [74, 74],
      [0, 0],
      [198, 0],
    ],
  },
  'a particle': {
    node: { width: 0, height: 0 },
    show: (node) => {
      // One particle that neither moves nor changes its size. At 80 units its blue middle reaches
      // to 20 and its red edge to 40, so (30, 0) is red and (50, 0) is empty.
      const still = { count: 1, speed: 0, life: 100, startSize: 80, endSize: 80, endOpacity: 255 };
      node.add(Particles, { picture: frame(), ...still });
    },
    at: [
      [0, 0],
      [30, 0],
      [0, 30],
      [50, 0],
    ],
  },
};
