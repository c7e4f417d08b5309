import { Platform } from '#core/environment/platform-utils';
import { ResConfig } from '#core/res-config';
import { Node, type PrefabSource, prefab, stage } from '#engine';
import { pass } from '#engine/testing';
import { playIn } from '#host/testing';
import type { Calls, FakeApp } from '#host/testing/fake-app';
import type { EActivityType } from '#messages/activity';
import { UserDataManager } from '#net/user-data-manager';
import type { RunningGame } from '#testing';
import { icon, iconButton, panel, text } from '#ui/kit';
import { type Paint, texts } from '#ui/theme';
import { EActEntranceContainerType, type EActPriority, EActState, type EActType } from './act/act-config';
import { BaseAct } from './act/base-act';
import { DynamicAct } from './act/dynamic-act';
import { ActivityDataMgr } from './activity-data-mgr';
import { entrancePrefab } from './entrance/sticker';
import type { FeatureFile } from './feature-file';
import { GameTypeJoinBtnTip, joinButton } from './panel/game-type-join-btn-tip';
import { GameTypeTimeCalc } from './panel/game-type-time-calc';
import { RULE_PAGE } from './panel/rule-pages';

/** Activities that exist only in tests and scenes. */

const pictures = ['gift', 'race', 'planet', 'coin', 'costume', 'diamond', 'world', 'shop', 'mail'];
const paints: Paint[] = ['lilac', 'sun', 'mint', 'coral'];

function entranceOf(number: number, name: string) {
  const look = {
    name,
    picture: `ui/icon-${pictures[number % pictures.length]}`,
    paint: paints[number % paints.length],
  };
  return async () => ({ default: entrancePrefab(look) });
}

/** An act that only has an entrance. Its type is beyond those of all real acts. */
export function dummyAct(number: number, slot: EActEntranceContainerType, time = ''): FeatureFile {
  const path = `dummy/${number}` as const;
  class Dummy extends BaseAct {
    readonly actType = (100 + number) as EActType;
    override readonly entranceConfigs = [this.entrance(path, slot, number + 1)];

    async initAct(): Promise<void> {
      this.actState = EActState.Active;
      this.actEntranceVisible = true;
    }

    override getRemainTimeStr = () => time;
  }
  return { acts: [Dummy], prefabs: { [path]: entranceOf(number, `活动${number + 1}`) } };
}

/** Puts a button into the hall's upper right corner. */
export const guestOfHall = (button: PrefabSource, order = 1): FeatureFile => ({
  guests: [{ at: 'hall/top-right', order, res: async () => ({ default: button }) }],
});

/** A button in the hall's lowest row. */
export function dummyButton(order: number, name: string, picture: string): FeatureFile {
  const button = prefab(() => {
    const { node } = iconButton(new Node(), picture, name, { name });
    node.removeFromParent();
    return node;
  });
  return { guests: [{ at: 'hall/main', order, res: async () => ({ default: button }) }] };
}

/** An act that follows the calendar, and greets the player with its name on each day on which it is open. */
export function greetingAct(number: number, name: string, activityType: EActivityType, actSwitchKey = 'none') {
  const path = `greeting/${number}` as const;
  const priority = (100 + number) as EActPriority;
  class Greeting extends DynamicAct {
    readonly actType = (200 + number) as EActType;
    readonly activityType = activityType;
    override readonly actSwitchKey = actSwitchKey;
    override readonly entranceShowInPre = true;
    override readonly eventConfigs = [this.event(priority, name)];
    override readonly entranceConfigs = [this.entrance(path, EActEntranceContainerType.TopRight)];

    protected override onActInfoStatusToEffective(): void {
      this.popUp(priority, ResConfig.confirmTipPop, () => ({ content: `${name}开始了` }));
    }

    protected override onActInfoStatusToSettle(): void {
      this.actState = EActState.Inactive;
    }
  }
  return { acts: [Greeting], prefabs: { [path]: entranceOf(number, name) } } satisfies FeatureFile;
}

/** A page in the book of rules. */
export function rulePage(order: number, title: string, actType: EActivityType, when?: () => boolean): FeatureFile {
  const path = `rules/${order}` as const;
  const page = prefab(() => {
    const node = new Node({ name: title, ...RULE_PAGE });
    icon(node, pictures[order]!, 200, { y: 170 });
    text(node, `${title}怎么玩`, texts.heading, { y: 10 });
    text(node, '每天参加挑战就能前进，走得越远，奖励越多。', texts.line, { y: -100, width: 480, wrap: true });
    return node;
  });
  return { prefabs: { [path]: async () => ({ default: page }) }, rules: [{ order, title, actType, path, when }] };
}

/** An activity's screen with no more than its time and the way into today's challenge. */
export function joinPanel(type: EActivityType, stateTip: readonly string[] = []): Node {
  const board = panel(stage.root.addChild(new Node({ x: 375, y: 667 })), 620, 400);
  const remainTimeLabel = text(board, '活动未开启', texts.heading, { y: 110 });
  board.add(GameTypeTimeCalc, { remainTimeLabel }).startCountDown(type);
  const { node, parts } = joinButton(board);
  node.add(GameTypeJoinBtnTip, { ...parts, stateTip });
  return board;
}

/** Lets the player enter the hall anew, in a simulated app and with an account there. */
export async function entersIn(game: RunningGame, platform: Platform, answers: Calls = {}): Promise<FakeApp> {
  const app = playIn(platform, answers);
  game.server.players.link(game.uid, Platform[platform]);
  UserDataManager.instance.ttAppName = undefined;
  await UserDataManager.instance.getSystemInfo();
  await game.backToHall();
  await pass(1);
  return app;
}

/** Lets days pass, with a visit to the hall every six days. Players who stay away for a week count as returning. */
export async function sleepsDays({ sleeps }: RunningGame, days: number): Promise<void> {
  for (let left = days; left > 0; left -= 6) {
    await sleeps(24 * Math.min(left, 6));
    // By then the hall has asked the server about the new day.
    await pass(11);
  }
  await ActivityDataMgr.instance.reqActivityStatus();
}
