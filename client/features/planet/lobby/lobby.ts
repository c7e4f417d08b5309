/*
 * Assembles the lobby's node tree and wires its components together. `lobby` gets the room's nodes
 * first and adds to them, then creates the chat, the walks and the welcome in that order, because
 * each is handed to those after it. They share one `state` with the member items, and so see the
 * same members and the same queue. `PlanetLobby` comes last, since it takes all three along with a
 * factory for new members.
 */
import { assets, Node, Particles } from '#engine';
import { HeadAtlasDialogBase } from '#ui/avatar/head-atlas-dialog-base';
import { picture } from '#ui/kit';
import { crowdMibo } from '#ui/mascot/crowd-mibo';
import { swing } from '#ui/motion';
import { Place } from '#ui/place';
import { colours } from '#ui/theme';
import { infoBoard } from '../board/info-board';
import { uplevelHint } from '../level/uplevel-hint';
import { memberFigure } from '../room/member-figure';
import { type Room, room, STATUE } from '../room/room';
import { depthAt } from '../room/seats';
import type { PlanetUi } from '../scene/planet-ui';
import { PlainFurniture } from './plain-furniture';
import { PlanetLobby } from './planet-lobby';
import { PlanetLobbyChat } from './planet-lobby-chat';
import { PlanetLobbyMemberItem } from './planet-lobby-member-item';
import { PlanetLobbyMiboMove } from './planet-lobby-mibo-move';
import type { PlanetLobbyState } from './planet-lobby-state';
import { PlanetLobbyWelcome } from './planet-lobby-welcome';
import { welcomeLight } from './welcome-light';

/** What the lobby hands to other features' views. */
interface LobbyParts extends Room {
  state: PlanetLobbyState;
  /** The bars, which an editor may hide. */
  ui: Node;
  /** For the statue, on the round place in the garden. It drops in when the lobby opens. */
  donationNode: Node;
}

declare module '#ui/place' {
  interface Places {
    /** Over the garden and beneath the bars. The origin is the middle of the screen. */
    'planet/room': LobbyParts;
  }
}

/** Builds the lobby onto the node of its state. */
export function lobby(state: PlanetLobbyState, lobbyUIMgr: PlanetUi): void {
  const { node } = state;
  const parts = room(node);
  const { garden, tables, positions, boardPlace } = parts;
  // The furniture appears only once its configuration has loaded, which is after `lobby` has
  // returned.
  node.add(PlainFurniture, { positions });
  infoBoard(boardPlace);
  uplevelHint(boardPlace, state);
  // Mibos get their depth from `depthAt` too, so the statue and the mibos are sorted by the same
  // rule.
  const plinth = garden.addChild(new Node({ name: 'plinth', ...STATUE, zIndex: depthAt(STATUE.y) }));
  const donationNode = plinth.addChild(new Node('statue'));
  const host = { ...parts, state, ui: lobbyUIMgr.node, donationNode };
  // Bubbles are placed by the mibos' positions in the garden, so this layer has to share the
  // garden's y. A mibo at y 100 gets its bubble at 187.422 in here.
  const lobbyChat = node.addChild(new Node({ name: 'bubbles', y: garden.y })).add(PlanetLobbyChat, { state });
  node.addChild(new Node('guests')).add(Place<'planet/room'>, { at: 'planet/room', host });

  const lobbyMiboMove = node.add(PlanetLobbyMiboMove, { state, lobbyChat, tablesNodeArray: tables });
  // Table ids start at 1, because `PlanetLobbyMiboMove` uses 0 for no table. The zone of index 0
  // calls `onTouchTable(1)`, which finds its table again at `tablesNodeArray[0]`.
  for (const [index, { x, y }] of tables.entries()) {
    // Beneath the mibos of the table, so that a tap on a mibo goes to the mibo.
    const zone = new Node({ name: `table-${index + 1}`, x, y: y + 10, width: 360, height: 280, zIndex: -1000 });
    garden.addChild(zone).on('touchend', () => lobbyMiboMove.onTouchTable(index + 1), lobbyMiboMove);
  }
  node.add(PlanetLobby, {
    state,
    lobbyUIMgr,
    lobbyChat,
    lobbyMiboMove,
    lobbyWelcome: node.add(PlanetLobbyWelcome, { state, lobbyMiboMove, lobbyChat, ...welcomeLight(garden) }),
    headAtlasMgr: node.add(HeadAtlasDialogBase),
    miboSpine: crowdMibo(node.addChild(new Node({ name: 'beat', opacity: 0 })), 0.55),
    newMember: () => member(garden, state),
    donationNode,
  });
}

/**
 * Builds both effects for every figure, since only the item's `init` learns whose mibo it is and
 * destroys the effect that isn't needed.
 */
function member(garden: Node, state: PlanetLobbyState): PlanetLobbyMemberItem {
  const { node, parts } = memberFigure(garden);
  const ownMark = picture(node, 'planet-lobby/own', { name: 'own-mark', y: 134 }).node;
  swing(ownMark, 0.6, { y: 144 }, { y: 134 });
  // Loops because the length of a walk depends on the distance. `clientMoveMibo` starts the dust
  // and `arrive` stops it.
  const moveEff = node.addChild(new Node({ name: 'dust', y: 8, active: false }), 0).add(Particles, {
    picture: assets.picture('planet-lobby/dust'),
    count: 30,
    duration: 1,
    loop: true,
    life: [0.35, 0.6],
    direction: [30, 150],
    speed: [20, 60],
    startSize: [26, 38],
    endSize: 56,
  });
  const changeSKinEff = node.addChild(new Node({ name: 'sparks', y: 50, active: false })).add(Particles, {
    picture: assets.picture('planet/sparkle'),
    tints: [colours.sun, colours.white],
    count: 16,
    life: [0.5, 0.9],
    speed: [70, 150],
    startSize: [26, 40],
    endSize: 10,
  });
  return node.add(PlanetLobbyMemberItem, { state, ownMark, moveEff, changeSKinEff, ...parts });
}
