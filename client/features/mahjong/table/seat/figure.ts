import { use } from '#core/feature';
import { formatSize } from '#core/text/str-utils';
import { Component, Node, type NodeFields, type Playing, type Point, tween } from '#engine';
import { avatar } from '#ui/avatar/avatar-views';
import type { HeadAtlasDialogBase } from '#ui/avatar/head-atlas-dialog-base';
import { PlayerItemBase, type PlayerLook } from '#ui/avatar/player-item-base';
import { UiButton } from '#ui/button/ui-button';
import { picture, text } from '#ui/kit';
import { miboFigure } from '#ui/mascot/figure';
import type { ScatteredSpineSetter } from '#ui/mascot/scattered-spine-setter';
import { Spine } from '#ui/mascot/spine';
import { texts } from '#ui/theme';
import { PersonalInfo } from '../../../personal-info/personal-info.api';
import { playTableSound } from '../playing-data';

const SIZE = 0.42;
/** In Chinese signs: a longer name would reach the tiles. */
const LONGEST_NAME = 5;

/** A player at the table: the mibo with face and name, and all that it does there. */
export class SeatFigure extends Component {
  playerComp!: PlayerItemBase;
  mibo!: ScatteredSpineSetter;
  successSpine!: Spine;
  touchZoon!: UiButton;
  private runIn: Playing | undefined;

  init({ skin, name, avatar, fid }: PlayerLook & { fid: string }, heads: HeadAtlasDialogBase): void {
    this.playerComp.init({ skin, avatar, name: formatSize(name, LONGEST_NAME) }, heads);
    this.touchZoon.onClick(() => fid && use(PersonalInfo)?.showInfo({ fid }), 1000);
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

  /** Stands frozen, so that only the one in turn moves. */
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

  /** For ever, or once when something follows. */
  private move(name: string, then?: () => void): void {
    this.runIn?.finish();
    this.runIn = undefined;
    this.mibo.spine.timeScale = 1;
    this.mibo.play(name, then ? 1 : 0, then);
  }
}

/** What surrounds a small mibo that stands here: "7Win2" once, "6Eff2" for a winner, "6Eff1" for a loser. */
export function resultEffect(parent: Node, fields?: NodeFields): Spine {
  const effect = parent.addChild(new Node({ name: 'effect', ...fields })).add(Spine);
  void effect.loadSpine('mahjong/effects');
  return effect;
}

/** A figure whose face and name are at these points, seen from its feet. */
export function seatFigure(parent: Node, feet: Point, face: Point, plate: Point): SeatFigure {
  picture(parent, 'mahjong/cushion', { name: 'cushion', ...feet });
  const node = parent.addChild(new Node({ name: 'player', ...feet }));
  const mibo = miboFigure(node, { scale: SIZE });
  const headNode = avatar(node, 54, face);
  const nicknameBgNode = picture(node, 'ui/caption', { name: 'name-plate', ...plate }).node;
  const nicknameLabel = text(node, '', texts.mark, { name: 'name', ...plate });
  const look = {
    miboSpine: mibo,
    miboAni: '0Idle1',
    headNode,
    nicknameBgNode,
    nicknameLabel,
    nameRoom: 134,
    nicknameBgDistance: 12,
  } as const;
  return node.add(SeatFigure, {
    mibo,
    playerComp: node.add(PlayerItemBase, look),
    successSpine: resultEffect(node, { name: 'success-spine', active: false }),
    touchZoon: node.addChild(new Node({ name: 'touch-zoon', width: 110, height: 120, y: 50 })).add(UiButton),
  });
}
