import type { Outline } from '#engine';

/** The colours that the game itself draws with. Pictures bring their own from `content/drawing.ts`. */
export const colours = {
  ink: 0x4a3b52,
  white: 0xffffff,
  cream: 0xfff8e8,
  faded: 0x786983,
  coral: 0xff8f7a,
  sun: 0xffd166,
  mint: 0x9adbc0,
  mintEdge: 0x6dbfa2,
  lilac: 0xc9b8f5,
  lilacEdge: 0x9c86db,
  night: 0x6f61aa,
  nightEdge: 0x564a8e,
  sky: 0xb9c8ff,
  /** The tint of the player's own row in a list. */
  own: 0xffe9a8,
  veil: 0x33215c,
  /** Only the developers' tools use these two. */
  red: 0xff4d4d,
  black: 0x000000,
} as const;

/** What buttons, ribbons and tags can be painted in. */
export type Paint = 'coral' | 'sun' | 'mint' | 'lilac' | 'white';

export interface TextStyle {
  size: number;
  colour: number;
  outline?: Outline | null;
}

/**
 * The narrowest phones have 320 pixels for our 750 units. There, smaller letters clot and smaller targets are missed: the
 * kit sets no text below `type`, and every button takes touches on `target` units each way, however it is drawn.
 */
export const least = { type: 26, outlinedType: 30, target: 88 } as const;

const { ink, white } = colours;

/** White letters with a thick line of ink around them: they are read on every colour. */
function outlined(size: number, width: number): TextStyle {
  return { size, colour: white, outline: { colour: ink, width } };
}

export const texts = {
  /** The name of the game, or of a great moment. */
  sign: outlined(68, 13),
  title: outlined(52, 11),
  heading: { size: 40, colour: ink },
  body: { size: 36, colour: ink },
  line: { size: 32, colour: ink },
  note: { size: 28, colour: ink },
  tab: outlined(32, 7),
  /** On tags, and below icons. */
  mark: { size: 26, colour: ink },
  /** In red dots. */
  amount: { size: 26, colour: white },
  /** On pictures: how many there are. */
  label: outlined(30, 7),
  /** On a dark and calm ground. On a busy one, words need a `caption` or a `pill`. */
  bare: { size: 34, colour: white },
  /** What few people read: the version. */
  small: { size: 26, colour: white },
  link: { size: 28, colour: colours.night },
} satisfies Record<string, TextStyle>;

/** For what matters less than the words around it. */
export const faded = (style: TextStyle): TextStyle => ({ ...style, colour: colours.faded });

/**
 * The three sizes of buttons. `rise` is how far the middle of the face lies above that of the whole. Small letters
 * would clot in an outline.
 */
export const buttonSizes = {
  large: { width: 485, rise: 4, text: outlined(50, 9) },
  medium: { width: 260, rise: 3, text: outlined(38, 8) },
  small: { width: 150, rise: 3, text: { size: 30, colour: ink } },
} as const;
