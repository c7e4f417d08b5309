/** How a guild comes by a piece of furniture: the `obtainType` of its row. */
export enum EObtainType {
  Plain = 1,
  Donation = 2,
  Shop = 3,
  DragonBoat = 4,
}
