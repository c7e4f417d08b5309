import { type PrefabSource, prefab } from '#engine';
import { ActEntranceComp } from '#live/entrance/act-entrance-comp';
import { figureSticker } from '#live/entrance/figure-sticker';
import { FLEET_DOT } from '../rank-data-manager';

/** One of the league's two entrances, which differ in their figure. */
export const entrance = (figure: 'hall' | 'lobby'): PrefabSource =>
  prefab(() => {
    const look = { name: '飞船赛', paint: 'lilac', dot: FLEET_DOT } as const;
    const { node, mainBtn, remainTimeLabel, spine } = figureSticker(look, `star-fleet/entrance/${figure}`);
    spine.play('default', 0);
    return node.add(ActEntranceComp, { mainBtn, remainTimeLabel }).node;
  }, 'act');
