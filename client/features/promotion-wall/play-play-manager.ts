import { release } from '#core/environment/release';
import type { GamePlayModel } from './wall-list';

/** Dogs that a card gets only when the server asks for them. */
export const PlayHeadSpine = [
  { head_idx: 21, spine_path: 'mibo/dog/cps_21', ani_name: 'animation' },
  { head_idx: 22, spine_path: 'mibo/dog/head', ani_name: 'head7' },
];
export const PlayHeadSpinePathDef = 'mibo/dog/head';
export const PlayHeadSpineAniName = 'head1';
export const PlayPlayMaxHeadCnt = 6;
export const PlayPlayBtnScale = 0.9;
export const PlayBtnList = [{ app_id: release.wechat.strollGame, btn_des: '逛一逛' }];

type Headed = Pick<GamePlayModel, 'head_idx'>;

/** Knows which dog looks over which card. */
export class PlayPlayManager {
  static readonly instance = new PlayPlayManager();

  getSpineData({ head_idx }: Headed) {
    return PlayHeadSpine.find((row) => row.head_idx === head_idx);
  }

  getSpinePath(entry: Headed): string {
    return this.getSpineData(entry)?.spine_path ?? PlayHeadSpinePathDef;
  }

  getSpineAniName(entry: Headed): string {
    return this.getSpineData(entry)?.ani_name ?? `head${entry.head_idx}`;
  }

  checkHeadIdxUseful(head_idx: number): boolean {
    return (head_idx >= 1 && head_idx <= PlayPlayMaxHeadCnt) || this.getSpineData({ head_idx }) !== undefined;
  }

  getSpecialBtnName({ app_id }: GamePlayModel): string {
    return PlayBtnList.find((row) => row.app_id === app_id)?.btn_des ?? '';
  }
}
