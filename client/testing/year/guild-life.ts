/*
 * Lists the chores of a guild's member, most of which happen in the guild's lobby or in a game.
 * `inLobby` connects to the lobby, runs a chore's steps and resets the guild's data afterwards.
 * The first chore joins a guild if the player has none, and later ones count on that membership,
 * so it has to stay in front. Many requests here are sent without a promise to wait for. That is
 * why `answers()` stands between sending them and reading the state that they fill.
 */
import { answers, pass } from '#engine/testing';
import { EActivityType } from '#messages/activity';
import { EJob } from '#messages/planet';
import { PlanetDressUpPos } from '#messages/planet-furniture';
import { EPlanetGameType, PlanetGameType } from '#messages/planet-game';
import { C2RS_GuideFinish } from '#messages/rally';
import type { FennixGameInfo } from '#rules/fennix/fennix-data';
import { playMoves } from '#rules/fennix/testing';
import { ItemId } from '#schema/items';
import { ItemDataManager } from '#ui/item/item-data-manager';
import { furnishGuild } from '../../../server/features/planet-furniture/prepared';
import { DragonBoatDataMgr } from '../../features/dragon-boat/dragon-boat-data-mgr';
import { FennixStartEvent } from '../../features/fennix/fennix.api';
import { reqStartGame, submit } from '../../features/fennix/game-calls';
import { MahjongDataMgr } from '../../features/mahjong/room/mahjong-data-mgr';
import { MiboRallyNewManager } from '../../features/mibo-rally/manager/mibo-rally-new-manager';
import { PlanetDataMgr } from '../../features/planet/manager/planet-data-mgr';
import { PlanetTaskMgr } from '../../features/planet-task/planet-task-mgr';
import { PlanetSlotMgr } from '../../features/planet-wheel/planet-slot-mgr';
import { StackCardDataMgr } from '../../features/stack-card/stack-card-data-mgr';
import { StarFleetDataManager } from '../../features/star-fleet/data-manager';
import { type Chores, claimsInView, isOpen } from './chore';
import { waits } from './time';

const items = ItemDataManager.instance;
const guild = PlanetDataMgr.instance;

/** Does something in the guild's lobby, and leaves it. */
async function inLobby(act: () => Promise<void>): Promise<void> {
  await guild.initNetFromPlanet();
  await waits(1);
  await act();
  // Requests that `act` has only sent, such as the claims of the guild's tasks, get their answers
  // before the data is reset.
  await answers();
  guild.resetData();
}

