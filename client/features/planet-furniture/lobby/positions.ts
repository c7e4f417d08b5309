/*
 * Gives each position of the lobby a frame, a tag and a point for the red dot, and adds the
 * component that draws the piece into the lobby's own nodes. `positions` chooses `floor` or
 * `standing` by the type of the spot, both take their common parts from `framed`, and `wake` comes
 * last. The order of the result is part of the contract with the editor.
 */
import { assets, Node, type NodeFields, Sprite, SpriteWithMask } from '#engine';
import { EPlanetFurnitureType } from '#messages/planet-furniture';
import { UiButton } from '#ui/dialog';
import { fill, picture } from '#ui/kit';
import { colours } from '#ui/theme';
import type { Lobby } from '../guild';
import { PlanetLobbyDressupPos } from './planet-lobby-dressup-pos';
import { PlanetLobbyDressupPosFloor } from './planet-lobby-dressup-pos-floor';

const { Table, Ornaments, Floor } = EPlanetFurnitureType;

type Spot = Lobby['positions'][number];

/** Gives each position of the room its frame. The first three are a table, an ornament and the floor. */
export function positions(parent: Node, lobby: Lobby): PlanetLobbyDressupPos[] {
  const all = lobby.positions.map((spot) =>
    spot.furnitureType === Floor ? floor(parent, spot) : standing(parent, spot),
  );
  // Each type has to occur at least once, or this list would hold undefined. The set then drops
  // the repeats and keeps the order: ornament B, table A, table D and floor C become A, B, C, D.
  const first = [Table, Ornaments, Floor].map((type) => all.find((position) => position.type === type)!);
  return [...new Set([...first, ...all])];
}

function standing(parent: Node, spot: Spot): PlanetLobbyDressupPos {
  const { x, y } = parent.toLocal(spot.node.worldPosition);
  const width = spot.furnitureType === Table ? 216 : 172;
  const { node, parts } = framed(parent, spot, { x, y: y + 62, width, height: 200 }, { y: -96 });
  // As a child of the piece's node, the sheen follows the piece when it hops and scales. Its size
  // is set by `onLateUpdate`, so the sprite must not size itself.
  const sheen = spot.targetArray[0]!.addChild(new Node({ name: 'sheen', anchorY: 0, active: false }));
  sheen.add(SpriteWithMask, { autoSize: false, picture: assets.picture('ui/plain') });
  return wake(node.add(PlanetLobbyDressupPos, { ...parts, sheen }));
}

/** The floor's frame lies beneath all others. Its tag is where the statue stands outside the editor. */
function floor(parent: Node, spot: Spot): PlanetLobbyDressupPos {
  const { node, parts } = framed(parent, spot, { y: -110, width: 744, height: 800, zIndex: -1 }, { y: -14 });
  parts.redDotPoint.setPosition(30, 12);
  const whole = spot.fullPicNode!;
  const sheen = fill(spot.node, colours.white, {
    name: 'sheen',
    width: whole.height,
    height: whole.height,
    anchorY: 1,
    active: false,
  });
  const fullPicSprite = whole.get(Sprite) ?? whole.add(Sprite, { autoSize: false });
  return wake(node.add(PlanetLobbyDressupPosFloor, { ...parts, sheen, fullPicSprite }));
}

function framed(parent: Node, { posId, furnitureType, targetArray }: Spot, box: NodeFields, tagPlace: NodeFields) {
  const node = parent.addChild(new Node({ name: `position-${posId}`, active: false, ...box }));
  const size = { width: node.width, height: node.height };
  const frame = node.addChild(new Node({ name: 'select-frame', ...size }));
  picture(frame, 'planet-dressup/frame', size);
  // The dot's point lies 12 in from the top and right edges: for a table of 216 by 200 that is x
  // 96 and y 88. The floor moves it afterwards.
  const parts = {
    selectFrame: frame.add(UiButton, { defaultAnim: false }),
    changeTag: picture(node, 'planet-dressup/change', { name: 'change-tag', ...tagPlace }).node,
    redDotPoint: node.addChild(new Node({ name: 'dot-point', x: size.width / 2 - 12, y: size.height / 2 - 12 })),
  };
  return { node, parts: { posId, furnitureType, targetArray, ...parts } };
}

/** The lobby runs already, so a position stays inactive until it has all its parts. */
function wake(position: PlanetLobbyDressupPos): PlanetLobbyDressupPos {
  // Activation leads to `onLoad`, which reads `targetArray[0]` and would fail without the parts.
  position.node.active = true;
  return position;
}
