/*
 * Shows a large ship: a hull with one crew figure and one face per member. `fleetItem` builds the
 * nodes with the hull squeezed to no width, `build` fills them whenever `initBoat` brings data,
 * and `ready` or `immediatelyReady` then brings the ship into view. The seat number ties it all
 * together: the same index in `playerList`, `crewItems` and `allAvatarNode` means the same member.
 * `build` may reorder `playerList` in place, so read seats from that list only after it has run.
 */
import { Node, tween } from '#engine';
import { isOwnUser } from '#live/guild-race/race-record';
import { rivalsDelay, showFaces, whenCrewIsReady } from '#live/guild-race/seated-mibo';
import { avatar } from '#ui/avatar/avatar-views';
import { CommonPlayerAvatar } from '#ui/avatar/common-player-avatar';
import { HeadAtlasDialogBase } from '#ui/avatar/head-atlas-dialog-base';
import { tag } from '#ui/kit';
import { StarFleetBaseConfig as config } from '../race/base-config';
import { part } from '../race/parts';
import { crewItem, type StarFleetRankFleetCrewItem } from './crew-item';
import { fleetBody, type StarFleetRankFleetBody } from './fleet-body';
import { StarFleetView } from './fleet-view';

/**
 * The faces sit outside the scaled hull, so seat positions must be multiplied by this to line up
 * with them.
 */
const BOAT_SCALE = 0.8;

/** A large ship, with every member aboard in their costume and beneath their face. */
export class StarFleetRankFleetItem extends StarFleetView {
  fleetBody!: StarFleetRankFleetBody;
  playersContainer!: Node;
  crewAvatarContainer!: Node;
  headAtlas!: HeadAtlasDialogBase;
  readonly crewItems: StarFleetRankFleetCrewItem[] = [];
  readonly allAvatarNode: Node[] = [];

  protected readonly flameSize = { width: 222, height: 72 };

  /** The node of the body and the faces, which hover together. */
  getFleetNode(): Node {
    return this.fleetBody.node.parent!;
  }

  getAvatarArr(): readonly Node[] {
    return this.allAvatarNode;
  }

  getBoatOffset(): number {
    return this.fleetBody.GetFleetWidth() * BOAT_SCALE;
  }

  /**
   * The player's ship starts at once, a rival's after a delay. For a rival the promise resolves as
   * soon as that delay is set, before the ship appears, so wait for `onShown` if the body must be
   * there.
   */
  async ready(onShown: () => void): Promise<void> {
    await whenCrewIsReady(this, this.crewItems);
    if (this.isUserBoat) this.playPlayersDisappearAni(onShown);
    else this.scheduleOnce(() => this.playPlayersDisappearAni(onShown), rivalsDelay(config.maxPlayersAmountInOneBoat));
  }

  immediatelyReady(): void {
    this.showFleetBody();
    for (const member of this.crewItems) member.immediatelyDisappear();
    for (const face of this.allAvatarNode) face.scale = 1;
  }

  showFleetBody(): void {
    this.fleetBody.node.scale = BOAT_SCALE;
    this.changeFleetTailEffect(false);
  }

  override playArriveAni(isSettle: boolean): void {
    if (isSettle && this.curBoatData.rank === 1) for (const member of this.crewItems) member.playCheerAni();
  }

  protected build(): void {
    const { playerList, fleetId } = this.curBoatData;
    this.fleetBody.InitFleetBody(config.maxPlayersAmountInOneBoat, fleetId);
    const own = this.isUserBoat ? playerList.findIndex(({ userID }) => isOwnUser(userID)) : -1;
    // The inner `splice` runs first, so `userSeatIndex` counts in the list without the player. If
    // it were 1, [a, b, c, me] would become [a, me, b, c].
    if (own >= 0) playerList.splice(config.userSeatIndex, 0, ...playerList.splice(own, 1));

    // New data may bring a smaller crew. Surplus nodes are destroyed here, and the `??=` below
    // reuse the others and create those that are missing.
    for (const { node } of this.crewItems.splice(playerList.length)) node.destroy();
    for (const face of this.allAvatarNode.splice(playerList.length)) face.destroy();
    this.headAtlas.clear();
    for (const [seat, player] of playerList.entries()) {
      const { x, y } = this.fleetBody.GetSeatPosition(seat);
      this.crewItems[seat] ??= crewItem(this.playersContainer);
      this.crewItems[seat].node.setPosition(x, y);
      this.crewItems[seat].init(player, seat, Math.ceil(playerList.length / 2));

      this.allAvatarNode[seat] ??= crewAvatar(this.crewAvatarContainer);
      const face = this.allAvatarNode[seat];
      const isOwn = isOwnUser(player.userID);
      // A seat at x 120 puts its face at (120 - 20) * 0.8 = 80.
      const place = { x: (x - 20) * BOAT_SCALE, y: (y + config.avatarYOffset) * BOAT_SCALE };
      face.set({ ...place, scale: 0, zIndex: Number(isOwn) });
      face.get(CommonPlayerAvatar)!.init(player.avatar, 0, isOwn, this.headAtlas);
    }
  }

  /** The body unfolds, and the crew pops up: the player first, and the others later. Then all faces show. */
  private playPlayersDisappearAni(onShown: () => void): void {
    const { boatShowDuration, userShowDelay, onceDelay } = config.showAniConfig;
    tween(this.fleetBody.node)
      .to(boatShowDuration, { scaleX: BOAT_SCALE }, { easing: 'elasticOut' })
      .call(() => {
        onShown();
        this.showFleetBody();
      })
      .start();
    // With a show time of 0.5, a step of 0.1 and a user delay of 0.3, seat 2 waits 0.7 on a
    // rival's ship and 1.0 on the player's. Seat 0 waits 0.5 on both.
    for (const [seat, member] of this.crewItems.entries())
      member.disappear(boatShowDuration + seat * onceDelay + (this.isUserBoat && seat > 0 ? userShowDelay : 0));
    showFaces(this.allAvatarNode, this.isUserBoat);
  }
}

function crewAvatar(parent: Node): Node {
  const node = parent.addChild(new Node('face'));
  const avatarNodeArray = [avatar(node, 27)];
  const selfTipNode = tag(node, '我', 'sun', { name: 'self-tip', x: 72, y: -8, scale: 0.8 }).node;
  return node.add(CommonPlayerAvatar, { avatarNodeArray, selfTipNode }).node;
}

/** Builds a ship that is invisible until `ready` is called. Needs the atlases `fleet-race` and `guild-race`. */
export function fleetItem(parent: Node): StarFleetRankFleetItem {
  const node = parent.addChild(new Node({ name: 'fleet', height: 180, anchorX: 1 }));
  // Only this node moves up and down. The card's container hangs on the outer node, so the card
  // stays level while the ship hovers.
  const hover = node.addChild(new Node('hover'));
  const body = fleetBody(hover.addChild(new Node({ name: 'body', scaleX: 0, scaleY: BOAT_SCALE })));
  const particleNode = body.fleetBody.fleetParticleContainer;
  particleNode.active = false;
  part(particleNode, 'flame', { anchorX: 1 });
  return node.add(StarFleetRankFleetItem, {
    ...body,
    particleNode,
    crewAvatarContainer: hover.addChild(new Node('faces')),
    // The card hangs below the crew.
    rankCardContainer: node.addChild(new Node({ name: 'card-place', y: -96 })),
    headAtlas: node.add(HeadAtlasDialogBase, { atlasConfig: { x: 256, y: 48 } }),
  });
}
