import { formatSize } from '#core/text/str-utils';
import { Component, type Label, Node, type NodeFields } from '#engine';
import { avatar } from '#ui/avatar/avatar-views';
import { UiButton } from '#ui/button/ui-button';
import { picture, pressable, text } from '#ui/kit';
import { texts } from '#ui/theme';
import { MiboRallyNewUtils } from '../../utils/mibo-rally-new-utils';
import { leadToCard } from './mibo-rally-head';
import { image } from './pictures';

const LEAST_NAME = 60;
const MARGIN = 22;
const HEAD_ROOM = 40;
const HEAD = 60;

/** The board with the name of a ground's owner. The view that uses it puts the face into `headNode`. */
export class MiboRallyNameBg extends Component {
  boardBgNode!: Node;
  nickNameLabel!: Label;
  headNode: Node | null = null;
  /** The board grows to the left, and has the face at that end. */
  isLeftArrow = false;

  init(player: { fid: string; nickname: string } | undefined, words?: string): void {
    const { boardBgNode: board, nickNameLabel: label, headNode: head } = this;
    label.text = words ?? formatSize(MiboRallyNewUtils.instance.formatNickname(player), 7);
    board.width = Math.abs(label.node.x - board.x) + Math.max(label.node.width, LEAST_NAME) + MARGIN;
    if (!head) return;
    if (this.isLeftArrow) {
      board.width += HEAD_ROOM;
      head.x = board.x - board.width + HEAD_ROOM;
    }
    leadToCard(head.get(UiButton)!, player?.fid);
  }
}

/** Builds the board. It begins at its node and grows to the right, or ends there and grows to the left. */
export function nameBg(parent: Node, { isLeftArrow = false } = {}, fields?: NodeFields): MiboRallyNameBg {
  const node = parent.addChild(new Node({ name: 'name-bg', ...fields }));
  const anchorX = Number(isLeftArrow);
  const board = picture(node, image('name-board'), { name: 'board', anchorX }).node;
  const nickNameLabel = text(board, '', texts.note, { name: 'name', x: isLeftArrow ? -18 : HEAD + 2, y: 3, anchorX });
  // At the left end the face must stay within the room that the board makes for it.
  const headNode = avatar(board, HEAD, { name: 'head', x: HEAD / 2 - 4, y: 2, scale: isLeftArrow ? 0.74 : 1 });
  pressable(headNode);
  return node.add(MiboRallyNameBg, { boardBgNode: board, nickNameLabel, headNode, isLeftArrow });
}
