/*
 * Writes the server's news about grounds, tracks and workers into the manager's shared state and
 * tells the views by events. An event that announces a change goes out after the state is written,
 * so its listeners can read the new values. News of tracks applies to the ground that is shown,
 * and what belongs to another ground is dropped. The guide calls some of these handlers with
 * messages of its own making, so they must work without a connection.
 */
import { tell } from '#core/events/tell';
import { Log } from '#core/log';
import { DateManager } from '#core/time/date-manager';
import {
  AckCode,
  type RS2C_AnimalSync,
  RS2C_ChangeCamp,
  type RS2C_NotifySettleAward,
  RS2C_SyncGroundState,
  type RS2C_SyncMultiTrackState,
  type RS2C_SyncRefreshedTracks,
  type RS2C_SyncTrackState,
  type RS2C_TransportInfo,
  RS2C_UseMushroom_Ack,
  TrackState,
} from '#messages/rally';
import { FIRST_BOWL, hasCamps } from '#rules/rally/track';
import { ItemId } from '#schema/items';
import { ItemDataManager } from '#ui/item/item-data-manager';
import { reportRally } from '../rally-res';
import { assignAnimal, assignTrack, cloneDomains } from '../utils/records';
import { RallyRequests } from './rally-requests';

/**
 * Refusals with a text of their own. Other codes fall back to a general text with the number.
 */
const campRefusals: Partial<Record<number, string>> = {
  [RS2C_ChangeCamp.AckCode.AttackLimit]: '在别人家最多可同时拉取两个物品！',
  [RS2C_ChangeCamp.AckCode.TooManyAttacker]: '他的家里人太多了，换一家串门吧～',
};

/** Takes the server's messages about grounds, tracks and workers. */
export abstract class GroundAnswers extends RallyRequests {
  abstract exit(): void;

  protected s2c_onDomainInfoUpdate({ code, groundState }: RS2C_SyncGroundState): void {
    // A success without a ground is treated like a failure, as there would be nothing to show.
    if (code !== RS2C_SyncGroundState.AckCode.Success || !groundState) {
      tell(`访问失败!${code}`);
      this.event.invitationLost.emit();
      if (!this.isHome) this.retreat();
      return;
    }
    const ground = cloneDomains(groundState);
    const own = this.state.selfPlayInfo;
    // On the player's own ground both fields hold the same object, so later track updates reach
    // `own.groundState` as well.
    if (own?.groundState && ground.owner?.fid === this.selfFid) own.groundState = ground;
    this.state.currentDomains = ground;
    this.event.currentDomainsUpdate.emit();
  }

  /** Leads the player to their own ground, or out of the rally if they have none. */
  protected retreat(): void {
    if (this.ownerInfo) {
      this.home();
      // The server tells only of the ground that was visited last.
      void this.reqDomainsInfo(this.selfFid, this.roomId);
    } else if (this.state.selfPlayInfo) this.exit();
  }

  protected s2c_onSelfAnimalUpdate({ animals }: RS2C_AnimalSync): void {
    const own = this.state.selfPlayInfo?.animals;
    if (!own) return;
    for (const animal of animals) {
      // Known workers are updated in place and new ones are appended. Workers that the message
      // leaves out stay as they are, so a partial list is fine.
      const known = own.find(({ serialId }) => serialId === animal.serialId);
      if (known) assignAnimal(known, animal);
      else own.push(animal);
    }
    this.event.workerStateUpdate.emit();
  }

