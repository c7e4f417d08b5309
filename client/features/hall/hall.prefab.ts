import { Align, Node, prefab } from '#engine';
import { button, iconButton, pill, ribbon } from '#ui/kit';
import { swing } from '#ui/motion';
import { texts } from '#ui/theme';
import { corners } from './controls/corners';
import { MainUiLayer } from './controls/main-ui-layer';
import { ResultUpload } from './controls/result-upload';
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

  const sign = ribbon(hallUi, '咪波三合一', { name: 'sign', paint: 'sun', style: texts.sign, width: 505, height: 141 });
  sign.node.add(Align, { to: 'screen', top: 141 });
  const house = hallUi.addChild(pen.build());
  house.y = 156 - (house.height * house.scale) / 2;
  const winners = pill(hallUi, '', { name: 'winners', y: 249, width: 344 });
  winners.node.add(TodaysWinners, { label: winners.label });

  const invitation = hallUi.addChild(new Node({ name: 'invitation', width: 425, height: 133 }));
  invitation.add(Align, { to: 'screen', bottom: 194 });
  const beginBtn = button(invitation, '', { name: 'begin', size: 'large', width: 425, height: 133 });
  swing(invitation, 1, { scale: 1.035 }, { scale: 1 });
  const time = pill(hallUi, '', { name: 'time', width: 300, active: false });
  time.node.add(Align, { to: 'screen', bottom: 110 });

  const menu = iconButton(hallUi, 'settings', '设置', { name: 'menu' });
  menu.node.add(Align, { to: 'screen', left: 22, top: 42 });

  corners(hallUi);
  hallUi.add(ResultUpload);
  hallUi.add(MainUiLayer, { mainLayer, menuBtn: menu.button, beginBtn, time });
  node.add(DayWatch, { requestData });
  node.add(ServerAlarms);
  node.add(LaunchGuide);
  node.add(Arrival, { land: [planet, house, winners.node] });
  return node;
}, 'hall');
