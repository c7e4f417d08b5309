import { MultiTabContent } from '#ui/tabs/multi-tab-base';

/** A page of the dialog in which players find a guild. It keeps its state while another one shows. */
export abstract class JoinPage extends MultiTabContent {
  /** Hook: the player is in a guild. */
  sucCb: () => void = () => {};
  private isInit = false;

  override init(): void {
    if (this.isInit) return;
    this.isInit = true;
    this.begin();
  }

  /** The page shows for the first time. */
  protected abstract begin(): void;
}
