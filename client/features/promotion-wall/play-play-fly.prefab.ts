import { Node, prefab, tween } from '#engine';
import { UiDialog } from '#ui/dialog';
import { caption, panel } from '#ui/kit';
import { gameIcon } from './cards/wall-card';
import { PlayPlayBtnScale } from './play-play-manager';
import type { GamePlayModel } from './wall-list';

interface FlyData {
  /** Where the icon flies to. */
  nodeBtnPlay?: Node;
  itemData?: GamePlayModel;
  /** The dog, which gulps when the icon arrives. */
  nodeDog?: Node;
  callBack?: (entry: GamePlayModel) => void;
}

declare module '#core/res-config' {
  interface Dialogs {
    playPlayFly: FlyData;
  }
}

/** Shows a game's icon, which then flies to the hall's dog. */
class PlayPlayFly extends UiDialog<FlyData> {
  override async init({ nodeBtnPlay, itemData, nodeDog, callBack }: FlyData): Promise<void> {
    this.node.destroyChildren();
    if (!itemData || !nodeBtnPlay) return this.close();
    await this.flyIcon(itemData, nodeBtnPlay);
    if (nodeDog?.isValid) {
      tween(nodeDog).delay(0.05).to(0.2, { scale: 1.2 }).to(0.2, { scale: PlayPlayBtnScale }).start();
      await this.wait(0.45);
    }
    callBack?.(itemData);
    this.close();
  }

  /** `PlayPlayFlyIcon`. Resolves when the icon is well on its way, before it arrives. */
  private async flyIcon(entry: GamePlayModel, target: Node): Promise<void> {
    const icon = this.node.addChild(new Node('card'));
    panel(icon, 204, 210);
    gameIcon(icon, entry, 160, { y: 4 });
    caption(icon, entry.name ?? '', { y: -110 });
    await tween(icon).delay(0.1).to(0.1, { scale: 1.5 }).to(0.1, { scale: 1 }).delay(0.2).start();
    const place = target.isValid ? this.node.toLocal(target.toWorld({ x: 0, y: 0 })) : {};
    tween(icon)
      .to(0.5, { ...place, scale: 0.5 }, { easing: 'quadOut' })
      .call(() => icon.destroy())
      .start();
    await this.wait(0.2);
  }
}

export default prefab(() => new Node('play-play-fly').add(PlayPlayFly).node, 'promotion-wall');
