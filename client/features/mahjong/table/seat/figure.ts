import { use } from '#core/feature';
import { Component, Node, type NodeFields, type Playing, type Point, tween } from '#engine';
import { SECOND } from '#schema/times';
import { playerFigure } from '#ui/avatar/avatar-views';
import type { HeadAtlasDialogBase } from '#ui/avatar/head-atlas-dialog-base';
import type { PlayerItemBase, PlayerLook } from '#ui/avatar/player-item-base';
import { UiButton } from '#ui/button/ui-button';
import { picture } from '#ui/kit';
import type { ScatteredSpineSetter } from '#ui/mascot/scattered-spine-setter';
import { Spine } from '#ui/mascot/spine';
import { PersonalInfo } from '../../../personal-info/personal-info.api';
import { playTableSound } from '../playing-data';

const SIZE = 0.42;
/** A wider name would reach the tiles. */
const NAME_ROOM = 134;

/** A player at the table: the mibo with face and name, and all that it does there. */
export class SeatFigure extends Component {
  playerComp!: PlayerItemBase;
  mibo!: ScatteredSpineSetter;
  successSpine!: Spine;
  touchZoon!: UiButton;
  private runIn: Playing | undefined;

  init(player: PlayerLook & { fid: string }, heads: HeadAtlasDialogBase): void {
    const { fid } = player;
    this.playerComp.init(player, heads);
    this.touchZoon.onClick(() => fid && use(PersonalInfo)?.showInfo({ fid }), SECOND);
  }

  /** Runs from one point of its table side to another, where it stays. */
  playMiboMoveAni(from: Point, to: Point): void {
    const { node, playerComp } = this;
    this.move('Run');
    playerComp.hideHead();
    playerComp.hideName();
    node.setPosition(from.x, from.y);
    this.mibo.node.scaleX = to.x < from.x ? -SIZE : SIZE;
    this.runIn = tween(node)
      .to(1, to, { easing: 'sineOut' })
      .call(() => {
        playerComp.showHead();
        playerComp.showName();
        this.mibo.node.scaleX = SIZE;
        this.mibo.play('0Idle1', 0);
      })
      .start();
  }

  jumpPlayerMibo(): void {
    this.move('Jump2');
  }

  /** Stands still, so that only the mibo in turn moves. */
  idlePlayerMibo(): void {
    this.move('0Idle1');
    this.mibo.spine.timeScale = 0;
  }

  playDiscardMiboAni(): void {
    this.move('Mahjong/1Play', () => this.jumpPlayerMibo());
  }

  playPengMiboAni(): void {
    this.move('Mahjong/1Merge', () => this.jumpPlayerMibo());
  }

  playSuccessSpineAni(): void {
    this.move('Mahjong/1Win');
    this.successSpine.node.active = true;
    this.successSpine.play('7Win2');
    playTableSound('open-flower');
  }

  /** Repeats a movement for ever, or makes it once if `then` follows. */
  private move(name: string, then?: () => void): void {
    this.runIn?.finish();
    this.runIn = undefined;
    this.mibo.spine.timeScale = 1;
    this.mibo.play(name, then ? 1 : 0, then);
  }
}

/** Effects around a small mibo at this place: "7Win2" once, "6Eff2" for a winner, "6Eff1" for a loser. */
export function resultEffect(parent: Node, fields?: NodeFields): Spine {
  const effect = parent.addChild(new Node({ name: 'effect', ...fields })).add(Spine);
  void effect.loadSpine('mahjong/effects');
  return effect;
}

/** A figure whose face and name are at these points, seen from its feet. */
export function seatFigure(parent: Node, feet: Point, face: Point, plate: Point): SeatFigure {
  picture(parent, 'mahjong/cushion', { name: 'cushion', ...feet });
  const look = { size: SIZE, head: 54, face, plate, ...feet };
  const playerComp = playerFigure(parent, look, { miboAni: '0Idle1', nameRoom: NAME_ROOM });
  const { node } = playerComp;
  return node.add(SeatFigure, {
    mibo: playerComp.getSpine()!,
    playerComp,
    successSpine: resultEffect(node, { name: 'success-spine', active: false }),
    touchZoon: node.addChild(new Node({ name: 'touch-zoon', width: 110, height: 120, y: 50 })).add(UiButton),
  });
}
