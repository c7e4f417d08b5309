import { get, post } from './server';

export enum MsgMarkerKey {
  /** The award for the last season of the race. */
  segment_award = 'segment_award',
}

interface Marker {
  marker_key: string;
  marker_state: number;
}

/** Remembers what waits to be shown to the player once. */
export class MsgMarkerManager {
  static readonly instance = new MsgMarkerManager();
  private readonly states = new Map<string, number>();

  /** Asks the server. Rejects when it can't be reached. */
  async getMsgMarker(): Promise<void> {
    const reply = await get<Marker[]>({ url: '/mibo/v1/game/get_msg_markers' });
    if (reply?.err_code !== 0) return;
    for (const { marker_key, marker_state } of reply.data ?? []) this.states.set(marker_key, marker_state);
  }

  /** 0 when nothing waits. */
  getMsgMarkerInfo(key: MsgMarkerKey): number {
    return this.states.get(key) ?? 0;
  }

  /** It was shown. Rejects when the server can't be reached. */
  async removeMsgMarker(key: MsgMarkerKey): Promise<void> {
    const reply = await post({ url: '/mibo/v1/game/remove_msg_marker', data: { marker_key: key } });
    if (reply?.err_code === 0) this.states.delete(key);
  }
}
