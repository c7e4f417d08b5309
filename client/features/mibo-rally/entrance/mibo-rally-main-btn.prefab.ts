import { Node, prefab } from '#engine';
import { ActEntranceComp } from '#live/entrance/act-entrance-comp';
import { sticker } from '#live/entrance/sticker';
import { Spine } from '#ui/mascot/spine';
import { ShareCardInEvent } from '../../hall/hall.api';
import { CheerCards } from './cheer-cards';
import { test_cheer } from './test-card';

/** The rally's sticker. While it exists, cheer cards lead into the rally. */
class MiboRallyMainBtn extends ActEntranceComp {
  figure!: Spine;
  /** For developers. */
  readonly sendTestCard = test_cheer;

  protected override onStart(): void {
    const cards = CheerCards.instance;
    void this.figure.loadSpine('mibo-rally/spine/entrance');
    this.figure.play('idle', 0);
    cards.judgeCheer();
    ShareCardInEvent.on((query) => cards.judgeCheer(query), this);
  }
}

export default prefab(() => {
  const { node, mainBtn, remainTimeLabel } = sticker({ name: '咪波矿场', picture: 'ui/plain', paint: 'mint' });
  const sign = mainBtn.node.children[1]!;
  const figure = new Node({ name: 'figure', y: sign.y });
  sign.destroy();
  remainTimeLabel.node.parent!.zIndex = 1;
  return node.add(MiboRallyMainBtn, { mainBtn, remainTimeLabel, figure: mainBtn.node.addChild(figure).add(Spine) })
    .node;
}, 'act');
