import { Align, Node, prefab } from '#engine';
import { pill, ribbon } from '#ui/kit';
import { texts } from '#ui/theme';
import { CommonUi } from './controls/common-ui';
import { controls } from './controls/controls';
import { MainLayer } from './main-layer';
import pen from './pen/main-mibo-house.prefab';
import { scenery } from './scenery';
import { TodaysWinners } from './todays-winners';
import { Arrival } from './upkeep/arrival';
import { DataRefresh } from './upkeep/data-refresh';
import { DayWatch } from './upkeep/day-watch';
import { LaunchGuide } from './upkeep/launch-guide';
import { ServerAlarms } from './upkeep/server-alarms';

/** The root of the hall. */
export default prefab(() => {
  const node = new Node('main-layer');
  const hallUi = node.addChild(new Node('hall'));
  const { requestData } = node.add(DataRefresh, { commonUI: hallUi });
  const mainLayer = node.add(MainLayer, { commonUI: hallUi, requestData });
  const planet = scenery(hallUi);

  const sign = ribbon(hallUi, '咪波三合一', { name: 'sign', paint: 'sun', style: texts.sign, width: 420, height: 124 });
  sign.node.add(Align, { to: 'screen', top: 92 });
  const house = hallUi.addChild(pen.build());
  house.y = 156 - (house.height * house.scale) / 2;
  const winners = pill(hallUi, '', { name: 'winners', y: 249, width: 344 });
  winners.node.add(TodaysWinners, { label: winners.label });

  const mainUINode = hallUi.addChild(new Node('controls'));
  controls(mainUINode, mainLayer);
  hallUi.add(CommonUi, { mainUINode });
  node.add(DayWatch, { requestData });
  node.add(ServerAlarms);
  node.add(LaunchGuide);
  node.add(Arrival, { land: [planet, house, winners.node] });
  return node;
}, 'hall');
