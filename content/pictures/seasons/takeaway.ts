/*
 * Builds a street of shops and exports it with a rider and a packet. Each shop is made from its
 * left edge, width, height and colour, and stands on the shared KERB line. Road and packets are
 * painted after the shops; FRAME then clips the whole street and is drawn once more as its
 * outline.
 */
import { box, colours, outlined, type Pictures } from '../../drawing';
import { packet, rider } from '../../linkage/parts';
import { at, curve, inside, light, patch, scallops, shape } from '../../mascot/pen';
import { block } from '../../mascot/wear/tailor';
import { around, centred, many } from '../../planet/pen';

const { white, coral, sun, mint, lilac, cream } = colours;
const FRAME = block(3, 3, 617, 537, 36);
const KERB = 400;

/** A shop with an awning, which stands on the kerb. */
function shop(x: number, width: number, height: number, colour: string): string {
  // Two columns by two rows. For x -20, width 140 and height 230, index 3 stands at x 61.2 and y
  // 246.
  const windows = many(4, (index) =>
    box(
      x + width * (index % 2 ? 0.58 : 0.18),
      KERB - height + 24 + 52 * Math.floor(index / 2),
      width * 0.24,
      34,
      8,
      outlined(cream, 3),
    ),
  );
  // Five equal stripes, so the colour falls on both outer ones. The arc runs back by one stripe's
  // width, which rounds the lower edge.
  const awning = many(5, (index) =>
    shape(
      `M${x + (index * width) / 5},${KERB - 92}h${width / 5}v24a${width / 10},12 0 0 1 ${-width / 5},0z`,
      index % 2 ? white : colour,
      3,
    ),
  );
  const door = box(x + width * 0.3, KERB - 62, width * 0.4, 70, 8, outlined(cream, 3));
  // The wall reaches 10 below the kerb line, where the pavement painted later covers its foot.
  return box(x, KERB - height, width, height + 10, 12, outlined(light(colour, 0.4), 4)) + windows + door + awning;
}

const street =
  patch(FRAME, '#BFE4FF') +
  patch(scallops(70, 130, 70, 20, 8) + scallops(540, 120, 80, 22, 9), white) +
  shop(-20, 140, 230, coral) +
  shop(130, 120, 215, sun) +
  shop(260, 120, 240, lilac) +
  shop(390, 110, 215, mint) +
  shop(510, 130, 236, sun) +
  shape(`M-9,${KERB}H629V549H-9z`, '#9DA9D8', 4) +
  shape(`M-9,${KERB}H629v22H-9z`, cream, 4) +
  many(6, (index) => curve(`M${index * 120 - 10},478h56`, white, 8)) +
  at(62, 300, packet(6), -24, 0.62) +
  at(112, 190, packet(6), 14, 0.5) +
  at(566, 330, packet(6), 20, 0.56);

export const pictures: Pictures = {
  'takeaway/street': { width: 620, height: 540, svg: inside(FRAME, street) + curve(FRAME, colours.ink, 5) },
  'takeaway/rider': around(460, 370, 210, 345, at(0, 0, rider, 0, 1.16)),
  'takeaway/packet': centred(330, 400, at(0, 0, packet(2), -6, 3.5)),
};
