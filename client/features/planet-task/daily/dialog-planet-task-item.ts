/*
 * Shows one task on a card and plays its change from unfinished to finished. The page calls
 * setInfo first, and then toFinishState at once for a task already shown as finished, or
 * toFinishAniState and flyStar for a fresh one. The flight ends in toFinishState too, so both ways
 * lead to the same look. Touches on the button leave through one static event for all cards, which
 * the page listens to.
 */
import { TEvent } from '#core/events/t-event';
import { Audio } from '#core/sound/audio';
import {
  type Animator,
  Component,
  type Label,
  type Layout,
  type Node,
  type Picture,
  type Timeline,
  tween,
} from '#engine';
import { SECOND } from '#schema/times';
import { type Button, paintButton } from '#ui/kit';
import { showPicture } from '#ui/loaded-picture';
import { colours, texts } from '#ui/theme';
import { EPlanetTaskType, type PlanetDailyTask } from '../../planet/planet.api';
import { isFinished } from '../daily-info';

/** Units a second. */
const STAR_SPEED = 600;
const { white, cream, ink, faded, mint } = colours;

/** A task's card. */
export class DialogPlanetTaskItem extends Component {
  static readonly ItemFuncTouchEvent = new TEvent<[task: PlanetDailyTask]>();
  static readonly progressNodeWidthRange = [16, 229] as const;
  static readonly FinishAniColor = 0xfdf150;
  static readonly taskBtnState = {
    unfinished: { words: '前往', paint: 'coral', colour: white },
    finished: { words: '已完成', paint: 'white', colour: faded },
    /** While the card's stars fly. */
    finishing: { words: '完成', paint: 'white', colour: mint },
  } as const;

  starNodeArray!: Node[];
  taskTitleTipLabel!: Label;
  taskFinishAmountLabel!: Label;
  taskExpRewardTipLabel!: Label;
  taskContributionRewardTipLabel!: Label;
  taskProgressNode!: Node;
  gameSign!: Node;
  contentNode!: Node;
  alreadyGetTipNode!: Node;
  starContentNode!: Node;
  starLayout!: Layout;
  funBtn!: Button;
  darkButton!: Picture;
  animator!: Animator;

  private info!: PlanetDailyTask;
  private isAniPlaying = false;

  /**
   * The handler reads the task at the time of the touch, so it needs no renewal when setInfo
   * brings another one.
   */
  protected override onLoad(): void {
    this.funBtn.button.onClick(() => {
      if (!isFinished(this.info) && !this.isAniPlaying) DialogPlanetTaskItem.ItemFuncTouchEvent.emit(this.info);
    }, SECOND);
  }

  /** Resets the whole card, because it may get the next day's task. */
  setInfo(task: PlanetDailyTask): void {
    const { reward, desc, progress, target, addExp, addContribution, type } = task;
    const [least, most] = DialogPlanetTaskItem.progressNodeWidthRange;
    this.info = task;
    this.isAniPlaying = false;
    for (const [index, star] of this.starNodeArray.entries()) star.active = index < reward;
    this.starLayout.enabled = true;
    this.taskTitleTipLabel.text = desc;
    // At 1 of 10 the fill is 22.9 wide; at 1 of 20 it would be 11.45 and is raised to 16. Testing
    // for completion first also avoids dividing by a target of 0.
    this.taskProgressNode.width = progress >= target ? most : Math.max((progress / target) * most, least);
    this.taskFinishAmountLabel.text = `${progress}/${target}`;
    this.taskExpRewardTipLabel.text = `星球经验: +${addExp}`;
    this.taskContributionRewardTipLabel.text = `星球贡献: +${addContribution}`;
    const hasSign = type >= EPlanetTaskType.daily && type <= EPlanetTaskType.stackCard;
    void showPicture(this.gameSign, hasSign ? `planet-task/game-${type}` : '');
    // Stopped before the stars are shown again, because a clip still running could hide them and
    // bring back the stamp.
    this.animator.stop();
    this.showStars();
    this.paint(isFinished(task) ? 'finished' : 'unfinished');
  }

  toFinishAniState(): void {
    this.showStars();
    this.paint('finishing');
    // While stars leave the card, the others keep their places.
    this.starLayout.run();
    // Switched off only after the run above, which places the stars that setInfo has just made
    // active.
    this.starLayout.enabled = false;
  }

  /** Lets the card's stars fly one by one into the big star, on a layer of their own. */
  async flyStar(show: Timeline, layer: Node, bigStar: Node, arrived: () => void): Promise<void> {
    this.isAniPlaying = true;
    for (const star of this.starNodeArray.filter(({ active }) => active)) {
      await show.wait(0.2);
      Audio.playAudioMusic('pop-dialog/dialog-planet-task/sound/fly_star');
      // The copy starts at the same spot on the screen, in the layer's coordinates. It is taken
      // while the star is still active, and hiding the original then makes the star seem to leave
      // the card.
      const flying = layer.addChild(star.clone().set(layer.toLocal(star.worldPosition)));
      star.active = false;
      const { x, y } = layer.toLocal(bigStar.worldPosition);
      // Keeps the speed equal for all cards: a way of 300 units takes half a second. The flight
      // isn't awaited, so the next star leaves 0.2 later.
      const seconds = Math.hypot(x - flying.x, y - flying.y) / STAR_SPEED;
      void show.play(tween(flying).to(seconds, { x, y, angle: 180 }, { easing: 'sineOut' })).then(() => {
        flying.destroy();
        arrived();
      });
    }
    // Reached when the last star has left, not landed, so the stamp can appear while it is still
    // in the air.
    this.isAniPlaying = false;
    this.toFinishState();
  }

  toFinishState(): void {
    this.paint('finished');
    this.animator.play('finished');
  }

  /**
   * Undoes what the finished clip leaves behind: hidden stars and a visible stamp.
   */
  private showStars(): void {
    this.contentNode.opacity = 255;
    this.starContentNode.active = true;
    this.alreadyGetTipNode.active = false;
  }

  private paint(state: keyof typeof DialogPlanetTaskItem.taskBtnState): void {
    const { words, paint, colour } = DialogPlanetTaskItem.taskBtnState[state];
    const isLit = state === 'finishing';
    const { funBtn, contentNode } = this;
    paintButton(funBtn, paint, 'small');
    if (isLit) funBtn.face.picture = this.darkButton;
    funBtn.label.node.tint = colour;
    Object.assign(funBtn.label, { text: words, outline: colour === white ? texts.label.outline : null });
    // These names are given in taskCard. Renaming a node there breaks the lookup here.
    contentNode.find('card_bg')!.tint = isLit ? DialogPlanetTaskItem.FinishAniColor : cream;
    contentNode.find('exp_tip_bg')!.tint = isLit ? ink : colours.own;
    for (const { node } of [this.taskExpRewardTipLabel, this.taskContributionRewardTipLabel])
      node.tint = isLit ? white : ink;
  }
}
