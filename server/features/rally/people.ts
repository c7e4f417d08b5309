import type { Player } from '#rules/rally/ground';
import type { Guild } from '../../services/guilds/guild';
import type { Services } from '../../services/services';

/** The rally knows everybody by fid, the rest of the server by uid. */
export class People {
  /** The uids that were found, by fid. A fid never changes its owner, and finding it takes long. */
  private readonly uids = new Map<string, string>();

  constructor(private readonly services: Pick<Services, 'town' | 'guilds' | 'players'>) {}

  /** Anybody as the rally shows them. */
  of(uid: string, planetId = this.services.guilds.of(uid)?.id ?? ''): Player {
    const { fid = '', nickName: nickname = '', avatar = '' } = this.services.town.profile(uid) ?? {};
    if (fid) this.uids.set(fid, uid);
    return { fid, nickname, avatar, planetId };
  }

  /** Empty for a fid that nobody has. */
  uidOf(fid: string): string {
    const uid = this.uids.get(fid) ?? this.services.town.find('fid', fid)?.uid;
    if (uid) this.uids.set(fid, uid);
    return uid ?? '';
  }

  isReal(uid: string): boolean {
    return this.services.players.has(uid);
  }

  residentsOf({ members }: Guild): string[] {
    return members.map(({ uid }) => uid).filter((uid) => !this.isReal(uid));
  }

  hasReal({ members }: Guild): boolean {
    return members.some(({ uid }) => this.isReal(uid));
  }
}
