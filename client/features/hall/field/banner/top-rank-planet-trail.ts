import { assets, Component, type Label, type Node, type Point, type Sprite } from '#engine';
import { C2SS_GetSpaceshipRankInfo, type SpaceshipRankTeam, SS2C_GetSpaceshipRankInfo_Ack } from '#messages/star-fleet';
import { type Answer, ask } from '#net/ask';
import { picture, text } from '#ui/kit';
import { texts } from '#ui/theme';

/** The star fleet's highest division. */
const KINGS = 8;
const PICTURES = 5;
const circleRadian = 2 * Math.PI;

interface Planet {
  sprite: Sprite;
  label: Label;
  radian: number;
}

/** The planets of the best guilds on their orbit, with their names. */
export class TopRankPlanetTrail extends Component {
  /** The planets behind the middle of the orbit, and those in front of it. The layers' origin is that middle. */
  layers!: Record<'back' | 'front', { planets: Node; labels: Node }>;
  /** No wider, so that the names stay between the entrances on both sides. */
  longSide = 156;
  shortSide = 62;
  /** Radians a second. */
  rdnSpeed = 0.3;
  readonly planets: Planet[] = [];

  /** Asks for the best guilds, and tells `done` whether there are any. Without an answer, the old planets stay. */
  async requestPlanetList(done: (hasPlanets: boolean) => void): Promise<Answer<unknown>> {
    const question = new C2SS_GetSpaceshipRankInfo({ level: KINGS });
    const answer = await this.wait(
      ask('POST /mibo/v1/game/spaceship/king_rank', question, SS2C_GetSpaceshipRankInfo_Ack),
    );
    if (answer.ack) this.updatePlanetList(answer.ack.teams);
    done(Boolean(answer.ack?.teams.length));
    return answer;
  }

  updatePlanetList(teams: readonly SpaceshipRankTeam[] = []): void {
    if (teams.length === 0) {
      this.hideAllPlanet();
      return;
    }
    for (const [place, { PlanetName, PlanetId }] of teams.entries()) {
      this.planets[place] ??= this.newPlanet();
      const planet = this.planets[place];
      planet.sprite.picture = assets.picture(`field/planet-${(place % PICTURES) + 1}`);
      planet.label.text = PlanetName || `星球${PlanetId}`;
      planet.radian = (circleRadian * place) / teams.length;
      for (const node of nodesOf(planet)) node.active = true;
    }
    for (const node of this.planets.splice(teams.length).flatMap(nodesOf)) node.destroy();
    this.updatePlanetPos(0);
  }

  hideAllPlanet(): void {
    for (const node of this.planets.flatMap(nodesOf)) node.active = false;
  }

  getPositionByRadian(radian: number): Point {
    return { x: this.longSide * Math.cos(radian), y: this.shortSide * Math.sin(radian) };
  }

  updatePlanetPos(seconds: number): void {
    for (const planet of this.planets) {
      planet.radian = (planet.radian - this.rdnSpeed * seconds) % circleRadian;
      const { x, y } = this.getPositionByRadian(planet.radian);
      const depth = y / this.shortSide;
      const { planets, labels } = this.layers[y > 0 ? 'back' : 'front'];
      if (planet.sprite.node.parent !== planets) {
        planet.sprite.node.moveTo(planets);
        planet.label.node.moveTo(labels);
      }
      for (const node of nodesOf(planet)) node.set({ x, y, scale: 0.8 - 0.2 * depth, opacity: 180 - 75 * depth });
    }
  }

  protected override onUpdate(seconds: number): void {
    this.updatePlanetPos(seconds);
  }

  private newPlanet(): Planet {
    const { planets, labels } = this.layers.front;
    // The name hangs below its planet.
    const room = { width: 170, height: 40, anchorY: 1.6, overflow: 'name' } as const;
    return { sprite: picture(planets, 'field/planet-1'), label: text(labels, '', texts.label, room), radian: 0 };
  }
}

const nodesOf = ({ sprite, label }: Planet): Node[] => [sprite.node, label.node];
