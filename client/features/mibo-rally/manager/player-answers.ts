/*
 * Turns the server's answers about the player into manager state, events for the views, toasts and
 * red dots. Handlers that keep something store it before they emit, because the views read the
 * state when they hear the event. Refusals fall into two kinds: without a room, a record or the
 * configuration the rally can't go on, so giveUp leaves it, while a refused list, cheer or claim
 * only gets a toast or is passed over. A room answer normally leads to the request for the
 * player's record, and that record decides between the guide and the normal rally.
 */
import { tell } from '#core/events/tell';
import { Log } from '#core/log';
import { getUserData } from '#core/save/save';
import {
  AckCode,
  RS2C_CheerACK,
  RS2C_ClaimFarmScoreReward_Ack,
  RS2C_FarmScoreRewards_Ack,
  RS2C_GetCampMushroomRank_Ack,
  RS2C_GetFarmMemberContributeList_Ack,
  RS2C_GetFarmRoomInfo_Ack,
  RS2C_GetMyCheerInfoAck,
  RS2C_GetRallyConfigAck,
  RS2C_GuideFinishAck,
  type RS2C_LogList,
  RS2C_PlayerInfo,
  type RS2C_RedPointSync,
} from '#messages/rally';
import { ItemId } from '#schema/items';
import { InPlay } from '#ui/in-play';
import { ItemDataManager } from '#ui/item/item-data-manager';
import { RedDotManager } from '#ui/red-dot/red-dot-manager';
import { reportRally } from '../rally-res';
import { cheerRefusal, showCheerResult } from '../utils/cheer-results';
import { cloneAnimal, cloneDomains } from '../utils/records';
import { GroundAnswers } from './ground-answers';

/** Takes the server's messages about the player: room, record, cheers, lists and rewards. */
export abstract class PlayerAnswers extends GroundAnswers {
  /**
   * Called instead of keepPlayer for players who still have the guide ahead, so implementations
   * get the record before anything of it is stored here.
   */
  protected abstract enterGuide(player: RS2C_PlayerInfo): void;

  /** Tells why the rally can't go on, and leaves it. */
  protected giveUp(why: string): void {
    tell(why);
    this.exit();
  }

  /**
   * NoPlanet is a valid answer here and means a player without a guild. Other refusals end the
   * visit, unless the room list asked: then the rally behind it simply goes on with the old room.
   */
  protected override s2c_onGetFarmRoomInfo(room: RS2C_GetFarmRoomInfo_Ack, isFromList: boolean): void {
    const { code, teams, roomId } = room;
    const { Success, NoPlanet } = RS2C_GetFarmRoomInfo_Ack.AckCode;
    if (code !== Success && code !== NoPlanet) {
      if (!isFromList) this.giveUp('获取房间信息失败');
      return;
    }
    const hasGuild = code === Success;
    // The player was removed from the guild while the connection was down.
    if (!hasGuild && this.ownerInfo) {
      this.giveUp('你已被踢出');
      return;
    }
    // The list only refreshes the room, so the player's record isn't asked for again.
    if (hasGuild && !isFromList) this.reqSelfPlayInfo();
    this.planetVisitInfo = hasGuild ? teams : [];
    this.roomId = hasGuild ? roomId : '';
    this.event.getRoomInfo.emit();
    if (hasGuild) return;
    // Without a guild no record is requested, so a local one with an empty planetId takes its
    // place. Views that wait for playerInfoArrive get their event either way.
    const { userID: fid, nickName: nickname, avatar } = getUserData();
    this.state.selfPlayInfo = new RS2C_PlayerInfo({ playerInfo: { fid, nickname, avatar, planetId: '' } });
    this.event.playerInfoArrive.emit();
  }

  /**
   * An invited player skips the guide even if the server's status still asks for it, and gets the
   * normal record.
   */
  protected s2c_onPlayerInfoArrive(player: RS2C_PlayerInfo): void {
    if (player.code !== RS2C_PlayerInfo.AckCode.Success) this.giveUp('获取用户数据失败');
    else if (player.status === RS2C_PlayerInfo.PlayerStatus.Guide && !this.state.isInvitedIn) this.enterGuide(player);
    else {
      if (!this.isGuideMode) this.event.initGuide.emit(false);
      this.keepPlayer(player);
      this.setRedState(player);
      this.event.playerInfoArrive.emit();
    }
  }

  /**
   * The spread copies only the top level, so ground and animals are cloned as well. Otherwise
   * later changes to the kept state would also change the message. A record without a ground keeps
   * that empty value.
   */
  protected keepPlayer(player: RS2C_PlayerInfo): void {
    const groundState = player.groundState && cloneDomains(player.groundState);
    this.state.selfPlayInfo = new RS2C_PlayerInfo({ ...player, groundState, animals: player.animals.map(cloneAnimal) });
    this.countMushrooms(player.mushroom);
  }

  /**
   * The rally can't run without its configuration, so a refusal ends the visit, unlike a refused
   * list.
   */
  protected s2c_onRallyConfigArrive({ code, configs }: RS2C_GetRallyConfigAck): void {
    if (code !== RS2C_GetRallyConfigAck.AckCode.Success) {
      Log.Error('获取配置信息失败');
      this.giveUp('获取活动配置信息失败');
      return;
    }
    this.state.rallyConfig = configs;
    this.event.rallyConfigArrvie.emit();
  }

