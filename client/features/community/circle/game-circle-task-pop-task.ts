/*
 * Shows the day's missions as rows and lets players open the circle for a mission or claim its
 * reward. `show` keeps the page info, filters and sorts its missions and hands them to the row
 * list, whose rows are built by `taskRow`. A row sends its taps back to the page along with the
 * mission it shows. After a claim the page changes the kept mission and calls `show` again, so the
 * rows hold no state of their own.
 */
import { tell } from '#core/events/tell';
import { Component, type Label, Node } from '#engine';
import { SECOND } from '#schema/times';
import { countdown } from '#ui/countdown';
import { itemIcon } from '#ui/item/item-views';
import { button, paintButton, picture, pill, pressable, progress, text } from '#ui/kit';
import { type Row, type Rows, rows } from '#ui/rows';
import { faded, texts } from '#ui/theme';
import {
  type GameCircleTaskInfo,
  type GameCircleTaskPageInfo,
  GameCircleTaskPopData,
  GameCircleTaskPopData_TaskState as State,
  WXGameCirclePageLink,
} from './game-circle-task-pop-data';
import { CircleAction, GameCircleTaskUtils, MAILED } from './game-circle-task-utils';

/**
 * Label and paint of a row's button for each state. `as const` keeps the paints as literal types,
 * which `paintButton` can check.
 */
const looks = {
  [State.READY_DO]: ['前往', 'white'],
  [State.WAIT_ACCPECT_REWARD]: ['领取', 'coral'],
  [State.FINISH_TASK]: ['已完成', 'ink'],
} as const;

/** The circle's missions of the day. */
export class GameCircleTaskPopTask extends Component {
  list!: Rows<GameCircleTaskInfo>;
  remainTimeTipLabel!: Label;
  /** Covers the party in the garden behind the list. */
  lawn!: Node;

  private taskPageInfo: GameCircleTaskPageInfo = { tasksEndTime: 0, taskList: [] };
  /**
   * Ids of missions whose claim is still unanswered. Ids are kept rather than mission objects,
   * because a refresh may replace the objects during the wait.
   */
  private readonly claiming = new Set<number>();

  show(info: GameCircleTaskPageInfo): void {
    this.taskPageInfo = info;
    countdown(this.remainTimeTipLabel, info.tasksEndTime);
    // Missions without a reward are dropped here, and `taskRow` relies on that when it reads the
    // first reward unchecked.
    const tasks = info.taskList.filter(({ isValid, rewardArray }) => isValid && rewardArray.length > 0);
    // With a third mission, players would only see flames and feet of the party.
    this.lawn.active = tasks.length > 2;
    // The highest `sort` comes first, so 8 stands above 7. `filter` has made a new array, which
    // leaves the order of the kept `taskList` untouched.
    this.list.show(
      tasks.sort((one, other) => other.sort - one.sort),
      { keepPlace: true },
    );
  }

  async onTaskItemBtnTouch(touched: GameCircleTaskInfo): Promise<void> {
    const { id, curState } = touched;
    // A finished mission ignores taps, and so does one whose claim is under way. A quick second
    // tap therefore neither reports nor asks twice.
    if (curState === State.FINISH_TASK || this.claiming.has(id)) return;
    GameCircleTaskUtils.report(curState === State.READY_DO ? CircleAction.go : CircleAction.claim, id);
    if (curState === State.READY_DO) return GameCircleTaskUtils.openWxPage(WXGameCirclePageLink);
    this.claiming.add(id);
    const result = await this.wait(GameCircleTaskPopData.getTaskReward(touched));
    // The id is released before the result is looked at, so that the player can try again after a
    // failure.
    this.claiming.delete(id);
    if (result !== true) return tell('奖励领取失败，请稍后重试');
    // A new list may have arrived meanwhile.
    const task = this.taskPageInfo.taskList.find((each) => each.id === id && each.curState !== State.FINISH_TASK);
    // Looking for an unfinished mission keeps a fresh list that already contains this claim from
    // being counted twice. With `maxTimes` 1, `finishTimes` goes from 0 to 1 and the row then
    // reads 剩余：0次.
    if (task) Object.assign(task, { curState: State.FINISH_TASK, finishTimes: task.finishTimes + 1 });
    this.show(this.taskPageInfo);
    tell(MAILED);
  }

  /**
   * An empty reward list leaves `first` undefined, and the tap does nothing.
   */
  onTaskItemRewardTouch({ rewardArray: [first] }: GameCircleTaskInfo): void {
    if (first) GameCircleTaskUtils.showItemDetailsPop(first.ItemType, first.ItemId);
  }
}

/** `GameCircleTaskPopTaskItem`: a note on the board. */
function taskRow(parent: Node, page: GameCircleTaskPopTask): Row<GameCircleTaskInfo> {
  const { node } = picture(parent, 'community/note', { name: 'task', width: 600, height: 190 });
  const single = itemIcon(node, 104, { x: -222 });
  const several = picture(node, 'host-entrances/gift', { name: 'multip_reward', x: -222, scale: 1.4 }).node;
  const severalBtn = pressable(several);
  const introduce = text(node, '', texts.line, {
    x: -150,
    y: 34,
    anchorX: 0,
    width: 270,
    height: 44,
    align: 'left',
    overflow: 'shrink',
  });
  const bar = progress(node, { x: -15, y: -30, width: 270 });
  const count = text(bar.node, '', texts.label);
  const btn = button(node, '', { size: 'small', x: 210, y: 20 });
  const remain = text(node, '', faded(texts.mark), { x: 210, y: -44 });
  const show = (task: GameCircleTaskInfo): void => {
    const { ItemId: id, ItemType: type, ItemCount } = task.rewardArray[0]!;
    // One reward shows as its own icon. Two or more share the gift picture, whose tap opens the
    // details of the first.
    several.active = task.rewardArray.length > 1;
    // The handler is set on every `show`, since it has to act on the mission the row shows now.
    severalBtn.onClick(() => page.onTaskItemRewardTouch(task), SECOND);
    single.node.active = !several.active;
    single.init({ id, type, count: ItemCount, showBg: true, details: true });
    introduce.text = task.taskIntroduce;
    // Progress can pass the goal: 5 of 3 would give 1.67, so the bar stops at 1 while the count
    // still reads 5/3.
    bar.progress = Math.min(task.curProgress / task.needAmount, 1);
    count.text = `${task.curProgress}/${task.needAmount}`;
    remain.text = `剩余：${task.maxTimes - task.finishTimes}次`;
    const [words, paint] = looks[task.curState];
    btn.label.text = words;
    paintButton(btn, paint, 'small');
    btn.button.onClick(() => void page.onTaskItemBtnTouch(task));
  };
  return { node, show };
}

export function taskPage(parent: Node): GameCircleTaskPopTask {
  // The component is added before its fields are filled, because the row builder below needs
  // `page` for its tap handlers.
  const page = parent.addChild(new Node('task')).add(GameCircleTaskPopTask);
  picture(page.node, 'game-circle/cake', { name: 'cake', y: -188 });
  page.lawn = picture(page.node, 'game-circle/lawn', { y: -227 }).node;
  page.remainTimeTipLabel = pill(page.node, '', { y: 336, style: texts.note }).label;
  page.list = rows(page.node, 620, 740, (content) => taskRow(content, page), { y: -84, spacing: 20 });
  return page;
}
