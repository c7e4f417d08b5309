/*
 * Sets up moments of the wheel as scenes: the open stall, a mission's details, a landing, the
 * stage box and the rules. The wheel scenes play real turns through the helpers in ./testing, and
 * where the moment depends on an animation they poll until the wheel or the box has reached it.
 */
import { ResConfig } from '#core/res-config';
import { pass } from '#engine/testing';
import { SpaceshipTask } from '#messages/star-fleet';
import { scene } from '#testing';
import { StarFleet, type StarFleetManager } from '../star-fleet/star-fleet.api';
import { SlotMissions } from './slot-missions';
import { SlotWheel } from './slot-wheel';
import { opensWheel, raises, spinsTo } from './testing';

const activities = ['star-fleet'];

export default {
  stall: scene({ activities, after: 0.5 }, opensWheel),
  mission: scene({ activities, after: 1.2 }, async (game) => {
    await opensWheel(game);
    await spinsTo(game, 9);
    await pass(12);
    await game.taps('mission-1');
  }),
  landing: scene({ activities, after: 1.25 }, async (game) => {
    await opensWheel(game);
    const myTask = new SpaceshipTask({ ItemId: 160002, MaxProgress: 5 });
    // A manager that is already there is kept; otherwise this stub has just a task and its text.
    StarFleet.manager ??= { myTask, getTaskDesc: () => '在转盘收集5个铃铛' } as unknown as StarFleetManager;
    await raises(game, 2);
    await spinsTo(game, 8);
    while (!game.shown(SlotWheel).slotSelectSpine.node.active) await pass(0.1);
  }),
  box: scene({ activities, after: 0.4 }, async (game) => {
    await opensWheel(game);
    await raises(game, 4);
    await spinsTo(game, 3);
    while (game.shown(SlotMissions).taskBox.playingName !== 'idle_03') await pass(0.1);
  }),
  chances: scene(({ open }) => open(ResConfig.dialogPlanetSlotRule)),
};
