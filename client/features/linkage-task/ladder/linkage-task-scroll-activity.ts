/*
 * Shows a linked game's missions as a row of steps with a star count and a countdown. init finds
 * the game by its activity and asks the server; the rows are built when both the answer and the
 * opening animation are through, whichever comes last. From then on the manager's events redraw
 * the same rows. The missions stay in LinkageTaskMgr and are read afresh each time.
 */
import { tell } from '#core/events/tell';
import { DateManager } from '#core/time/date-manager';
import type { Label, Node, ScrollView } from '#engine';
import { ladderOffset } from '#live/panel/reward-ladder';
import { SECOND } from '#schema/times';
import type { AutoLayerContainerParentShowNotUpdate } from '#ui/auto-layer/auto-layer-container';
import { countdown } from '#ui/countdown';
import { openDialog, type UiButton, UiDialogCloseable } from '#ui/dialog';
import { closeLadder } from '../linkage-dialogs';
import { type LadderData, popRes } from '../linkage-res';
import { type LinkageGameCfg, LinkageTaskMgr } from '../linkage-task-mgr';
import { LinkageTaskScrollActivityItem } from './linkage-task-scroll-activity-item';

const tasks = LinkageTaskMgr.instance;
const ENDED = '活动已结束';

/** The linked game's missions as a ladder of rewards, and the way to that game. */
export class LinkageTaskScrollActivity extends UiDialogCloseable<LadderData> {
  ruleBtn!: UiButton;
  gotoBtn!: UiButton;
  loading!: Node;
  /** How many stars the player has. */
  starsTxt!: Label;
  item!: Node;
  scrollView!: ScrollView;
  listContent!: Node;
  autoLayer!: AutoLayerContainerParentShowNotUpdate;
  cdNode!: Node;
  cdLabel!: Label;

  /**
   * Set by init. It stays unset when no game goes with the activity, and the dialog closes at once
   * then.
   */
  private game!: LinkageGameCfg;
  private isAnswered = false;
  private rows: LinkageTaskScrollActivityItem[] = [];

  protected override onLoad(): void {
    tasks.eventMgr.onGameStatusUpdateEvent.on(this.onGameStatus, this);
    tasks.eventMgr.onGetJumpInfoEvent.on(this.onMissions, this);
    tasks.eventMgr.onUpdateJumpMissionEvent.on(this.refreshItems, this);
    this.ruleBtn.onClick(() => {
      openDialog(popRes.rule, { gameName: this.game.desc, activityId: this.game.activityTemplateId });
    }, SECOND);
    this.gotoBtn.onClick(() => {
      // The dialog can go first, because the manager reports a failed jump by a toast and needs
      // nothing from here.
      this.close();
      void tasks.jumpToGame(this.game.gameId);
    }, SECOND);
  }

  override init({ actId }: LadderData): void {
    const game = tasks.getGameDataByAct(actId);
    if (!game) {
      this.close();
      return;
    }
    this.game = game;
    // Not awaited: the answer comes back through onGetJumpInfoEvent, which also fires on a
    // failure.
    void tasks.reqJumpInfo(game.gameId);
  }

  override animAfter(): void {
    // If the answer came during the animation, onMissions couldn't build the rows yet, and this
    // call does it.
    this.initItems();
  }

  private get missions() {
    return tasks.getMissionList(this.game.gameId);
  }

  private onGameStatus(gameId: number): void {
    // The event alone doesn't close the ladder; the manager's own check of platform and activity
    // status must also find the game closed.
    if (gameId === this.game.gameId && !tasks.gameIsOpen(gameId)) closeLadder();
  }

  private onMissions(gameId: number): void {
    if (gameId !== this.game.gameId) return;
    const expiry = tasks.getExpireTime();
    // The event's ok flag isn't read. After a failed request, missions kept from an earlier answer
    // still open the ladder, and only an empty list counts as an error. An expiry of 0 is unknown,
    // not past.
    if (this.missions.length === 0) this.leave('活动数据异常');
    else if (expiry > 0 && DateManager.instance.serverSeconds >= expiry) this.leave(ENDED);
    else {
      this.isAnswered = true;
      this.initItems();
    }
  }

  private leave(why: string): void {
    tell(why);
    this.close();
  }

  /** Builds the rows once: after the dialog has opened and the server has answered. */
  private initItems(): void {
    // Later answers also end up here, and the check for existing rows keeps them from adding a
    // second set.
    if (!this.isStanding || !this.isAnswered || this.rows.length > 0) return;
    const { missions, listContent } = this;
    const { width } = this.item;
    this.loading.active = false;
    listContent.width = missions.length * width;
    this.rows = missions.map((mission, index) => {
      // Places each copy by its centre: with a width of 100 the rows stand at x 50, 150 and 250,
      // filling the content's width exactly.
      const node = listContent.addChild(this.item.clone().set({ x: width * (index + 0.5), active: true }));
      const row = node.get(LinkageTaskScrollActivityItem)!;
      row.initData(this.game.gameId, mission, index);
      return row;
    });
    this.autoLayer.importNode(listContent);
    // Must come after rows is assigned, since refreshItems finds each row by its index.
    this.refreshItems();
    const targets = missions.map(({ maxParam }) => maxParam);
    // The first mission's progress is taken for the whole ladder, here as in refreshItems.
    this.scrollView.scrollTo({ x: ladderOffset(targets, missions[0]!.param) });
    this.initCd();
  }

  private refreshItems(): void {
    const { missions } = this;
    const progress = missions[0]?.param ?? 0;
    // Needs the targets in ascending order. Targets 10, 20, 30 with a progress of 20 give 30; with
    // a progress of 30 nothing is left, and the huge fallback keeps ordinary targets from
    // matching.
    const next = missions.find(({ maxParam }) => maxParam > progress)?.maxParam ?? Number.MAX_SAFE_INTEGER;
    this.starsTxt.text = `${progress}`;
    for (const [index, mission] of missions.entries()) {
      // The event may come before the rows exist, and the optional call skips them then. The first
      // step has no predecessor, so its bar starts from 0.
      this.rows[index]?.updateData(mission, missions[index - 1]?.maxParam ?? 0, next);
    }
  }

  private initCd(): void {
    const expiry = tasks.getExpireTime();
    this.cdNode.active = expiry > 0;
    if (expiry > 0) countdown(this.cdLabel, expiry, { endText: ENDED, onEnd: () => this.leave(ENDED) });
  }
}
