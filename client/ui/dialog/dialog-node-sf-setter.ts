import { Component, type Node, type Picture, Sprite } from '#engine';
import { showPicture } from '#ui/loaded-picture';

/** For dialogs that show the same pictures again and again. Each picture is loaded once, and stays with the dialog. */
export class DialogNodeSfSetter extends Component {
  private readonly kept = new Map<string, Picture>();

  /** Until the picture has loaded, the node shows none, or its last one if `clearFirst` is false. */
  async setNodeSpriteFrame(node: Node, path: string, clearFirst = true): Promise<void> {
    const known = this.kept.get(path);
    if (clearFirst || known) void showPicture(node, '');
    if (known) node.get(Sprite)!.picture = known;
    else if (await showPicture(node, path)) this.keep(path, node.get(Sprite)?.picture);
  }

  private keep(path: string, picture: Picture | null | undefined): void {
    if (!picture || !this.isValid || this.kept.has(path)) return;
    this.kept.set(path, picture.addRef());
    this.whenGone(() => picture.decRef());
  }
}
