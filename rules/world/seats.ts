/** The middle of an area: a tile belongs to the seat nearest to it. */
interface Seat {
  areaId: number;
  /** As the table of areas calls the province. */
  area: string;
  /** In tiles; y grows southwards. */
  x: number;
  y: number;
}

/** In hundreds of tiles, roughly as the areas lie. */
const places: [area: string, x: number, y: number][] = [
  ['北京', 102, 42],
  ['天津', 113, 50],
  ['河北', 100, 56],
  ['山西', 86, 57],
  ['内蒙古', 80, 32],
  ['辽宁', 124, 40],
  ['吉林', 132, 28],
  ['黑龙江', 115, 17],
  ['上海', 134, 85],
  ['江苏', 121, 77],
  ['浙江', 127, 97],
  ['安徽', 111, 87],
  ['福建', 119, 112],
  ['江西', 106, 104],
  ['山东', 114, 64],
  ['河南', 96, 74],
  ['湖北', 92, 89],
  ['湖南', 89, 106],
  ['广东', 100, 121],
  ['广西', 76, 123],
  ['海南', 78, 142],
  ['重庆', 74, 94],
  ['四川', 57, 90],
  ['贵州', 69, 109],
  ['云南', 49, 118],
  ['西藏', 24, 90],
  ['陕西', 76, 73],
  ['甘肃', 50, 50],
  ['青海', 42, 70],
  ['宁夏', 67, 57],
  ['新疆', 22, 38],
  ['香港', 109, 133],
  ['澳门', 95, 135],
  ['台湾', 135, 123],
];

export const seats: readonly Seat[] = places.map(([area, x, y], index) => ({
  areaId: index + 1,
  area,
  x: x * 100,
  y: y * 100,
}));

/** The seat of the area in which a tile lies. If two are equally near, it is the first. */
export function nearestSeat(x: number, y: number): Seat {
  const distance = (seat: Seat) => (seat.x - x) ** 2 + (seat.y - y) ** 2;
  return seats.reduce((best, seat) => (distance(seat) < distance(best) ? seat : best));
}
