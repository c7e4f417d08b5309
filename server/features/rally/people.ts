import type { Player } from '#rules/rally/ground';
import type { Ground } from '../../services/ground';
import type { Guild } from '../../services/guilds/guild';

/** The rally knows everybody by fid, the rest of the server by uid. */
export class People {
  /** A fid never changes its owner, and to find one takes long. */
  private readonly uids = new Map<string, string>();

  constructor(private readonly ground: Pick<Ground, 'town' | 'guilds' | 'players'>) {}

  /** Anybody as the rally shows them. */
  of(uid: string, planetId = this.ground.guilds.of(uid)?.id ?? ''): Player {
    const { fid = '', nickName: nickname = '', avatar = '' } = this.ground.town.profile(uid) ?? {};
    if (fid) this.uids.set(fid, uid);
    return { fid, nickname, avatar, planetId };
  }

  /** Empty for a fid that nobody has. */
  uidOf(fid: string): string {
    const uid = this.uids.get(fid) ?? this.ground.town.find('fid', fid)?.uid;
    if (uid) this.uids.set(fid, uid);
    return uid ?? '';
  }

  isReal(uid: string): boolean {
    return this.ground.players.has(uid);
  }

  residentsOf({ members }: Guild): string[] {
    return members.map(({ uid }) => uid).filter((uid) => !this.isReal(uid));
  }

  hasReal({ members }: Guild): boolean {
    return members.some(({ uid }) => this.isReal(uid));
  }
}
