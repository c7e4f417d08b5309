/*
 * Links taps on spots with the server's check-ins and the stored data. The constructor subscribes
 * to the tap event and the server's messages, then asks for the list of check-ins. `end` takes the
 * subscriptions back and has to run while the old connection is still at hand.
 */
import { tell } from '#core/events/tell';
import { ResConfig } from '#core/res-config';
import { Audio } from '#core/sound/audio';
import {
  CheckInAckInfo,
  CheckInListAckInfo,
  CheckInListReqInfo,
  CheckInReqInfo,
  type WorldNodeData,
} from '#messages/world';
import type { Net } from '#net/socket/net';
import { WorldDynamicRedType, WorldEventType } from '#schema/world';
import { openDialog } from '#ui/dialog';
import { EventReqRed, EventWorldReqCheckin } from '../data/events';
import { MiboWorldDataManager } from '../data/mibo-world-data-manager';

const data = MiboWorldDataManager.instance;

const kinds: Partial<Record<WorldEventType, { sound: string; page: WorldDynamicRedType }>> = {
  [WorldEventType.region]: { sound: 'audio/sound/world/region.mp3', page: WorldDynamicRedType.scenic },
  [WorldEventType.food]: { sound: 'audio/sound/world/food.mp3', page: WorldDynamicRedType.food },
};

/**
 * An event that the table doesn't know counts as `none`, which has no entry above, so the callers
 * get undefined and skip their sound or red mark.
 */
const kindOf = (eventId: number) => kinds[data.getEventCfg(eventId)?.eventType ?? WorldEventType.none];

/** Checks the player in at the spots that they tap, for as long as a connection is held. */
export class CheckIns {
  constructor(private readonly net: Net) {
    net.onMsg(this, (list) => data.setCheckinData(list), CheckInListAckInfo);
    net.onMsg(this, this.onCheckIn, CheckInAckInfo);
    EventWorldReqCheckin.on(this.checkIn, this);
    void net.sendMsg(new CheckInListReqInfo());
  }

  end(): void {
    EventWorldReqCheckin.off(this.checkIn, this);
    this.net.offMsgByCaller(this);
  }

  private checkIn({ discovery: id, nodeCoord }: WorldNodeData): void {
    // Only a spot without a check-in is sent, but the sound and the dialog follow every tap and
    // don't wait for the answer.
    if (!data.getCheckState(id)) void this.net.sendMsg(new CheckInReqInfo({ posX: nodeCoord?.x, posY: nodeCoord?.y }));
    const kind = kindOf(id);
    if (kind) Audio.playAudioMusic(kind.sound);
    openDialog(ResConfig.worldDynamicDetailsPop, { id, default: true });
  }

  private onCheckIn({ code, eventId }: CheckInAckInfo): void {
    // After a refusal the stored data stays as it was, so a later tap can ask again.
    if (code !== 0) return;
    data.addCheckIn(eventId);
    tell('打卡成功');
    const kind = kindOf(eventId);
    if (kind) EventReqRed.emit(kind.page);
  }
}
