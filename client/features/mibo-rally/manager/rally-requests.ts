/*
 * Turns what the player does into messages for the rally's server. `sendMsg` hands a message over
 * and leaves the matter there, while `ask` names the type of the answer and promises that answer
 * or a failure. Methods that return the promise let their caller read the outcome; those that drop
 * it with `void` leave the outcome to whoever handles the incoming message. The cheer requests
 * read cards of the kind that `reqShareHelp` builds, so both ends must agree on the fields.
 */
import { getEnvConfig } from '#core/environment/data-env';
import { use } from '#core/feature';
import { randomNum } from '#core/random';
import { getUserData } from '#core/save/save';
import { DateManager } from '#core/time/date-manager';
import { Share } from '#host/share';
import {
  AckCode,
  C2RS_ChangeCamp,
  C2RS_Cheer,
  C2RS_ClaimFarmScoreReward,
  C2RS_FarmScoreRewards,
  C2RS_GetCampMushroomRank,
  C2RS_GetFarmMemberContributeList,
  C2RS_GetFarmRoomInfo,
  C2RS_GetMyCheerInfo,
  C2RS_GetRallyConfig,
  C2RS_LogList,
  C2RS_PlayerInfo,
  C2RS_RallyFinishTriggerGuide,
  C2RS_RefreshBeach,
  C2RS_TransportInfo,
  C2RS_UseMushroom,
  C2RS_Visit,
  RS2C_GetCampMushroomRank_Ack as GiversAck,
  RS2C_ChangeCamp,
  RS2C_CheerACK,
  RS2C_ClaimFarmScoreReward_Ack,
  RS2C_FarmScoreRewards_Ack,
  RS2C_GetFarmRoomInfo_Ack,
  RS2C_LogList,
  RS2C_SyncGroundState,
  RS2C_SyncRefreshedTracks,
  RS2C_TransportInfo,
  RS2C_UseMushroom_Ack,
  RS2C_GetFarmMemberContributeList_Ack as ScoresAck,
  type TrackState,
} from '#messages/rally';
import type { Answer } from '#net/ask';
import { claim } from '#ui/reward/claim';
import { Shop } from '../../shop/shop.api';
import { CHEER_CARD, type CheerCard } from '../cheer-card';
import { chineseConfig } from '../rally-texts';
import { RallyKnowledge } from './rally-knowledge';

/** A card's track as a number, or -1 if the card says nonsense. */
const trackOf = ({ whichTrack = '' }: CheerCard): number => (/^\d$/.test(whichTrack) ? Number(whichTrack) : -1);

/** For requests where the handler of the answer tells the player of a refusal. */
const handled = { toasts: { refused: '' } };

/** The manager's requests. Their answers change its state, and most views hear of that by events. */
export abstract class RallyRequests extends RallyKnowledge {
  /** Without a connection the message is dropped. */
  abstract sendMsg(message: object): void;
  /**
   * Gets refused answers as well as granted ones, so an implementation must tell the two apart
   * itself.
   */
  protected abstract s2c_onGetFarmRoomInfo(room: RS2C_GetFarmRoomInfo_Ack, isFromList: boolean): void;

  /** Asks for the room, and then for the player's record. The list of the room needs no record. */
  async reRoomInfo(isFromList = false): Promise<void> {
    const toasts = isFromList ? {} : undefined;
    const { ack, failure } = await this.ask(new C2RS_GetFarmRoomInfo(), RS2C_GetFarmRoomInfo_Ack, { toasts });
    // A failure may carry an answer too, and that one goes to the same handler. Without any answer
    // the handler is not called.
    const room = ack ?? failure.ack;
    if (room) this.s2c_onGetFarmRoomInfo(room, isFromList);
  }

  reqSelfPlayInfo(): void {
    this.sendMsg(new C2RS_PlayerInfo());
  }

  reqRallyConfig(): void {
    this.sendMsg(new C2RS_GetRallyConfig());
  }

  reqAllWorkingTracks(): Promise<Answer<RS2C_TransportInfo>> {
    return this.ask(new C2RS_TransportInfo(), RS2C_TransportInfo, { success: [AckCode.Success], toasts: {} });
  }

  reqRefreshAwards(): void {
    void this.ask(new C2RS_RefreshBeach(), RS2C_SyncRefreshedTracks, handled);
  }

  reqDomainsInfo(ownerFid: string | undefined, roomId: string | undefined): Promise<Answer<RS2C_SyncGroundState>> {
    return this.ask(new C2RS_Visit({ to: ownerFid, roomId }), RS2C_SyncGroundState);
  }

  /** Names all workers who shall pull on a track. An empty list gives the track up. */
  reqBattleItem(atWhichTrack: number, atWhoseGround: string, serialIds: string[]): void {
    void this.ask(new C2RS_ChangeCamp({ atWhichTrack, atWhoseGround, serialIds }), RS2C_ChangeCamp, handled);
  }

