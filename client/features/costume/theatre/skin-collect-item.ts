/*
 * Fills one stand of the theatre and passes its taps on. SkinCollect calls `init` on each redraw
 * with the costume for this place. The stand then asks the costume manager what is owned and worn,
 * and SkinCollect for the mode, the chosen costume and the marks. It keeps only the id itself, so
 * changes made elsewhere show at the next `init`.
 */
import { use } from '#core/feature';
import { I18n } from '#core/text/i18n';
import { Component, type Label, type Node } from '#engine';
import type { UiButton } from '#ui/dialog';
import type { ScatteredSpineSetter } from '#ui/mascot/scattered-spine-setter';
import { bounce } from '#ui/motion';
import { colours } from '#ui/theme';
import { Costume, FIRST_SKIN } from '../costume.api';
import type { SkinCollect } from './skin-collect';
import { SkinCollectSecondaryMode } from './skin-pages';

const { collect, sort } = SkinCollectSecondaryMode;

/** One of the theatre's twelve stands. It shows the costume that the present page has in this place. */
export class SkinCollectItem extends Component {
  skinCollect!: SkinCollect;
  btn!: UiButton;
  miboSpineSetter!: ScatteredSpineSetter;
  /** The spotlight, which is off while the costume is locked. */
  light!: Node;
  lock!: Node;
  nameLabel!: Label;
  newNode!: Node;
  equipmentNode!: Node;
  loading!: Node;
  collectBtn!: UiButton;
  star!: Node;
  exchangeBtn!: UiButton;
  /** 0 while it is hidden. */
  skinId = 0;

  private readonly costumes = use(Costume)!;

  protected override onLoad(): void {
    const theatre = this.skinCollect;
    this.btn.onClick(() => {
      // The first costume can't become a favourite, so its figure ignores taps while favourites
      // are being marked.
      if (this.skinId !== FIRST_SKIN || theatre.currentCollectMode !== collect) theatre.onTapSkin(this.skinId);
    });
    this.exchangeBtn.onClick(() => theatre.onTapSkin(this.skinId));
    this.collectBtn.onClick(() => {
      // The mark is toggled first, because `setCollectSte` reads it back. Nothing goes to the
      // server before the player saves.
      theatre.fakeCollect(this.skinId);
      this.setCollectSte();
      bounce(this.star);
    });
    this.miboSpineSetter.onSkinError = () => {
      this.loading.active = false;
    };
  }

  /** Shows a costume, with the buttons of the theatre's present mode. Without a costume it hides. */
  init(skinId = 0): void {
    this.skinId = skinId;
    this.node.active = skinId !== 0;
    // With 5 costumes on the page, places 5 to 11 get undefined, which the default turns into 0.
    if (!skinId) {
      this.miboSpineSetter.reset();
      return;
    }
    const { costumes, isHave } = this;
    this.nameLabel.text = isHave ? I18n.instance.trans(costumes.getOnceSkinOriginalData(skinId).spSkin) : '???';
    this.light.active = isHave;
    this.lock.active = !isHave;
    this.equipmentNode.active = this.isWorn;
    // Switched on before `setSkin`, so that a callback that comes at once can still end it.
    this.loading.active = true;
    this.miboSpineSetter.setSkin(costumes.getSkinName(skinId), () => {
      this.loading.active = false;
    });
    this.switchCollectMode();
  }

  private get isHave(): boolean {
    return this.costumes.getHaveSkin(this.skinId);
  }

  private get isWorn(): boolean {
    return this.skinId === this.costumes.getCurrentSkinId();
  }

  private switchCollectMode(): void {
    const { currentCollectMode: mode, currentExchangeId: chosen } = this.skinCollect;
    const isEdited = this.isHave && this.skinId !== FIRST_SKIN && (mode === collect || mode === sort);
    this.newNode.active = !isEdited && this.costumes.getSkinNew(this.skinId);
    this.collectBtn.node.active = isEdited && mode === collect;
    // With costume 7 chosen, the other favourites show this button and 7 doesn't. Before the first
    // choice no stand shows it, and a tap on the figure chooses.
    this.exchangeBtn.node.active = isEdited && mode === sort && chosen !== null && chosen !== this.skinId;
    this.setCollectSte();
  }

  private setCollectSte(): void {
    this.star.tint = this.skinCollect.isMarked(this.skinId) ? colours.sun : colours.white;
    const move = this.move();
    // Redraws are frequent, and without this test each would start the same animation again.
    if (move !== this.miboSpineSetter.playingName) this.miboSpineSetter.play(move, 0);
  }

  /** The animation that tells how a costume stands. An owned one that is neither chosen nor worn doesn't move. */
  private move(): string {
    const { skinCollect: theatre, skinId } = this;
    // The order decides: in the marking mode a worn costume without a mark plays `Collect`, and
    // `Jump1` only once it is marked.
    if (!this.isHave) return 'Unlock1';
    if (theatre.currentCollectMode === collect && !theatre.isMarked(skinId)) return 'Collect';
    if (theatre.currentExchangeId === skinId) return '2_Gift2';
    return this.isWorn ? 'Jump1' : '';
  }
}
