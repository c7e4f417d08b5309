/*
 * Makes the sticker and ties cheer cards to its life. On start it first follows a card that was
 * kept before the sticker existed, and then listens for those that come later.
 */
import { ActEntranceComp } from '#live/entrance/act-entrance-comp';
import { figureSticker } from '#live/entrance/figure-sticker';
import { stickerPrefab } from '#live/entrance/sticker';
import type { Spine } from '#ui/mascot/spine';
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
    this.figure.play('idle', 0);
    cards.judgeCheer();
    // A card from the event is passed on directly; without an argument judgeCheer would take the
    // pending one.
    ShareCardInEvent.on((query) => cards.judgeCheer(query), this);
  }
}

export default stickerPrefab(() => {
  const look = { name: '咪波矿场', paint: 'mint' } as const;
  const { node, mainBtn, remainTimeLabel, spine } = figureSticker(look, 'mibo-rally/spine/entrance');
  return node.add(MiboRallyMainBtn, { mainBtn, remainTimeLabel, figure: spine }).node;
});
