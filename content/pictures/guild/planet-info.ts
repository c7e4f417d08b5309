import { box, colours, type Drawing, disc, emoji, emojiAt, outlined, type Pictures } from '../../drawing';
import { at, curve, light, oval, patch, scallops, shade, shape } from '../../mascot/pen';
import { qrCode } from '../../planet/group';
import { blossom, centred, globe, glow, lantern, many, ringed, sparkle, tones } from '../../planet/pen';
import { hill, porthole } from '../../planet/porthole';

const { white, cream, edge, coral, sun, mint, lilac, lilacEdge, sky } = colours;

/** The guild's planet from above, as a dance floor: two paths in the grass, and blossoms around its rim. */
function danceFloor(): string {
  const paths =
    patch(oval(0, 0, 236), light(mint, 0.42)) +
    patch(oval(0, 0, 166), mint) +
    patch(scallops(0, 0, 136, 136, 18), cream, 0.85) +
    curve(oval(0, 0, 58), edge, 4);
  const flowers = many(14, (index) =>
    at(0, 0, at(0, -264, blossom([tones.pink, white, sun][index % 3]!)), (index * 360) / 14 + 8),
  );
  return (
    at(-252, -128, ringed(24, tones.pink, sun)) +
    at(270, -110, globe(20, sky)) +
    glow(0, 112, 350, 350, tones.glow, 0.5) +
    at(0, 128, globe(290, mint, paths + flowers, 5)) +
    curve('M-150,-370V-340M150,-370V-340', colours.ink, 5)
  );
}

/** A light from above, with room at its foot for words. */
const beam =
  patch('M-34,-140H34L196,110H-196z', tones.glow, 0.6) +
  hill(tones.deep, 66) +
  patch(oval(0, 82, 150, 12), tones.glow, 0.35) +
  at(-206, -120, ringed(26, tones.pink, sun)) +
  at(214, -70, globe(20, mint)) +
  patch(sparkle(-128, -30, 14) + sparkle(120, -64, 11), white);

/** A code on a post, at which talk gathers. */
const group =
  hill(mint, 84) +
  box(-8, 40, 16, 66, 6, outlined(tones.wood, 4)) +
  at(0, -22, box(-84, -84, 168, 168, 22, outlined(tones.wood)) + at(0, 0, qrCode(), 0, 2), -4) +
  emojiAt('speech-balloon', 116, -92, 92) +
  emojiAt('teacup-without-handle', -206, 34, 84) +
  at(-168, -130, lantern(coral), 0, 1.3) +
  at(150, 110, blossom(tones.pink), 0, 1.3);

/** A sheet that is pinned to a plank. */
const notice: Drawing = {
  width: 610,
  height: 236,
  svg:
    box(3, 30, 604, 200, 24, outlined(tones.wood)) +
    shape('M26,56H584V186L560,208H26z', white, 4) +
    shape('M584,186H560V208z', edge, 4) +
    curve('M56,154H554', edge, 3) +
    [48, 562].map((x) => disc(x, 60, 11, outlined(coral, 4))).join('') +
    box(205, 9, 200, 54, 22, outlined(lilacEdge, 4)) +
    box(205, 4, 200, 54, 22, outlined(lilac, 4)),
};

/** Stretches over the face of a row. */
const overRow = (svg: string): Drawing => ({ width: 64, height: 64, svg, borders: [28, 28, 28, 28] });

/** What the guild's dialogs show: its info, members, settings, group and free coins. */
export const pictures: Pictures = {
  'planet-info/window': porthole(danceFloor(), 740, 630),
  'planet-info/beam': porthole(beam),
  'planet-info/group': porthole(group, 270),
  'planet-info/notice': notice,
  'planet-info/qr-code': centred(72, 72, qrCode()),
  'planet-info/lock': emoji('locked', 44),
  'planet-info/wash': overRow(box(0, 0, 64, 64, 24, `fill="${white}"`)),
  'planet-info/frame': overRow(box(3, 3, 58, 58, 21, `fill="none" stroke="${white}" stroke-width="6"`)),
  'planet-info/shadow': centred(72, 16, patch(oval(0, 0, 32, 7), shade(white, 0.3))),
};
