import { Atlas, assets, Node, type NodeFields } from '#engine';
import { miboFigure } from '#ui/mascot/figure';
import { MiboWorldDataManager } from '../data/mibo-world-data-manager';
import { TITLES_ATLAS } from './effect-prefab';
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

/** The same with all that titles need. */
export function titledModel(parent: Node, costume: number, fields?: NodeFields) {
  const { node, figure } = model(parent, costume, fields);
  const { worldFlag, footEff, ...parts } = titleParts(node, figure.node);
  worldFlag.bindNode({ ...parts, carNode: footEff.node });
  return { node, figure, flag: worldFlag };
}
