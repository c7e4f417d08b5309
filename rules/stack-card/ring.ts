/** Where a ring came from. */
export enum StackCardSource {
  default = 0,
  dealProp = 1,
  /** It lies on the spoon when a level begins. */
  start = 2,
}

export enum StackCardPropType {
  /** The rainbow ring. */
  deal = 7,
  /** The second slot, which holds the shuffle. */
  revocation = 8,
  revive = 9,
}

/** The colour that fits every other one. */
export const RAINBOW = 5;

/** How wide and high a ring is, in the units of the grid. */
export const minBlockNum = 8;

/** A ring's upper left corner, with rows that go down, and its layer from 1. */
export interface RingPlace {
  readonly rolNum: number;
  readonly rowNum: number;
  readonly layerNum: number;
}

export const ringId = ({ layerNum, rolNum, rowNum }: RingPlace): string => `${layerNum}-${rolNum}-${rowNum}`;

export const areNeighbours = (one: RingPlace, other: RingPlace): boolean =>
  Math.abs(one.rolNum - other.rolNum) < minBlockNum && Math.abs(one.rowNum - other.rowNum) < minBlockNum;

/** One swim ring with its animal. Colour 0 is still to be drawn, animal 0 is none. */
export class StackCardItemConfig implements RingPlace {
  isDestroyed = false;

  constructor(
    readonly cardId = '',
    public colorType = 0,
    public cardType = 0,
    readonly rolNum = 0,
    readonly rowNum = 0,
    readonly layerNum = 0,
    readonly source = StackCardSource.default,
  ) {}

  setDestroy(): void {
    this.isDestroyed = true;
  }

  clone(): StackCardItemConfig {
    const { cardId, colorType, cardType, rolNum, rowNum, layerNum, source } = this;
    return new StackCardItemConfig(cardId, colorType, cardType, rolNum, rowNum, layerNum, source);
  }
}

export type Ring = StackCardItemConfig;
