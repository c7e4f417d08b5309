/*
 * Lets the player tick one wording, previews it with their own values, and passes the result to
 * the confirm dialog, which does the sending. The choices follow the player's role, so the board's
 * wordings and user info must be loaded before this opens. The chosen wording and the preview
 * change together, and `send` takes both as they stand.
 */
import { tell } from '#core/events/tell';
import { use } from '#core/feature';
import { type Dialogs, ResConfig } from '#core/res-config';
import { Audio } from '#core/sound/audio';
import { type Label, type RichText, Toggle } from '#engine';
import { type OfferSendType, type OfferWordsCfg, OWN_RECORD_WORDS } from '#schema/planet-offer';
import { SECOND } from '#schema/times';
import { openDialog, type UiButton, UiDialogCloseable } from '#ui/dialog';
import { Costume } from '../../costume/costume.api';
import { PlanetOfferDataMgr } from '../planet-offer-data-mgr';
import { wordingOf } from '../wording';

declare module '#core/res-config' {
  interface Dialogs {
    offerSend: { type: OfferSendType };
  }
}

const board = PlanetOfferDataMgr.instance;

/** One wording to tick. */
export class OfferSendItem extends Toggle {
  label!: Label;

  initData({ title }: OfferWordsCfg, callback: () => void): void {
    this.label.text = title;
    this.events.on('change', callback, this);
  }
}

/** The player picks what their post shall say, and sees it filled in. */
export class DialogOfferSend extends UiDialogCloseable<Dialogs['offerSend']> {
  makeItem!: () => OfferSendItem;
  preview!: RichText;
  sendBtn!: UiButton;

  private chosen: OfferWordsCfg | undefined;

  protected override onLoad(): void {
    const items = board.getCfgList(board.ownType).map((words) => {
      const item = this.makeItem();
      item.initData(words, () => {
        void Audio.playAudioMusic('audio/sound/clickBlock.mp3');
        // `items` is complete by the time a row is ticked; while `map` is still running it
        // couldn't be read yet.
        for (const other of items) if (other !== item) other.checked = false;
        // Unticking the chosen row leaves nothing chosen and an empty preview, and `send` then
        // asks for a choice.
        this.chosen = item.checked ? words : undefined;
        this.preview.text = item.checked ? wordingOf(words, ownValues(words)) : '';
      });
      return item;
    });
    this.sendBtn.onClick(() => this.send(), 2 * SECOND);
  }

  private send(): void {
    if (!this.chosen) {
      tell('请先选择一项');
      return;
    }
    const data = { str: this.preview.text, id: this.chosen.id, type: this.chosen.type };
    this.close();
    openDialog(ResConfig.offerSendConfirm, data);
  }
}

/**
 * The order matches the places {0} and {1} in a wording. Only the player's own record gives a
 * finished count, such as 12 wins and 30 unlocked costumes. A guild's second value is a key that
 * `wordingOf` turns into a number.
 */
function ownValues({ id }: OfferWordsCfg): (string | number)[] {
  const { mainWinCount, planetName, skinLimitType } = board.userInfo;
  if (id !== OWN_RECORD_WORDS) return [planetName, skinLimitType];
  const costumes = use(Costume)?.getAllClothesData() ?? [];
  return [mainWinCount, costumes.filter(({ unlock }) => unlock).length];
}
