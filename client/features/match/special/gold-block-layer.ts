import { reportTACommon } from '#core/analytics/analytics';
import { ResConfig } from '#core/res-config';
import { AudioManager } from '#core/sound/audio-manager';
import type { Node, Particles } from '#engine';
import type { GameMap } from '#messages/level-map';
import { SECOND } from '#schema/times';
import { openDialog, type UiButton } from '#ui/dialog';
import type { Spine } from '#ui/mascot/spine';
import { BlockLook } from '../board/block-look';
import { type AlienFetch, CollectAllGoldBlock, CollectOneGoldBlock } from '../board/board-events';
import { SpecialLayer } from '../special-layer';
import type { BlockCounter } from './block-counter';
import { UFO_SOUND, ufoVisit } from './ufo-visit';

/** Counts the golden blocks of a level. When all have been collected, the UFO comes. */
export class GoldBlockLayer extends SpecialLayer {
  counter!: BlockCounter;
  /** Opens the explanation of golden blocks. */
  iconBtn!: UiButton;
  ufo!: Spine;
  /** The UFO's trail when it flies, and the sparks around its icon while it works. */
  particleUFO!: Particles;
  particleIcon!: Node;
  /** While this node is active, the player can't touch anything. */
  lock!: Node;

  private maxGold = 0;
  private curGold = 0;

  override initUI({ goldBlockData }: GameMap): void {
    this.maxGold = goldBlockData?.collectCount ?? 0;
    this.curGold = 0;
    this.lock.active = false;
    this.ufo.node.active = false;
    this.particleIcon.active = false;
    this.counter.enter(this.amount(0));
  }

  protected override onLoad(): void {
    // Until the UFO's figure has loaded, the board lets the blocks come by themselves.
    void this.ufo.loadSpine('match/ufo', () => CollectAllGoldBlock.on(this.visit, this));
    this.iconBtn.onClick(() => {
      reportTACommon('ufo_click', { action: 4 });
      openDialog(ResConfig.goldBlockHelpPop);
    }, 2 * SECOND);
    CollectOneGoldBlock.on(this.collect, this);
  }

  protected override onDisable(): void {
    AudioManager.stopSoundByName(UFO_SOUND);
  }

  private collect(block: Node): void {
    const count = ++this.curGold;
    // The UFO comes as soon as the last triple has vanished.
    if (count === this.maxGold && this.ufo.spine.data) this.lock.active = true;
    const flyer = this.counter.collect(block.worldPosition, () => {
      this.counter.label.text = this.amount(count);
    });
    flyer.picture = block.get(BlockLook)?.facePicture ?? flyer.picture;
  }

  private async visit(fetch: AlienFetch): Promise<void> {
    this.lock.active = true;
    if (fetch.fetched.length > 0) await ufoVisit(this, fetch);
    this.lock.active = false;
    fetch.done();
  }

  private amount(collected: number): string {
    return `${collected} / ${this.maxGold}`;
  }
}
