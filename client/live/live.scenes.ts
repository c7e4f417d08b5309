import { ResConfig } from '#core/res-config';
import { Node, stage } from '#engine';
import { EActivityType } from '#messages/activity';
import { scene } from '#testing';
import { panel, text } from '#ui/kit';
import { texts } from '#ui/theme';
import { EActEntranceContainerType, EActSceneType, type EActType } from './act/act-config';
import { ActMaster } from './act/act-master';
import { GameTypeJoinBtnTip, joinButton } from './panel/game-type-join-btn-tip';
import { GameTypeTimeCalc } from './panel/game-type-time-calc';
import { dummyAct, dummyButton, rulePage } from './testing';

const { TopRight, TopLeft, BottomCenter } = EActEntranceContainerType;
const { SprintActivity, RaceCarActivity, CardActivity, ThemeActivity } = EActivityType;

const slots = [...Array(14).fill(TopRight), ...Array(6).fill(TopLeft), BottomCenter, BottomCenter];
const acts = slots.map((slot, number) => dummyAct(number, slot, ['', '02天13时后结束', '即将开启'][number % 3]));
const main = { 星球: 'planet', 世界: 'world', 排行: 'race', 商店: 'shop' };
const buttons = Object.entries(main).map(([name, picture], order) => dummyButton(20 + 10 * order, name, picture));
const always = () => true;
const book = [
  rulePage(1, '冲刺奖励', SprintActivity, always),
  rulePage(3, '拉力赛', RaceCarActivity, always),
  rulePage(4, '卡牌收集', CardActivity, always),
];

export default {
  'eight-entrances': scene({ plugIns: [...acts.slice(6, 17), ...acts.slice(20), ...buttons], after: 2 }),
  'all-entrances': scene({ plugIns: [...acts, ...buttons], after: 2 }),
  'into-an-entrance': scene({ plugIns: acts.slice(0, 3), after: 1.8 }, () => {
    const itemIconUrls = Array(5).fill('item/image/1');
    ActMaster.instance.addFlyItemParam({ sceneType: EActSceneType.MainScene, actType: 101 as EActType, itemIconUrls });
  }),
  rules: scene({ plugIns: book }, ({ open }) => open(ResConfig.universalRulePop, { actType: RaceCarActivity })),
  'no-rules': scene(({ open }) => open(ResConfig.universalRulePop, { actType: ThemeActivity, only: true })),
  'join-button': scene(() => {
    const board = panel(stage.root.addChild(new Node({ x: 375, y: 667 })), 620, 400);
    const remainTimeLabel = text(board, '活动未开启', texts.heading, { y: 110 });
    board.add(GameTypeTimeCalc, { remainTimeLabel }).startCountDown(CardActivity);
    const join = new Node();
    const { node, parts } = joinButton(join);
    node.add(GameTypeJoinBtnTip, parts);
    board.addChild(join);
  }),
};
