import { reportTACommon } from '#core/analytics/analytics';
import { LatestAsset } from '#core/assets/latest-asset';
import { Futile, insist, Latest } from '#core/calls';
import { use } from '#core/feature';
import { Log } from '#core/log';
import { assets } from '#engine';
import { CostumeKeeper } from '#ui/reward/keepers';
import { Spine } from './spine';
import {
  type CostumePage,
  GetTextureAtlasPage,
  MASCOT,
  pathOfPage,
  UpdateTextureAtlasRegions,
  type Wardrobe,
} from './wardrobe';

/** Costumes that the mascot doesn't have, and that have been reported. */
const missing = new Set<string>();

/** What a mibo wears when no other costume is known. */
export const PLAIN_SKIN = 'Skin00-49/skin_00';

/** The mascot in a costume, which is loaded when it is wanted. Until then the mibo can't be seen. */
export abstract class Mibo extends Spine {
  /** The costume by its name in the skeleton, with its group. */
  skinName = '';
  /** How large its costume is kept where room is scarce; 1 is as it was drawn. */
  sharpness = 1;
  /** Hook: a costume can't be loaded, and no other stands in for it. */
  onSkinError: ((error: unknown) => void) | null = null;
  protected abstract get wardrobe(): Wardrobe;
  /** The costume that is put on in place of one that can't be loaded. */
  protected readonly standIn: string | null = null;
  readonly #page = new LatestAsset<CostumePage>(this);
  readonly #changes = new Latest();
  /** The costume that is on, or that is loading. */
  #wanted = '';
  #isOn = false;
  #calls: (() => void)[] = [];

  /** Puts on the costume with this number, or the player's own, and plays an animation for ever. */
  wear(costume: number | 'own', animation = '0Idle1'): void {
    const costumes = use(CostumeKeeper);
    this.setSkin((costume === 'own' ? costumes?.getCurrentSkinName() : costumes?.getSkinName(costume)) ?? PLAIN_SKIN);
    this.play(animation, 0);
  }

  /** Puts a costume on, also while the mibo is hidden. Then calls `shown`, unless another costume is wanted by now. */
  setSkin(name: string, shown?: () => void): void {
    if (name !== this.skinName) this.#calls = [];
    if (shown) this.#calls.push(shown);
    this.skinName = name;
    this.dress();
  }

  protected override onEnable(): void {
    if (this.skinName) this.dress();
  }

  protected dress(): void {
    if (this.skinName === '') this.takeOff();
    else if (this.skinName !== this.#wanted) this.change(this.skinName);
    else if (this.#isOn) this.tell();
  }

  /** Gives the costume back. */
  protected takeOff(): void {
    this.#page.clear();
    this.#changes.ask();
    this.#wanted = '';
    this.#isOn = false;
    this.spine.enabled = false;
  }

  /** Puts a costume on. If it doesn't load, it is asked for again while the mibo is shown, or when wanted anew. */
  private async change(name: string): Promise<void> {
    const isWanted = this.#changes.ask();
    const attempt = async (): Promise<void> => {
      this.#wanted = name;
      this.#isOn = false;
      try {
        await this.putOn(name, isWanted);
      } catch (error) {
        if (isWanted()) await this.doWithout(name, error, isWanted);
        throw error;
      }
    };
    this.setLost(false);
    await insist(attempt, isWanted, this).catch(() => {});
  }

  private async putOn(name: string, isWanted: () => boolean): Promise<void> {
    const kind = this.wardrobe.mascot;
    const mascot = assets.find(MASCOT, kind) ?? (await assets.load(MASCOT, kind));
    if (!isWanted() || !this.isValid) return;
    const skin = mascot.skin(name);
    if (!skin) throw missingSkin(name);
    const path = pathOfPage(GetTextureAtlasPage(skin)!);
    this.wardrobe.wish?.(path, this.sharpness);
    const page = await this.#page.load(path, this.wardrobe.page);
    if (!page) return;
    UpdateTextureAtlasRegions(skin, page);
    this.setLost(false);
    if (!this.spine.data) this.show(mascot);
    this.spine.skin = name;
    this.spine.enabled = true;
    this.#isOn = true;
    this.tell();
  }

  private async doWithout(name: string, reason: unknown, isWanted: () => boolean): Promise<void> {
    let error = reason;
    if (this.standIn && name !== this.standIn && assets.find(MASCOT, this.wardrobe.mascot)) {
      Log.Error('咪波换上默认皮肤', name, error);
      try {
        await this.putOn(this.standIn, isWanted);
        return;
      } catch (another) {
        error = another;
      }
    }
    Log.Error('加载咪波皮肤纹理失败:', name, error);
    if (!isWanted()) return;
    this.setLost(true);
    this.#wanted = '';
    this.onSkinError?.(error);
  }

  private tell(): void {
    for (const call of this.#calls.splice(0)) call();
  }
}

function missingSkin(name: string): Error {
  if (!missing.has(name)) reportTACommon('find_skin_null', { desc: name });
  missing.add(name);
  return new Futile(`未找到任何和皮肤相关的page: ${name}`);
}
