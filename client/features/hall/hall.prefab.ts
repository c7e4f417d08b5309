/*
 * Builds the node tree of the hall and wires its components together. The order follows the data:
 * DataRefresh comes first because MainLayer and DayWatch take its requestData, controls needs
 * mainLayer, and Arrival needs the land that field returns.
 */
import { earlyPrefab, Node } from '#engine';
import { atlases } from './atlases';
import { CommonUi } from './controls/common-ui';
import { controls } from './controls/controls';
import { field } from './field/field';
import { MainLayer } from './main-layer';
import { Arrival } from './upkeep/arrival';
import { DataRefresh } from './upkeep/data-refresh';
import { DayWatch } from './upkeep/day-watch';
import { LaunchGuide } from './upkeep/launch-guide';
import { ServerAlarms } from './upkeep/server-alarms';

/** The root of the hall. */
export default earlyPrefab(
  () => {
    const node = new Node('main-layer');
    // Meadow and controls hang below this child, so they can be hidden while the root stays
    // active.
    const hallUi = node.addChild(new Node('hall'));
    const { requestData } = node.add(DataRefresh, { commonUI: hallUi });
    const mainLayer = node.add(MainLayer, { commonUI: hallUi, requestData });
    const land = field(hallUi);
    const mainUINode = hallUi.addChild(new Node('controls'));
    controls(mainUINode, mainLayer);
    hallUi.add(CommonUi, { mainUINode });
    node.add(DayWatch, { requestData });
    node.add(ServerAlarms);
    node.add(LaunchGuide);
    node.add(Arrival, { land });
    return node;
  },
  ...atlases,
);
