/*
 * Ties a rank card to one ship and passes taps on it to the rest of the race. `rankCard` builds
 * the card with its badges and its flying points, `setContainer` then binds it to a ship, and the
 * performer calls `proxyLateUpdate` each frame after that.
 */
import { assets, type Node } from '#engine';
import { EdgeCard, edgeCard } from '#live/guild-race/edge-card';
import { type FlyingScore, flyingScore } from '#live/guild-race/flying-score';
import { StarFleetTouchTeamInfoCardEvent } from '../events';
import { StarFleetBaseConfig as config, StarFleetSegType } from '../race/base-config';
import { FOLDER, SCORE_PICTURE } from '../race/parts';

/** A fleet's place, name and score beside its ship, or at the screen's edge while that is out of sight. */
export class StarFleetRankCard extends EdgeCard {
  /** The points that fly into the card. */
  scoreEffect!: FlyingScore;
  private fleetNode!: Node;
  private fleetContainer!: Node;

  setContainer(fleetNode: Node, fleetContainer: Node, layout: StarFleetSegType): void {
    const { cardOffsetX, cardOffsetY } = config.displayConf[layout];
    this.fleetNode = fleetNode;
    this.fleetContainer = fleetContainer;
    this.cardXInParent = cardOffsetX;
    this.node.setPosition(cardOffsetX, cardOffsetY);
    this.button.onClick(() => StarFleetTouchTeamInfoCardEvent.emit(fleetNode));
  }

  /** `rank` counts from 1. */
  updateRank(rank: number): void {
    this.showPlace(rank - 1);
  }

  proxyLateUpdate(): void {
    // The ship's x is relative to its container, so the container's own shift is added: 900 in a
    // container at -700 gives 200.
    this.keepOnScreen(this.fleetNode.x + this.fleetContainer.x);
    this.scoreEffect.proxyLateUpdate();
  }
}

export function rankCard(parent: Node, screenWidth: number): StarFleetRankCard {
  const { trackCount } = config.displayConf[StarFleetSegType.Legend];
  // Index 0 holds `badge-1`, which is why `updateRank` subtracts 1. The Legend layout's track
  // count sets the number of badges for every card.
  const places = Array.from({ length: trackCount }, (_, index) => assets.picture(`${FOLDER}/badge-${index + 1}`));
  const card = edgeCard(parent, StarFleetRankCard, { scorePicture: SCORE_PICTURE, places });
  return Object.assign(card, { screenWidth, scoreEffect: flyingScore(card.node, SCORE_PICTURE, card.scoreIcon) });
}
