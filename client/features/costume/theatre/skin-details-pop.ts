/*
 * Shows one costume in a dialog and lets the player wear it or make it a favourite. `init` takes
 * the id and fills in the figure and the texts, while `showButtons` reads the present state from
 * the costume manager and also runs again when a change is announced. Both buttons go through
 * `change`, which sends the request, tells the result and closes the dialog on success.
 */
import { tell } from '#core/events/tell';
import { use } from '#core/feature';
import type { Dialogs } from '#core/res-config';
import { I18n } from '#core/text/i18n';
import type { Label, Node, RichText } from '#engine';
import { UiDialogCloseable } from '#ui/dialog';
import { type Button, paintButton } from '#ui/kit';
import type { ScatteredSpineSetter } from '#ui/mascot/scattered-spine-setter';
import { colours } from '#ui/theme';
import { CollectSkin, Costume, type CostumeManager, EquipmentSkin, FIRST_SKIN, Topic } from '../costume.api';
import { invert } from './inverted';

/**
 * Merges this dialog's arguments into the shared interface, so that `skinId` is typed where the
 * dialog is opened and in `init`.
 */
declare module '#core/res-config' {
  interface Dialogs {
    skinDetailsPop: { skinId: number };
  }
}

/** How a costume is won, as rich text. */
function wayTo(id: number, costumes: CostumeManager): string {
  const say = (key: string, ...values: string[]) => I18n.instance.trans(key, ...values);
  const { spSkin, desc } = costumes.getOnceSkinOriginalData(id);
  // Without the topic feature, or for a costume outside any topic, the text falls through to the
  // last line.
  const topic = use(Topic)?.getTopicBySkin(id);
  if (topic) {
    // The names of the two sides serve as keys: sides `A` and `B` give the texts of
    // `A_abbreviation` and `B_abbreviation`, joined by the word for versus.
    const sides = [topic.leftId, topic.rightId].map((side) => costumes.getOnceSkinOriginalData(side).spSkin);
    return say(
      'topic_collect_desc',
      sides.map((side) => say(`${side}_abbreviation`)).join(say('topic_versus')),
      say(spSkin),
    );
  }
  // The first costume has its own text even if its row has a description. For others an empty
  // description gives way to the general text.
  return id === FIRST_SKIN ? say('topic_collect_text1') : desc || say('topic_collect_text2');
}

/** One costume alone on the stage: its name, how it is won, and buttons to wear and to favour it. */
export class SkinDetailsPop extends UiDialogCloseable<Dialogs['skinDetailsPop']> {
  miboSpineSetter!: ScatteredSpineSetter;
  light!: Node;
  nameLabel!: Label;
  richText!: RichText;
  equipBtn!: Button;
  noEquipBtn!: Node;
  collectBtn!: Button;
  starNode!: Node;

  private readonly costumes = use(Costume)!;
  /**
   * A real costume from the start, because an event can call `showButtons` before `init` has set
   * the id.
   */
  private skinId = FIRST_SKIN;
  /**
   * One lock for each button, so a favourite and a change of costume can be on their way at the
   * same time, but neither twice.
   */
  private readonly locks = { collect: false, equipment: false };

  protected override onLoad(): void {
    this.equipBtn.button.onClick(() => this.equipment());
    this.collectBtn.button.onClick(() => this.collect());
    // A change that was made before this dialog opened may be answered only now.
    for (const event of [CollectSkin, EquipmentSkin]) event.on(this.showButtons, this);
  }

  override init({ skinId }: Dialogs['skinDetailsPop']): void {
    if (!skinId) return;
    this.skinId = skinId;
    const { costumes } = this;
    const isHave = costumes.getHaveSkin(skinId);
    // Needs the new `skinId`, which all the getters read.
    this.showButtons();
    this.light.active = isHave;
    this.miboSpineSetter.wear(skinId, isHave ? 'Jump1' : 'Unlock1');
    // A locked costume hides its name, but still tells how it is won.
    this.richText.text = wayTo(skinId, costumes);
    this.nameLabel.text = isHave ? I18n.instance.trans(costumes.getOnceSkinOriginalData(skinId).spSkin) : '???';
  }

  private get isEquipment(): boolean {
    return this.skinId === this.costumes.getCurrentSkinId();
  }

  private get isCollect(): boolean {
    return this.costumes.getCollectOnce(this.skinId) !== undefined;
  }

  private showButtons(): void {
    const { equipBtn, collectBtn, isEquipment, isCollect } = this;
    const isHave = this.costumes.getHaveSkin(this.skinId);
    this.noEquipBtn.active = !isHave;
    equipBtn.node.active = isHave;
    equipBtn.label.text = isEquipment ? '已装备' : '装备';
    paintButton(equipBtn, isEquipment ? 'mint' : 'coral');
    // The first costume can be worn but not favoured, so it shows only the equip button.
    collectBtn.node.active = isHave && this.skinId !== FIRST_SKIN;
    collectBtn.label.text = isCollect ? '已收藏' : '收藏';
    invert(collectBtn, isCollect);
    this.starNode.tint = isCollect ? colours.sun : colours.ink;
  }

  private collect(): void {
    // Chosen before the request, because afterwards `isCollect` may already tell the new state.
    const success = this.isCollect ? '取消收藏' : '收藏成功';
    void this.change('collect', () => this.costumes.collectOrCancel([this.skinId]), success);
  }

  private equipment(): void {
    // The button of a worn costume has nothing to ask of the server and just closes the dialog.
    if (this.isEquipment) this.close();
    else void this.change('equipment', () => this.costumes.changeSkin(this.skinId), '装备成功');
  }

  /**
   * Takes a function and not a promise, so that a tap during the lock sends no request. After a
   * failure the dialog stays open and the player can tap again.
   */
  private async change(lock: keyof typeof this.locks, ask: () => Promise<boolean>, success: string): Promise<void> {
    if (this.locks[lock]) return;
    this.locks[lock] = true;
    const isDone = await this.wait(ask());
    this.locks[lock] = false;
    tell(isDone ? success : '设置失败');
    if (isDone) this.close();
  }
}