  protected s2c_onTracksRefresh(message: RS2C_SyncRefreshedTracks): void {
    if (message.code !== AckCode.Success) {
      Log.Error('赛道更新失败', message);
      return;
    }
    const ground = this.shownGround();
    if (!ground || !this.isShown(message.groundFid)) return;
    ground.refreshAwardsTs = message.RefreshTs;
    const indexes: number[] = [];
    let bowl = 0;
    for (const fresh of message.tracks) {
      const track = ground.tracks.find(({ idx }) => idx === fresh.idx);
      // A track with camps is being pulled, so it keeps its item and is left out of `indexes`.
      if (!track || hasCamps(track)) continue;
      const optionTs = DateManager.instance.serverSeconds;
      assignTrack(track, new TrackState({ ...fresh, awardId: fresh.awardID, optionTs, groundOwner: ground.owner }));
      indexes.push(fresh.idx);
      // Counts bowls from 1: the id `FIRST_BOWL` gives 1 and the next id gives 2. With several
      // bowls in one message, the last one is reported.
      if (fresh.awardID >= FIRST_BOWL) bowl = 1 + fresh.awardID - FIRST_BOWL;
    }
    this.event.refreshAwards.emit(message.groundFid, indexes);
    if (bowl) reportRally({ item: bowl });
  }

  protected s2c_onTracksUpdate({ tracks }: Pick<RS2C_SyncMultiTrackState, 'tracks'>): void {
    const ground = this.shownGround();
    if (!ground) return;
    // A ground without an owner gives '', while a track without an owner gives undefined below.
    // The two never match, so such a track is skipped.
    const fid = ground.owner?.fid ?? '';
    const indexes: number[] = [];
    for (const source of tracks) {
      const track = ground.tracks.find(({ idx }) => idx === source.idx);
      if (!track || source.groundOwner?.fid !== fid) continue;
      assignTrack(track, source);
      indexes.push(source.idx);
    }
    this.event.tracksUpdate.emit(fid, indexes);
  }

  protected s2c_onTrackUpdate({ trackState }: RS2C_SyncTrackState): void {
    // Without a track the list is empty, and `tracksUpdate` still goes out with no indexes.
    this.s2c_onTracksUpdate({ tracks: trackState ? [trackState] : [] });
  }

  protected s2c_onChangeCampAck({ code, animals }: RS2C_ChangeCamp): void {
    const own = this.state.selfPlayInfo;
    // Keeps the player's list in its order and length: a worker in the answer replaces the old
    // object, the others stay, and unknown ones are ignored. Unlike `s2c_onSelfAnimalUpdate` it
    // makes a new array and emits no event.
    if (code !== RS2C_ChangeCamp.AckCode.Success) tell(campRefusals[code] ?? `换阵失败${code}`);
    else if (own) own.animals = own.animals.map((old) => animals.find((each) => each.serialId === old.serialId) ?? old);
  }

  protected s2c_onUseMushroomAck({ code, cnt }: RS2C_UseMushroom_Ack): void {
    const { Success, Fail } = RS2C_UseMushroom_Ack.AckCode;
    if (code !== Success) {
      // The plain `Fail` code says nothing more, so its number is left out of the text.
      tell(`使用蘑菇失败${code === Fail ? '' : code}`);
      return;
    }
    tell('使用蘑菇成功');
    // `cnt` is the number left and not the number used. It is stored before the event, so that
    // listeners read the new amount.
    this.countMushrooms(cnt);
    this.event.usePotionUpdate.emit();
    reportRally({ mushroom: 2 });
  }

  /** Sets the inventory's count, too, because the shop adds to that. */
  protected countMushrooms(count: number): void {
    this.powerPropAmount = count;
    ItemDataManager.instance.updateItem(ItemId.Mushroom, count);
  }

  protected s2c_onAwardSettled(message: RS2C_NotifySettleAward): void {
    const own = this.state.selfPlayInfo;
    if (message.code !== AckCode.Success || !own) return;
    // Added before the report and the event, since both are to see the new total.
    own.score += message.awardCnt;
    reportRally({ gold: own.score });
    this.event.awardSettled.emit(message);
  }

  protected s2c_onWorkingTracksInfoArrive({ code, trackStates }: RS2C_TransportInfo): void {
    if (code === AckCode.Success) this.event.workingTracksInfoArrive.emit(trackStates);
  }

  /**
   * Logs the lack of a ground but doesn't throw, so callers have to check for undefined.
   */
  private shownGround() {
    if (!this.currentDomains) Log.Error('当前无领地');
    return this.currentDomains;
  }
}
