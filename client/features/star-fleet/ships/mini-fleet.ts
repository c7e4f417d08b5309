/*
 * Shows a small ship as a single picture with a flame, without separate crew figures or faces.
 * `miniFleet` builds it with the picture squeezed to no width, `build` chooses the picture for the
 * player's fleet or a rival's, and `ready` or `immediatelyReady` unfolds it and lights the tail.
 */
import { Node, tween } from '#engine';
import { showPicture } from '#ui/loaded-picture';
import { StarFleetBaseConfig as config } from '../race/base-config';
import { FOLDER, part } from '../race/parts';
import { OTHER_FLEET, OWN_FLEET } from '../room';
import { StarFleetView } from './fleet-view';

/**
 * Both the flame's first size and the base of its pulse, so it doesn't jump when the tail starts.
 * At rest it swells to 77 wide, in a boost to 91.
 */
const FLAME = { width: 70, height: 26 };

/** A ship of the highest segment: one small picture. */
export class StarFleetRankMiniFleet extends StarFleetView {
  fleetNode!: Node;
  body!: Node;
  scoreStartNode!: Node;

  protected readonly flameSize = FLAME;
  private avatars: Node[] = [];

  getFleetNode(): Node {
    return this.fleetNode;
  }

  /**
   * Holds the same cabin node once per member. The performer takes the array's length as the
   * number of seats, so three members need three entries, though their points all fly from one
   * place.
   */
  getAvatarArr(): readonly Node[] {
    return this.avatars;
  }

  getBoatOffset(): number {
    return this.body.width;
  }

  /**
   * Unlike the large ship, this one resolves only after the body has unfolded and `onShown` has
   * been called.
   */
  async ready(onShown: () => void): Promise<void> {
    await this.wait(1);
    await tween(this.body).to(config.showAniConfig.boatShowDuration, { scaleX: 1 }, { easing: 'elasticOut' }).start();
    this.changeFleetTailEffect(false);
    onShown();
  }

  immediatelyReady(): void {
    this.body.scaleX = 1;
    this.changeFleetTailEffect(false);
  }

  protected build(): void {
    this.avatars = this.curBoatData.playerList.map(() => this.scoreStartNode);
    void showPicture(this.body, `${FOLDER}/fleet/${this.isUserBoat ? OWN_FLEET : OTHER_FLEET}/legend`);
  }
}

/** Builds a ship that is invisible until `ready` is called. Needs the atlas `fleet-race`. */
export function miniFleet(parent: Node): StarFleetRankMiniFleet {
  const node = parent.addChild(new Node({ name: 'fleet', height: 100, anchorX: 1 }));
  const fleetNode = node.addChild(new Node('hover'));
  const particleNode = fleetNode.addChild(new Node({ name: 'tail', x: -141, y: 2, active: false }));
  part(particleNode, 'flame', { anchorX: 1, ...FLAME });
  return node.add(StarFleetRankMiniFleet, {
    fleetNode,
    particleNode,
    body: part(fleetNode, 'fleet/1/legend', { anchorX: 1, scaleX: 0 }),
    scoreStartNode: fleetNode.addChild(new Node({ name: 'cabin', x: -70, y: 10 })),
    rankCardContainer: node.addChild(new Node({ name: 'card-place', y: -22 })),
  });
}
