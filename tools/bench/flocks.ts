import { Atlas, assets, clock, Node, Skeleton, SpriteWithMask, stage } from '#engine';
import { CityInfo, RankUser } from '#messages/hall';
import { SECOND } from '#schema/times';
import { registerHeadImgLoader } from '#ui/atlas/register-head-image';
import { Costume } from '../../client/features/costume/costume.api';
import { costume } from '../../client/features/costume/costume.feature';
import { flocksIn } from '../../client/features/hall/field/flock/flocks';
import hall from '../../client/features/hall/hall.prefab';
import { faceOf } from './lists';
import type { Count } from './work';

/** How many lost games each of the tombs takes. */
const FAILS = [1, 10, 20, 40, 70, 100, 140, 180, 230, 500, 800];

/** Four full flocks with all tombs. No two mibos have the same face, and costumes repeat only when all are worn. */
async function meadow() {
  await assets.open('content/resources.json');
  await Promise.all(hall.atlases.map((name) => assets.hold(name, Atlas)));
  registerHeadImgLoader();
  costume.start?.();
  await Costume.manager!.loadSkinCfg();
  const skins = Costume.manager!.getAllClothesData().map(({ id }) => id);
  const user = (number: number) =>
    new RankUser({
      uid: 2 + number,
      avatar: faceOf(number),
      skin: skins.at(-1 - (number % skins.length)),
      state: number % 13 ? 1 : 2,
      fail: FAILS[(number / 13) % FAILS.length],
    });
  const entries = Array.from({ length: 8 }, (_, row) => {
    const list = Array.from({ length: 36 }, (_, slot) => user(36 * row + slot));
    return Object.assign(new CityInfo({ list, winScore: 90 - row }), { name: `第${row}区` });
  });
  const node = stage.root.addChild(new Node({ x: 375, y: 1334, scale: 0.45 }));
  const flocks = flocksIn(node);
  return async (first: number): Promise<Node> => {
    const rows = [0, 1, 2, 3].map((row) => first + row);
    flocks.updateFlocks(rows, entries, (row) => ({ x: 0, y: -350 - 700 * (row - first) }));
    // The game leaves out a flock that it can't draw. Here that would look like a good figure.
    if (node.getAllBelow(SpriteWithMask).length < 4 * 36) throw new Error('A flock is missing');
    const isMissing = ({ enabled, data }: Skeleton) => !enabled || !data;
    const lacksFace = ({ picture }: SpriteWithMask) => picture?.width !== 46;
    while (node.getAllBelow(Skeleton).some(isMissing) || node.getAllBelow(SpriteWithMask).some(lacksFace))
      await new Promise((done) => setTimeout(done, 0.05 * SECOND));
    for (let frame = 0; frame < 120; frame++) clock.step();
    return node;
  };
}

export const drawFlocks: Count = async (batchesOf) => {
  await (await meadow())(0);
  return batchesOf(() => clock.step());
};

export const nodesOfSecondPass: Count = async () => {
  const show = await meadow();
  const firsts = [0, 2, 4];
  for (const first of firsts) await show(first);
  // PixiJS numbers what is drawn. So a new node has a higher number than one that waited in its pool.
  const newest = new Node().display.uid;
  const made = new Set<Node>();
  for (const first of firsts) (await show(first)).walk((node) => node.display.uid > newest && made.add(node));
  return made.size;
};
