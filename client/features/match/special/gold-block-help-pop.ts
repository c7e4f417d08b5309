import type { Node } from '#engine';
import { UiDialogCloseable } from '#ui/dialog';
import type { Spine } from '#ui/mascot/spine';
import { fadeIn } from '#ui/motion';

interface Scene {
  /** The card of the scene, with the arrow that leads to it. */
  card: Node;
  arrow: Node | null;
  figure: Spine;
  words: Node;
}

/** Seconds that the figures may take to load. Without them only the words are shown. */
const PATIENCE = 10;

/** Tells in three scenes what golden blocks are for. They are played to the end before the player can leave. */
export class GoldBlockHelpPop extends UiDialogCloseable {
  scenes!: Scene[];
  tip!: Node;

  private guideEnd = false;
  private loaded!: Promise<unknown>;

  protected override onLoad(): void {
    for (const { figure } of this.scenes) figure.spine.timeScale = 1.5;
    this.loaded = Promise.all(this.scenes.map(({ figure }) => figure.loadSpine('match/gold-guide')));
  }

  override onTouchVeil(): void {
    if (this.guideEnd) this.close();
  }

  override async animAfter(): Promise<void> {
    await this.wait(this.loaded, PATIENCE);
    for (const [index, { card, arrow, figure }] of this.scenes.entries()) {
      if (arrow) {
        if (index === 1) await this.wait(0.3);
        fadeIn(arrow);
        await this.wait(0.3);
      }
      fadeIn(card);
      if (figure.spine.data) await figure.play(`1Change_Guide${index + 1}`);
    }
    const last = this.scenes.at(-1)!;
    last.figure.play('1Change_Guide3Loop', 0);
    fadeIn(last.words);
    await this.wait(0.3);
    fadeIn(this.tip);
    await this.wait(0.3);
    for (const { node } of this.closeBtnArray) fadeIn(node);
    this.guideEnd = true;
  }
}
