/*
 * Fills a dialog with the page of `terms` that `type` picks. Each section becomes a bold heading
 * with its text on the next line, and an empty line parts it from the next.
 */
import type { Label, RichText } from '#engine';
import { UiDialogCloseable } from '#ui/dialog';
import { type TermsPage, terms } from './texts';

export interface PrivacyUserData {
  type: TermsPage;
}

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
  }
}
