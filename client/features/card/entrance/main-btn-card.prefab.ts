import { Component, Node } from '#engine';
import { ActEntranceComp } from '#live/entrance/act-entrance-comp';
import { sticker, stickerPrefab } from '#live/entrance/sticker';
import { Spine } from '#ui/mascot/spine';
import { CardDataMgr } from '../manager/card-data-mgr';
import { FIRST_SMALL_ENTRANCE } from './card-collect-act';

/** The figure of the large entrance, which shows the cards of the season. */
class CardEntranceComp extends Component {
  cardSpine!: Spine;

  private seasonId = 0;

  protected override onLoad(): void {
    CardDataMgr.instance.eventMgr.onActSeasonChange.on(this.reloadBtnSpine, this);
    this.reloadBtnSpine();
  }

  private reloadBtnSpine(): void {
    const { activityId } = CardDataMgr.instance;
    // A season with the small entrance has no figure, and this large entrance is about to go.
    if (activityId === this.seasonId || activityId >= FIRST_SMALL_ENTRANCE) return;
    this.seasonId = activityId;
    this.node.opacity = 0;
    void this.cardSpine.loadSpine(`spine/card_btn_${activityId}/Card_button`, () => {
      this.node.opacity = 255;
      this.cardSpine.play('animation', 0);
    });
  }
}

export default stickerPrefab(() => {
  const { node, mainBtn, remainTimeLabel, redDot } = sticker({
    name: '咪波卡册',
    picture: 'ui/plain',
    dot: 'game,collect,card',
  });
  // The album needs no ground and no picture. It stands by itself above the sticker's ribbon.
  for (const part of mainBtn.node.children.slice(0, 2)) part.destroy();
  const figure = mainBtn.node.addChild(new Node({ name: 'figure', y: 13, scale: 0.88, zIndex: -1 }));
  figure.add(CardEntranceComp, { cardSpine: figure.add(Spine) });
  redDot.setPosition(62, 64);
  return node.add(ActEntranceComp, { mainBtn, remainTimeLabel }).node;
});
