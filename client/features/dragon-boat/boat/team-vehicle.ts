/*
 * Joins a racing boat to its team card, so that rank and score show beside the vehicle. `initBoat`
 * wires the crew's score to the flying drinks and fills the card. After that each frame moves the
 * vehicle in `onUpdate`, then `onLateUpdate` redraws a risen score and places the card and the
 * drinks. `teamParts` builds the nodes that a vehicle needs for this.
 */
import { assets, type Node, tween } from '#engine';
import { EdgeCard, edgeCard } from '#live/guild-race/edge-card';
import { type FlyingScore, flyingScore } from '#live/guild-race/flying-score';
import { UiButton } from '#ui/dialog';
import { picture } from '#ui/kit';
import { popIn } from '#ui/motion';
import { DragonBoatBaseConfig } from '../room/base-config';
import type { DragonBoatBoatData } from '../room/room-model';
import { RaceVehicle } from './race-vehicle';

const DRINK = 'dragon-boat/drink';
const LATE_POP = { delay: 0.8, seconds: 1, easing: 'elasticOut' } as const;

/** A team's card. The card of the player's team has a button, which lies above all vehicles and follows the card. */
export class DragonBoatRaceCard extends EdgeCard {
  teamInfoBtnNode: Node | null = null;

  updateRank(rank: number): void {
    this.showPlace(rank);
  }

  showTeamInfoBtn(): void {
    if (this.teamInfoBtnNode) popIn(this.teamInfoBtnNode, LATE_POP);
  }

  proxyLateUpdate(): void {
    const { node, teamInfoBtnNode: button } = this;
    const vehicle = node.parent!;
    const track = vehicle.parent!;
    // Comes before the button is placed, so that the button follows the card's position of this
    // frame.
    this.keepOnScreen(vehicle.x + track.x);
    // The button lies outside the vehicle and the track, so the offsets of both are added: a card
    // at x 250 in a vehicle at 100 on a track at -200 puts it at 180.
    if (button?.active) button.setPosition(node.x + vehicle.x + track.x + 30, node.y + vehicle.y + track.y + 78);
  }
}

/** A vehicle in the race, with the card to which its crew's points fly. */
export abstract class TeamVehicle extends RaceVehicle {
  /** Runs after the scene has moved its camera, because the card's place depends on it. */
  static override readonly order = 1;

  rankCard!: DragonBoatRaceCard;
  scoreMgr!: FlyingScore;
  likeBtn!: UiButton;

  /**
   * Needs a real `boat`, although the type allows undefined. The base class runs first, because
   * the crew's faces are read right after it.
   */
  override initBoat(boat: DragonBoatBoatData | undefined, recorded?: DragonBoatBoatData): void {
    super.initBoat(boat, recorded);
    const { rankCard, scoreMgr, crewScore } = this;
    const faces = this.crew.allAvatarNodeArr;
    scoreMgr.init(DragonBoatBaseConfig.maxPlayersAmountInOneBoat);
    // With 8 faces, seats 0 to 7 pass and 8 doesn't. `onLaunch` looks up its face without a check,
    // so it holds only for seats that pass here.
    crewScore.hasSeat = (seat) => seat < faces.length;
    crewScore.onLaunch = (seat) => scoreMgr.spawnAFlyScore(faces[seat]!);
    rankCard.showTeam(this.isUserBoat, boat!.planetId, boat!.planetName);
    rankCard.updateRank(this.curTurnRank);
    this.renderScore();
  }

  override updateRank(rank: number): void {
    super.updateRank(rank);
    // Before the boat's data is there the card is left alone. `initBoat` puts the current rank on
    // it later.
    if (this.curBoatData) this.rankCard.updateRank(rank);
  }

  override immediatelyReady(): void {
    super.immediatelyReady();
    this.rankCard.playShowAni();
  }

  override immediatelyToFinishPos(isSettlement: boolean, x: number): number {
    const end = super.immediatelyToFinishPos(isSettlement, x);
    // Draws the score at once, without waiting for `rise` to report a change in a later frame.
    this.renderScore();
    return end;
  }

  showTeamInfoBtn(): void {
    if (this.isUserBoat) this.rankCard.showTeamInfoBtn();
  }

  /** Shows the like button beside the card, which makes room for it. */
  showLikeBtn(): void {
    if (!this.isUserBoat) return;
    const {
      rankCard: card,
      likeBtn: { node: like },
    } = this;
    const cardXInParent = this.cardBesideLike();
    tween(card).to(0.6, { cardXInParent }, { easing: 'sineOut' }).start();
    // The button goes straight to its place beside the card's final position, not its present one.
    // With the card at 100 and widths of 200 and 60, that is 100 + 130 + 10 = 240. Its pop waits
    // 0.8 seconds, by which time the card's slide of 0.6 is over.
    like.setPosition(cardXInParent + (card.node.width + like.width) / 2 + 10, card.node.y);
    popIn(like, LATE_POP);
  }

  /**
   * Gives the x, in the card's parent, to which the card slides to make room for the like button.
   */
  protected abstract cardBesideLike(): number;

  protected renderScore(): void {
    this.rankCard.updateScore(this.crewScore.curActScore);
  }

  protected override onUpdate(seconds: number): void {
    this.move(seconds);
  }

  protected override onLateUpdate(): void {
    if (this.crewScore.rise()) {
      this.rankCard.playFloatAni();
      this.renderScore();
    }
    // The card moves before the drinks do, since their target is the score icon on it.
    this.rankCard.proxyLateUpdate();
    this.scoreMgr.proxyLateUpdate();
  }
}

export function teamParts(node: Node): Pick<TeamVehicle, 'rankCard' | 'scoreMgr' | 'likeBtn'> {
  const places = [0, 1, 2].map((place) => assets.picture(`dragon-boat/place-${place}`));
  const rankCard = edgeCard(node, DragonBoatRaceCard, { scorePicture: DRINK, places }, { x: 250, y: 250 });
  // Starts hidden, and stays so until `showLikeBtn` pops it in.
  const likeBtn = picture(node, 'dragon-boat/like', { name: 'like', active: false }).node.add(UiButton);
  const scoreMgr = flyingScore(node, DRINK, rankCard.scoreIcon);
  // The drinks fly behind the card, so that its name can be read.
  scoreMgr.node.siblingIndex = rankCard.node.siblingIndex;
  return { rankCard, likeBtn, scoreMgr };
}
