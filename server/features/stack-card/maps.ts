import { GameMap } from '#messages/level-map';
import { countOf, layersOf, type Pool, stagesFor } from '#rules/stack-card/pool-map';
import { ringId } from '#rules/stack-card/ring';
import type { Values } from '#schema/message';
import { gamePaths } from '#schema/paths';
import { lazy } from '../../frame/lazy';
import { readTable } from '../../frame/tables';
import { inTurn } from '../../services/calendar/run';
import { writeMap } from '../../services/day-levels';
import type { Feature } from '../../services/feature';

const pools = lazy(() => readTable<Pool & { title: string }>('data/stack_card_pools'));

/** Every place has a type, because these maps have no pool from which types are dealt. */
function mapOf(pool: Pool, turn: number): GameMap {
  const layers = layersOf(pool);
  const levelData = Object.entries(layers).map(([layer, places]) => [
    layer,
    { list: places.map((place) => ({ ...place, id: ringId(place), type: 1 })) },
  ]);
  const difficultyConf = stagesFor(countOf(layers), pool.hardness, turn);
  const map = { widthNum: 6, heightNum: 8, levelKey: 1, levelData: Object.fromEntries(levelData), difficultyConf };
  return new GameMap(map as Values<GameMap>);
}

/** Tells the day's map. That begins no game: there is no seed to fetch, and none to end on another device. */
export const maps: Feature = ({ routes, clock }) => {
  routes.get(gamePaths.stackCard.start, () => {
    const turn = inTurn(clock.dayNumber, pools().length);
    const pool = pools()[turn]!;
    return { title: pool.title, map_md5: [writeMap(mapOf(pool, turn))], need_seed: false, is_device_changed: false };
  });
};