  /** Does nothing, because ingots count at the finish and needn't be collected. */
  protected s2c_onAwardsReceived(): void {}

  protected s2c_onLogListArrive({ code, logs }: RS2C_LogList): void {
    if (code !== AckCode.Success) return;
    this.event.logListArrive.emit(logs);
    // Receiving the log counts as reading it. A refused list returns earlier and leaves the dot as
    // it was.
    RedDotManager.instance.setRedDotCount('game,miboRally,msg,log', 0);
  }

  /**
   * The allowance isn't kept, only handed to the views. A refusal makes the invitation worthless,
   * so the views hear of that before the player is led away.
   */
  protected s2c_onCheerStateArrive(allowance: RS2C_GetMyCheerInfoAck): void {
    if (allowance.code === RS2C_GetMyCheerInfoAck.AckCode.Success) {
      this.event.supportTimes.emit(allowance);
      return;
    }
    tell('获取助威次数失败');
    this.event.invitationLost.emit();
    this.retreat();
  }

  /**
   * For a cheer to the guild's members both toasts get the prefix: a success then reads 星球成员助威成功!.
   * The views hear the result in either case.
   */
  protected s2c_onCheerUpdate({ code, isPlanetCheer }: RS2C_CheerACK): void {
    const prefix = isPlanetCheer ? '星球成员' : '';
    if (code === RS2C_CheerACK.AckCode.Success) {
      this.event.onSupportResult.emit(true);
      tell(`${prefix}助威成功!`);
      reportRally({ assist: 1 });
    } else {
      tell(`${prefix}助威失败,${cheerRefusal(code)}`);
      showCheerResult(code);
      this.event.onSupportResult.emit(false);
    }
  }

  /**
   * The player's record passes through setRedState too, so dots at arrival and dots pushed later
   * are handled alike.
   */
  protected s2c_onRedStateUpdate(dots: RS2C_RedPointSync): void {
    this.setRedState(dots);
  }

  /**
   * The guide counts as finished only once the server confirms it; a refusal leaves the rally
   * without emitting guideFinish.
   */
  protected s2c_onFinishGuide({ code }: RS2C_GuideFinishAck): void {
    if (code !== RS2C_GuideFinishAck.AckCode.Success) {
      this.giveUp('获取用户数据失败');
      return;
    }
    Log.Info('引导完成！');
    this.event.guideFinish.emit();
    reportRally({ guide: 1 });
  }

  protected s2c_on_getFarmMemberContributeListAck(ack: RS2C_GetFarmMemberContributeList_Ack): void {
    if (ack.code !== RS2C_GetFarmMemberContributeList_Ack.AckCode.Success) tell(`获取成员贡献列表失败${ack.code}`);
    // The whole answer goes out, so a view has to look at its code to tell a refused list from an
    // empty one.
    this.event.farmMemberContributeListUpdate.emit(ack);
  }

  protected s2c_on_getCampMushroomRankAck(ack: RS2C_GetCampMushroomRank_Ack): void {
    if (ack.code !== RS2C_GetCampMushroomRank_Ack.AckCode.Success) tell(`获取蘑菇贡献列表失败${ack.code}`);
    this.event.mushroomContributeListUpdate.emit(ack);
  }

  /**
   * A refusal leaves the previous rewards in place, and the event still tells waiting views that
   * the answer has come.
   */
  protected s2c_on_farmScoreRewardsAck({ code, gotScoreReward, rewards }: RS2C_FarmScoreRewards_Ack): void {
    if (code === RS2C_FarmScoreRewards_Ack.AckCode.Success) {
      this.gotScoreReward = gotScoreReward;
      this._rewardList = rewards;
    } else tell(`获取奖励列表失败${code}`);
    this.event.farmScoreRewardUpdate.emit();
  }

  protected s2c_on_claimFarmScoreReward_Ack(ack: RS2C_ClaimFarmScoreReward_Ack): void {
    if (ack.code !== RS2C_ClaimFarmScoreReward_Ack.AckCode.Success) {
      tell(`领取奖励失败${ack.code}`);
      this.event.onClaimAward.emit(ack.rewardId, ack, false);
      return;
    }
    // Replaced by the server's value and not added to, so the same answer heard twice changes
    // nothing here.
    this.gotScoreReward = ack.gotScoreReward;
    this.event.onClaimAward.emit(ack.rewardId, ack, true);
    // The player may have left the rally and begun a game. Then the rewards wait for its end.
    ItemDataManager.instance.showAfter(InPlay.end, ack.item);
    void ItemDataManager.instance.showBooked(ack.item);
    // The answer names only what was gained, so it is added. With 40 mushrooms held, stacks of 2
    // and 3 give 42 and then 45, with an event after each.
    for (const { ItemCount } of ack.item.filter((item) => item.ItemId === ItemId.Mushroom)) {
      this.powerPropAmount += ItemCount;
      this.event.mushroomCountUpdate.emit();
    }
  }
}
