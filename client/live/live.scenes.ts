/*
 * Sets up scenes that show the activities' entrances, the rule dialog, the settlement dialog and
 * the join panel. The dummies are built once here, and each scene plugs in those it needs or none.
 */
import { player } from '#core/player/player';
import { ResConfig } from '#core/res-config';
import { EActivityType } from '#messages/activity';
import { scene } from '#testing';
import { EActEntranceContainerType, EActSceneType, type EActType } from './act/act-config';
import { ActMaster } from './act/act-master';
import { dummyAct, dummyButton, joinPanel, rulePage } from './testing';

const { TopRight, TopLeft, BottomCenter } = EActEntranceContainerType;
const { SprintActivity, RaceCarActivity, CardActivity, InvalidActivity } = EActivityType;

/**
 * An entrance's index is also its number: 0 to 13 lie top right, 14 to 19 top left, 20 and 21 at
 * the bottom. The slices below rely on this order; `slice(6, 17)` leaves eight at the top right
 * and three at the top left.
 */
const slots = [...Array(14).fill(TopRight), ...Array(6).fill(TopLeft), BottomCenter, BottomCenter];
const acts = slots.map((slot, number) => dummyAct(number, slot, ['', '02天13时后结束', '即将开启'][number % 3]));
const main = { 星球: 'planet', 世界: 'world', 商店: 'shop' };
const buttons = Object.entries(main).map(([name, picture], order) => dummyButton(20 + 10 * order, name, picture));
const always = () => true;
/**
 * Plugged in by `rules` alone; `no-rules` opens the same dialog without them.
 */
const book = [
  rulePage(1, '冲刺奖励', SprintActivity, always),
  rulePage(3, '拉力赛', RaceCarActivity, always),
  rulePage(4, '卡牌收集', CardActivity, always),
];

export default {
  'eight-entrances': scene({ plugIns: [...acts.slice(6, 17), ...acts.slice(20), ...buttons], after: 2 }),
  'all-entrances': scene({ plugIns: [...acts, ...buttons], after: 2 }),
  'into-an-entrance': scene({ plugIns: acts.slice(0, 3), after: 1.8 }, () => {
    const itemIconUrls = Array(5).fill('ui/icon-coin');
    ActMaster.instance.addFlyItemParam({ sceneType: EActSceneType.MainScene, actType: 101 as EActType, itemIconUrls });
  }),
  rules: scene({ plugIns: book }, ({ open }) => open(ResConfig.universalRulePop, { actType: RaceCarActivity })),
  'no-rules': scene(({ open }) => open(ResConfig.universalRulePop, { actType: InvalidActivity, only: true })),
  'too-late': scene(({ open }) => open(ResConfig.activitySettle, {})),
  'join-button': scene(() => joinPanel(CardActivity)),
  'joined-button': scene(({ server }) => {
    // The win is set before the panel is made, with its time taken from the scene's server clock.
    Object.assign(player.todayDailyData, { win: true, winTime: server.clock.now });
    joinPanel(CardActivity);
  }),
};
