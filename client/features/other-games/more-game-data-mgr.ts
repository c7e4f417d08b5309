import { bringJsonData } from '#core/assets/load-utils';
import { checkIsTest } from '#core/environment/data-env';
import { isPlatform, Platform } from '#core/environment/platform-utils';
import { release } from '#core/environment/release';
import { Log } from '#core/log';
import { WxSdk } from '#host/wechat/wx-sdk';

/** The maker's games. The first is this one. The names here are the games' titles. */
export enum MoreGameEnum {
  Tufflo = 0,
  Zandor = 1,
  Fennix = 2,
  Pulvo = 3,
  Orrim = 4,
  Quadrel = 5,
}

export interface MoreGameConfig {
  readonly game: MoreGameEnum;
  readonly name: string;
  readonly wxAppId: string;
  /** The path with which it is opened, by the game that opens it. */
  readonly wxFromPath: Readonly<Partial<Record<MoreGameEnum, string>>>;
  // The same for two other hosts, on which no game has an id yet.
  readonly ttAppId?: string;
  readonly ttFromPath?: MoreGameConfig['wxFromPath'];
  readonly qqAppId?: string;
  readonly qqFromPath?: MoreGameConfig['wxFromPath'];
}

export interface GameComment {
  id: number;
  platform: MoreGameEnum;
  platformDesc: string;
  comment: string;
  /** Where the comment was written. */
  lastname: string;
}

const { Tufflo, Zandor, Fennix, Pulvo, Orrim, Quadrel } = MoreGameEnum;

function row(
  game: MoreGameEnum,
  { appId, campaign, more }: typeof release.otherGames.zandor,
  from: MoreGameEnum[],
): MoreGameConfig {
  const path = `?wxgamecid=${campaign}${more && `&${more}`}`;
  const wxFromPath = Object.fromEntries(from.map((each) => [each, path]));
  return Object.freeze({ game, name: MoreGameEnum[game], wxAppId: appId, wxFromPath });
}

const { otherGames } = release;
const table = [
  row(Tufflo, otherGames.tufflo, [Zandor, Fennix]),
  row(Zandor, otherGames.zandor, [Fennix, Tufflo]),
  row(Fennix, otherGames.fennix, [Zandor, Tufflo]),
  row(Pulvo, otherGames.pulvo, [Tufflo, Zandor, Fennix]),
  row(Orrim, otherGames.orrim, [Tufflo, Zandor, Fennix]),
  row(Quadrel, otherGames.quadrel, [Tufflo, Zandor, Fennix, Orrim]),
];

/** Knows the maker's games and what players say about them, and can open them. */
export class MoreGameDataMgr {
  static readonly instance = new MoreGameDataMgr();
  private comments: readonly GameComment[] = [];

  getConfig(game: MoreGameEnum): MoreGameConfig | undefined {
    return table[game];
  }

  jump(from: MoreGameEnum, { name, wxAppId, wxFromPath }: MoreGameConfig): void {
    if (isPlatform(Platform.wx)) void WxSdk.jumpToOther(wxAppId, wxFromPath[from]);
    else if (!isPlatform(Platform.tt) && checkIsTest()) Log.Info('跳转到', name);
  }

  async loadGuideActData(): Promise<void> {
    this.comments = await bringJsonData<GameComment>('data/gd_guide_act_data');
  }

  loadJumpCfg(): Promise<void> {
    return this.loadGuideActData();
  }

  getGuideCommentsDataByPlatform(game: MoreGameEnum): GameComment[] {
    return this.comments.filter(({ platform }) => platform === game);
  }

  /** The games that have comments, in the order in which the comments name them. */
  getGuideActDataPlatformList(): Pick<GameComment, 'platform' | 'platformDesc'>[] {
    const titles = new Map(this.comments.map(({ platform, platformDesc }) => [platform, platformDesc]));
    return [...titles].map(([platform, platformDesc]) => ({ platform, platformDesc }));
  }
}
