import { type Label, type RichText, stage } from '#engine';
import { UiDialogCloseable } from '#ui/dialog';
import type { PrivacyUserData } from '#ui/terms';
import { terms } from './texts';

/** Around the text on the board, and around the board on the screen. */
const FRAME = 160;
const MARGIN = 374;

/** Shows one of the texts that players agree to. */
export class PrivacyUserPop extends UiDialogCloseable<PrivacyUserData> {
  title!: Label;
  content!: RichText;

  override init({ type }: PrivacyUserData): void {
    const { title, sections } = terms[type];
    this.title.text = title;
    this.content.text = sections
      .map(([heading, text]) => `<size=36><b>${heading}</b></size><br/>${text}`)
      .join('<br/><br/>');
    this.popNode!.height = Math.min(this.content.node.height + FRAME, stage.visible.height - MARGIN);
  }
}
