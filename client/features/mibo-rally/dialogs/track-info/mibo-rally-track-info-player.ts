/*
 * Shows one camp as a row with its head, its workers, its mushrooms and a moving mibo. `init` must
 * come first, since it keeps the side and the camp from which the animations are chosen. After
 * that the field changes the worker count and picks between pulling and standing still.
 */
import { Component, type Label } from '#engine';
import type { CampInfo } from '#messages/rally';
import type { HeadAtlasDialogBase } from '#ui/avatar/head-atlas-dialog-base';
import type { Spine } from '#ui/mascot/spine';
import type { MiboRallyHead } from '../../ground/parts/mibo-rally-head';
import { sideDigit } from '../../ground/parts/pulling-mibo';

/** One player's camp in the dialog of a track. */
export class MiboRallyTrackInfoPlayer extends Component {
  headNode!: MiboRallyHead;
  miboAmountLabel!: Label;
  mushroomAmountLabel!: Label;
  headAtlas!: HeadAtlasDialogBase;
  miboSkeleton!: Spine;
  isDefense = false;
  playerInfo: CampInfo | undefined;

  /**
   * A row can get its head and stay hidden. The player's own row waits like this until
   * `showPlayer` is called.
   */
  init({ playerInfo, isShow, isDefense }: { playerInfo?: CampInfo; isShow: boolean; isDefense: boolean }): void {
    if (playerInfo) this.headNode.setPlayerInfo(playerInfo.playerInfo, this.headAtlas);
    this.isDefense = isDefense;
    this.playerInfo = playerInfo;
    this.node.active = isShow;
    this.miboAmountLabel.text = isShow ? `x${playerInfo?.animals.length ?? 0}` : '0';
    this.mushroomAmountLabel.text = `${isShow ? (playerInfo?.potionCnt ?? 0) : 0}`;
  }

  updateWorkerAmountLabel(count: number): void {
    this.miboAmountLabel.text = `x${count}`;
  }

  showPlayer(): void {
    this.node.active = true;
  }

  playAnim(): void {
    this.loop(this.playerInfo?.potionCnt ? 'Mushroom' : 'Walk');
  }

  /**
   * `isFed` comes from the caller and stands for the whole side, whereas `playAnim` goes by the
   * mushrooms of this camp alone.
   */
  playStop(isFed: boolean): void {
    this.loop(isFed ? 'MushroomStop' : 'Stop');
  }

  private loop(move: string): void {
    this.miboSkeleton.play(`${move}${sideDigit(this.isDefense)}`, 0);
  }
}
