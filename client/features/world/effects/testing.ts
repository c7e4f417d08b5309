import { Atlas, assets, Node, type NodeFields } from '#engine';
import { picture } from '#ui/kit';
import { miboFigure } from '#ui/mascot/figure';
import { MiboWorldDataManager } from '../data/mibo-world-data-manager';
import { figurePrefab, listed, TITLES_ATLAS } from './effect-prefab';
import { WorldEffectCircus } from './title/loaded-effects';
import { group, streamers } from './title/looks';
import { TITLES_SKELETON } from './title/title-figure';
import { titleParts } from './title-parts';

/** Loads what the map has loaded before it shows a title. */
export async function bringTitles(): Promise<void> {
  await Promise.all([MiboWorldDataManager.instance.loadCfg(), assets.load(TITLES_ATLAS, Atlas)]);
}

/** A mibo of the map's size, in a costume. */
export function model(parent: Node, costume: number, fields?: NodeFields) {
  const node = parent.addChild(new Node({ name: 'model', ...fields }));
  const figure = miboFigure(node, { scale: 0.5 });
  figure.wear(costume);
  return { node, figure };
}

/** A model with all parts that titles need. */
export function titledModel(parent: Node, costume: number, fields?: NodeFields) {
  const { node, figure } = model(parent, costume, fields);
  const { worldFlag, footEff, ...parts } = titleParts(node, figure.node);
  worldFlag.bindNode({ ...parts, carNode: footEff.node });
  return { node, figure, flag: worldFlag };
}

/** Clouds at a mibo's feet, for a flag's `cloudsNode`. Mibos on the map don't have this part. */
export function weatherClouds(parent: Node): Node {
  const node = parent.addChild(new Node({ name: 'clouds', active: false, zIndex: -1 }));
  for (const x of [-64, 64]) picture(node, 'world-titles/cloud', { x, y: -4, scale: 0.7 });
  return node;
}

const juggling = figurePrefab(
  TITLES_SKELETON,
  (cast) => {
    const balls = cast(new Node('balls'));
    balls.play('Juggle', 0);
    return group('circus', balls.node, streamers.build().set({ active: false }));
  },
  TITLES_ATLAS,
);

/** Balls that a mibo juggles, for a flag's `circusNode`. Mibos on the map don't have this part. */
export const circusAct = (parent: Node): WorldEffectCircus =>
  parent
    .addChild(new Node({ name: 'circus', active: false }))
    .add(WorldEffectCircus, { prefabName: listed('circus', juggling) });