/** What only members of a guild do. */
export const guildLife: Chores = {
  'the guild': {
    async does() {
      await guild.reqPlanetStatus();
      // `inPlanet` is read after the status request, so a player who is a member already doesn't
      // join a second time.
      if (!guild.inPlanet) await guild.quickJoinPlanet();
      await inLobby(async () => {
        if (guild.hasSignInChest) await guild.reqSignIn();
        guild.reqDonate(100);
        // The donation isn't awaited itself. This lets its answer in before the coins are asked
        // for, so that their number is the one after the donation.
        await answers();
        await guild.reqGetPlanetCoinNum();
      });
    },
  },

  'the block-moving game': {
    // Three games take turns by the day's remainder: the stacked cards on day 1, this one on day
    // 2, the make-ten game on day 3, and so on.
    when: (day) => day % 3 === 2,
    does: () =>
      inLobby(async () => {
        // No moves are made here. The reward is claimed right after the start.
        await guild.reqStartPlanetGame(PlanetGameType.Zandor);
        const { ack } = await guild.reqClaimPlanetGameReward(PlanetGameType.Zandor);
        // Cards count when their bag is shown.
        void ItemDataManager.instance.showBooked(ack!.items);
      }),
  },

  'the furniture': {
    // Falls on days 6, 20, 34 and so on. The player in life.ts is away from day 18 to day 24, so
    // day 20 is left out and a run of 30 days does this once.
    when: (day) => day % 14 === 6,
    does: (_, { server, uid }) =>
      inLobby(async () => {
        // The job and the vouchers are set up on the server directly, without requests from the
        // client. This comes before the shop and the home are asked for, so the client loads the
        // state that results.
        server.guilds.setJob(uid, EJob.Admin);
        furnishGuild(server, uid, { vouchers: 25 });
        // The promise is taken before the requests go out, so that the event can't fire before
        // somebody listens.
        const home = guild.dressupEventMgr.dressupInfo.once();
        guild.reqPlanetShopInfo();
        guild.reqDressUpInfo();
        const { posInfo } = await home;
        const piece = guild.getShopInfo()!.items.find(({ furnitureId: id }) => !guild.haveFurniture(id))?.furnitureId;
        // Once the guild has every piece in the shop, there is nothing left to try.
        if (!piece) return;
        guild.reqBuyFurniture(piece);
        // The purchase has to be answered before the piece can be placed.
        await answers();
        const { type } = guild.getFurnitureCfg(piece)!;
        // A piece fits only a position of its own type. The home must have one for the type on
        // sale, or this line throws.
        const { id: place } = posInfo.find((position) => position.type === type)!;
        guild.reqFurnitureChange([new PlanetDressUpPos({ id: place, type, furniture: { id: piece, type } })]);
        await answers();
        // The server's own record decides, not what the client believes. The error ends up among
        // the faults that life.ts notes.
        const { placed } = server.homes.of(server.guilds.of(uid)!.id);
        if (placed[place] !== piece) throw new Error(`The piece ${piece} isn't in the lobby`);
      }),
  },

  mahjong: {
    when: (day) => day % 12 === 5 && isOpen(EActivityType.MahjongActivity),
    async does() {
      const { instance: room } = MahjongDataMgr;
      await room.initNet();
      await answers();
      room.reqMahjongQuickStart();
      // Up to 900 seconds pass in steps of 5, which makes 180 rounds at most. In each round of a
      // running game the player is put under trusteeship if that is off, so the game goes on
      // without moves from here.
      for (let seconds = 0; !room.lastResult && seconds < 900; seconds += 5) {
        if (room.checkPlaying() && !room.trusteeship) room.reqTrusteeship();
        await pass(5, 1);
      }
      if (!room.lastResult) throw new Error('The game never ends');
      room.exitMahjong();
      guild.resetData();
    },
  },

  "the guild's tasks": {
    does: () =>
      inLobby(async () => {
        const { instance: tasks } = PlanetTaskMgr;
        tasks.judgeHasRedTag();
        await answers();
        // Read only now, since it must have been filled by the call and the answers above. A chest
        // is claimed when the stars of today reach its threshold and its id isn't among the opened
        // ones.
        const { chestRewardConfig, curTodayPlanetStarAmount, alreadyOpenChestIdArray } = tasks.taskDailyInfo!;
        for (const { boxId, starUnlock } of chestRewardConfig)
          if (starUnlock <= curTodayPlanetStarAmount && !alreadyOpenChestIdArray.includes(boxId))
            tasks.reqClaimMemberMissionReward(boxId);
      }),
  },

  'the star fleet': {
    when: () => isOpen(EActivityType.SpaceshipActivity),
    async does() {
      const [{ instance: fleet }, { instance: wheel }] = [StarFleetDataManager, PlanetSlotMgr];
      await fleet.reqGetSpaceshipTaskInfo();
      // Slots without a task have no positive id: for the ids 0, 0, 7 the slot is 2. With no task
      // at all it is -1, which the next line rules out.
      const slot = fleet.refreshTasks.findIndex(({ TaskId }) => TaskId > 0);
      if (!fleet.myTask && slot >= 0) await fleet.reqAcceptSpaceshipTask(slot, fleet.refreshTasks[slot]!.TaskId);
      // The coins are synced first, because the next line turns the knob only if the count of
      // items shows some.
      await fleet.reqSyncGachaCoin();
      if (items.getItemCount(ItemId.GachaCoin) > 0) await claimsInView(() => fleet.reqGachaTurnKnob(0));
      await wheel.reqSlotTask(true);
      await claimsInView(() => wheel.reqSlot(1));
      await guild.reqGetPlanetCoinNum();
    },
  },

  'the dragon boats': {
    when: () => isOpen(EActivityType.DragonBoatActivity),
    async does() {
      const { instance: boats } = DragonBoatDataMgr;
      await boats.reqDragonRacePlayerInfo();
      await boats.reqDragonRoomInfo();
      const { totalZongZiCount, redeemedList } = boats.getRaceInfo();
      // With a total of 60, awards at 10, 50 and 100, and the first one redeemed, only the award
      // at 50 is claimed.
      for (const { condition, rankLevel } of boats.getAwardCfgList())
        if (condition <= totalZongZiCount && !redeemedList.includes(rankLevel)) await boats.reqClaimReward(rankLevel);
    },
  },

  'the rally': {
    when: () => isOpen(EActivityType.RallyActivity),
    async does() {
      const { instance: rally } = MiboRallyNewManager;
      await rally.initNet();
      await answers();
      rally.sendMsg(new C2RS_GuideFinish());
      rally.reqRallyConfig();
      rally.reRoomInfo();
      // The player's id and the room's come with these answers, and the next requests need both.
      await answers();
      rally.reqDomainsInfo(rally.selfFid, rally.roomId);
      rally.reqGetFarmScoreRewards();
      await answers();
      const { selfRallyPlayInfo: own, currentDomains: ground } = rally;
      // An animal is free while it is on nobody's ground. Without play info the list is empty, and
      // no battle begins.
      const free = own?.animals.filter(({ atWhoseGround }) => !atWhoseGround) ?? [];
      // Each track with an award takes one animal out of `free`, so none is sent twice. With 2
      // animals and 3 such tracks the third gets none.
      for (const { idx, awardId } of ground?.tracks ?? [])
        if (awardId && free.length > 0) rally.reqBattleItem(idx, rally.selfFid!, [free.pop()!.serialId]);
      for (const { id, score } of rally.rewardList)
        if (score <= (own?.score ?? 0) && !rally.isGotScoreReward(id)) rally.reqClaimFarmScoreReward(id);
      await answers();
      rally.clear();
    },
  },

  'the make-ten game': {
    when: (day) => day % 3 === 0,
    async does(_, { sleeps }) {
      let board: FennixGameInfo | undefined;
      // Listens before the start is requested, because the event brings the board while the game
      // starts. If it never comes, the chore ends without a result.
      FennixStartEvent.once((_, info) => {
        board = info;
      });
      await reqStartGame();
      if (!board) return;
      // The time is in hours, so this is one minute. The stacked cards below take three.
      await sleeps(1 / 60);
      await submit({ info: board, ...playMoves(board.seeds, 5) });
    },
  },

  'the stacked cards': {
    when: (day) => day % 3 === 1,
    async does(_, { sleeps }) {
      const { instance: stacks } = StackCardDataMgr;
      let hasStarted = false;
      await stacks.reqStartGame(EPlanetGameType.StackCard, () => (hasStarted = true));
      // The callback runs only if the game has begun. Without it there is no game to end.
      if (!hasStarted) return;
      await sleeps(1 / 20);
      await stacks.reqEndGame(EPlanetGameType.StackCard, (won) => void items.showBooked(won));
    },
  },
};
