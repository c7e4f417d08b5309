/*
 * Lists chores for activities that open and close, as a table from a chore's name to its two
 * functions. `when` looks at a switch, and for the vote also at the day, before anything is sent.
 * `does` as a rule asks the server for the present state first, and then claims what it finds
 * open. The client's data managers hold the answers that the later steps read, so the order of the
 * requests within a chore matters. A chore that throws skips the rest of its own steps.
 */
import { GAMETYPE } from '#core/game/game-type';
import { GameModelDataManager } from '#core/switches/game-model-data-manager';
import { Node } from '#engine';
import { EActivityType } from '#messages/activity';
import { LS2C_GetVoteInfo_Ack } from '#messages/costume';
import { ask } from '#net/ask';
import { ItemId } from '#schema/items';
import { ItemDataManager } from '#ui/item/item-data-manager';
import { AnnualSummaryDataMgr } from '../../features/annual-summary/annual-summary-data-mgr';
import { isReached, LinkageTaskMgr } from '../../features/linkage-task/linkage-task-mgr';
import { MiboShearingDataManager } from '../../features/mibo-shearing/mibo-shearing-data-manager';
import { PreNewYearDataManager } from '../../features/reunion-dinner/pre-new-year-data-manager';
import { AnniversarySignMgr, EAnniversarySignState } from '../../features/sign-in/anniversary/anniversary-sign-mgr';
import { SpringSignMgr } from '../../features/sign-in/spring/spring-sign-mgr';
import { DialogDrawSkinVote } from '../../features/skin-vote/dialog-draw-skin-vote';
import { SpringFortuneMgr } from '../../features/spring-fortune/spring-fortune-mgr';
import { ThemeDataMgr } from '../../features/theme/theme-data-mgr';
import { ZodiacMgr } from '../../features/zodiac/zodiac-mgr';
import { type Chores, isOpen } from './chore';
import { playsBoard } from './plays';

const items = ItemDataManager.instance;
/** Every other sign-in event has lucky bags. */
const isSpring = (): boolean => GameModelDataManager.instance.isOpen('springSignOpen');