  /**
   * Uses mushrooms for the player on the ground that is shown, which may belong to somebody else:
   * `forWhom` is the player, `whoseGround` the owner on the screen. Without a ground or a known
   * player nothing is sent.
   */
  async reqUsePowerProp(cnt: number): Promise<void> {
    const { currentDomains, selfFid: forWhom } = this;
    if (!currentDomains || forWhom === undefined) return;
    const meal = new C2RS_UseMushroom({ cnt, forWhom, whoseGround: currentDomains.owner?.fid });
    await this.ask(meal, RS2C_UseMushroom_Ack, { toasts: {} });
  }

  reqSupportInfo(): void {
    this.sendMsg(new C2RS_GetMyCheerInfo());
  }

  /**
   * The card holds its track as text: "3" is sent as 3, while "12", "x" or no track at all is sent
   * as -1.
   */
  reqCheer(card: CheerCard): void {
    const { forWhom, whoseGround, trackSerialId, roomId } = card;
    const cheer = new C2RS_Cheer({ forWhom, whichTrack: trackOf(card), whoseGround, trackSerialId, roomId });
    void this.ask(cheer, RS2C_CheerACK, handled);
  }

  /**
   * Sends the same kind of message as `reqCheer`, but without ground and room, and does not wait
   * for the answer.
   */
  reqCheerState(card: CheerCard): void {
    const { forWhom, trackSerialId } = card;
    this.sendMsg(new C2RS_Cheer({ forWhom, trackSerialId, whichTrack: trackOf(card) }));
  }

  reqLogList(page = 0): Promise<Answer<RS2C_LogList>> {
    return this.ask(new C2RS_LogList({ page }), RS2C_LogList, { success: [AckCode.Success], toasts: {} });
  }

  reqGetFarmMemberContributeList(): Promise<Answer<ScoresAck>> {
    return this.ask(new C2RS_GetFarmMemberContributeList(), ScoresAck, { toasts: {} });
  }

  reqMushroomContributeList(fid: string, trackIndex: number, groundFid: string): Promise<Answer<GiversAck>> {
    return this.ask(new C2RS_GetCampMushroomRank({ fid, trackIndex, groundFid }), GiversAck, { toasts: {} });
  }

  reqGetFarmScoreRewards(): void {
    void this.ask(new C2RS_FarmScoreRewards(), RS2C_FarmScoreRewards_Ack, { toasts: {} });
  }

  async reqClaimFarmScoreReward(rewardId: number): Promise<Answer<RS2C_ClaimFarmScoreReward_Ack>> {
    // Ties the answer to this reward, so that the answer to another claim under way is not taken
    // for it.
    const isAnswer = (ack: RS2C_ClaimFarmScoreReward_Ack) => ack.rewardId === rewardId;
    const terms = { isAnswer, isClaim: true, toasts: {} };
    const coming = this.ask(new C2RS_ClaimFarmScoreReward({ rewardId }), RS2C_ClaimFarmScoreReward_Ack, terms);
    // Must be read before the wait. The later comparison is by identity: another object means that
    // the record was replaced in the meantime, and then the shop is asked for the mushrooms.
    const { selfPlayInfo } = this.state;
    const answer = await claim(coming, ({ item }) => item);
    // Players who have left and come back since may have counted these mushrooms already.
    if (answer.ack && selfPlayInfo !== this.state.selfPlayInfo) void use(Shop)?.reqGetMushroomInfo();
    return answer;
  }

  reqFinishTriggerGuide(bits: number): void {
    // Bits are added and none is taken away: 1 and then 4 give 5, and the server gets the whole 5.
    // As the mask changes first, `isTriggerGuideFinish` holds at once, even if the message is
    // dropped.
    this.state.triggerGuideMask |= bits;
    this.sendMsg(new C2RS_RallyFinishTriggerGuide({ guide: this.state.triggerGuideMask }));
  }

  /** Shares a card that asks friends to cheer for the player on that track. */
  reqShareHelp(track: TrackState): void {
    // The card travels as a query, so its numbers become text. A field that is undefined, such as
    // the owner of a track without `groundOwner`, goes out as a name with nothing behind the
    // equals sign.
    const card: CheerCard = {
      type: CHEER_CARD,
      ts: `${DateManager.instance.serverSeconds}`,
      forWhom: this.selfFid,
      photo: getUserData().avatar,
      whoseGround: track.groundOwner?.fid,
      whichTrack: `${track.idx}`,
      trackSerialId: track.serialId,
      roomId: this.roomId,
    };
    Share.initiativeShare({
      title: chineseConfig.shareTip(),
      imageUrl: `${getEnvConfig().cfgHost}images/share-picture/mibo-rally-${randomNum(1, 4)}.jpg`,
      query: Object.entries(card)
        .map(([name, value = '']) => `${name}=${value}`)
        .join('&'),
    });
  }
}
