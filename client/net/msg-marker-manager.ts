import { dataOf, get, isDone, post } from './server';

export enum MsgMarkerKey {
  /** The award for the last season of the race. */
  segment_award = 'segment_award',
  /** How the zodiac's last day was paid. */
  zodiac_award = 'zodiac_award',
}

interface Marker {
  marker_key: string;
  marker_state: number;
}

/** Remembers what news waits to be shown to the player once. */
export class MsgMarkerManager {
  static readonly instance = new MsgMarkerManager();
  private readonly states = new Map<string, number>();

  /** Asks the server. False when it has no answer. */
  async getMsgMarker(): Promise<boolean> {
    const markers = await dataOf(get<Marker[]>({ url: '/mibo/v1/game/get_msg_markers' }));
    for (const { marker_key, marker_state } of markers ?? []) this.states.set(marker_key, marker_state);
    return markers !== undefined;
  }

  /** 0 when nothing waits. */
  getMsgMarkerInfo(key: MsgMarkerKey): number {
    return this.states.get(key) ?? 0;
  }

  /** Called when the news was shown. False when the server has no answer: then it still waits. */
  async removeMsgMarker(key: MsgMarkerKey): Promise<boolean> {
    const isRemoved = await isDone(post({ url: '/mibo/v1/game/remove_msg_marker', data: { marker_key: key } }));
    if (isRemoved) this.states.delete(key);
    return isRemoved;
  }
}