/** Chores of activities that are open in some weeks only. */
export const festivals: Chores = {
  'the days of the anniversary': {
    // This chore and the lucky bags share one activity type. The switch for spring tells them
    // apart, so while the activity is open just one of the two runs.
    when: () => isOpen(EActivityType.BlessingActivity) && !isSpring(),
    async does() {
      const days = await AnniversarySignMgr.instance.reqInfo();
      // The first day that can be claimed is taken. It stays undefined when there is none, or when
      // no list came back.
      const today = days?.find(({ status }) => status === EAnniversarySignState.CanClaim);
      await AnniversarySignMgr.instance.reqSign(today);
    },
  },

  'the lucky bags': {
    when: () => isOpen(EActivityType.BlessingActivity) && isSpring(),
    async does() {
      const { instance: bags } = SpringSignMgr;
      await bags.reqInfo();
      await bags.sign();
    },
  },

  'the birthday': {
    when: () => isOpen(EActivityType.ThemeActivity),
    async does(_, game) {
      const { instance: theme } = ThemeDataMgr;
      await theme.reqThemeActivityInfo();
      if (!theme.todayWin) await playsBoard(game, GAMETYPE.GAME_ThemeLevel, true);
      // Asked again because the game above may have raised the number of passes, and the rewards
      // below are judged by what the manager holds now.
      await theme.reqThemeActivityInfo();
      // The loop walks a copy, so a claim that changes the manager's list can't make it skip an
      // entry. A reward that needs 3 passes is claimed at 3 or more, but not at 2.
      for (const { id, isGot, passCount } of [...theme.getRewardData()])
        if (!isGot && passCount <= theme.getPassCount()) await theme.reqGetThemeReward(id);
    },
  },

  'the zodiac': {
    when: () => isOpen(EActivityType.ZodiacActivity),
    async does(_, game) {
      const { instance: zodiac } = ZodiacMgr;
      const info = await zodiac.reqInfo();
      // A player who has chosen a zodiac keeps it. Otherwise the recommended one is joined, or 1
      // when the recommendation is missing or 0.
      if (!info?.selectZodiac) await zodiac.reqJoin(info?.recommendZodiac || 1);
      await playsBoard(game, GAMETYPE.GAME_Zodiac, true);
      await zodiac.reqRanking();
    },
  },

  'the shearing': {
    when: () => isOpen(EActivityType.ShearingActivity),
    async does() {
      const { instance: pen } = MiboShearingDataManager;
      await pen.reqGetShearingActivityInfo();
      // `mibo` and `wool` are positions in their lists, and the request names a block by these
      // two. The scissors are counted anew before each request, so once none are left the other
      // blocks are passed over.
      for (const [mibo, { blocks }] of pen.shearingActivityInfo!.miboList.entries())
        for (const [wool, { isSheared }] of blocks.entries())
          if (!isSheared && items.getItemCount(ItemId.Scissors) > 0) await pen.reqShearing(mibo, wool);
      // Nothing waits for this promise here, so the chore may end before the handover has. `does`
      // in life.ts calls `answers()` before it compares game and server.
      void pen.handOver();
    },
  },

  'the linked game': {
    when: () => isOpen(EActivityType.JumpActivity),
    async does() {
      const { instance: links } = LinkageTaskMgr;
      const [games] = await links.loadCfg();
      for (const { gameId } of games.filter((game) => links.gameIsOpen(game.gameId))) {
        await links.jumpToGame(gameId);
        // The missions are asked for after the jump, so that one which the jump has fulfilled can
        // be claimed in the same visit.
        await links.reqJumpInfo(gameId);
        for (const [place, mission] of links.getMissionList(gameId).entries())
          if (isReached(mission) && !mission.isGot) await links.reqClaimJumpReward(gameId, mission.missionId, place);
      }
    },
  },

  'the vote': {
    when: (day) => day % 3 === 0 && isOpen(EActivityType.DrawSkinVoteActivity),
    async does() {
      const { ack } = await ask('GET /mibo/v1/game/vote/get_works_data', null, LS2C_GetVoteInfo_Ack);
      // The panel sends the likes, and counts their gift also when it is closed.
      const panel = new Node().add(DialogDrawSkinVote);
      // Only the node goes. The component object is still referenced, and its `confirmVote` is
      // called for each work below.
      panel.node.destroy();
      // Each work gets one vote, from the front of the list, as long as votes remain: with 5 works
      // and 3 votes the first three get one, and with 0 votes nothing is sent.
      for (const { id } of ack!.worksData.slice(0, ack!.remainTimes)) await panel.confirmVote(id);
    },
  },

  'the reunion dinner': {
    when: () => isOpen(EActivityType.ReunionDinnerActivity),
    async does() {
      const { instance: dinner } = PreNewYearDataManager;
      let { scratchCardCount: draws } = await dinner.getUserInfoData(true);
      // Each answer brings the number of draws that are left, and the loop ends when that is 0. It
      // relies on the server to lower the number.
      while (draws > 0) draws = (await dinner.getRewardDataList()).scratchCardCount;
    },
  },

  'the book of the year': {
    when: () => GameModelDataManager.instance.isOpen('annualSummaryOpen'),
    async does() {
      const { instance: book } = AnnualSummaryDataMgr;
      await book.reqAnnualSummaryInfo();
      // Compared with `false` itself, because a missing summary gives undefined, and then there is
      // nothing to claim.
      if (book.getAnnualInfo()?.hasReceivedShareReward === false) await book.reqShareAwardInfo();
    },
  },

  'the fortune': {
    when: () => isOpen(EActivityType.AllServerCardCollectActivity),
    async does() {
      const { instance: fortune } = SpringFortuneMgr;
      await fortune.reqSpringInitData();
      await fortune.reqSpringFortuneProgress();
      // A rank is reached when `start` and `addCardCount` together make up its target: 100 and 30
      // reach a target of 130, but not one of 131.
      for (const { level, start, addCardCount, target, isClaimed } of [...fortune.getSpringFortune().ranks])
        if (!isClaimed && start + addCardCount >= target)
          void items.showBooked((await fortune.requestSpringFortuneReward(level)) ?? []);
    },
  },
};
