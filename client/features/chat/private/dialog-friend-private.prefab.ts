/*
 * Builds the node tree of the private chat and hands the parts that change at run time to
 * `DialogFriendPrivate`. Paper, envelope and fixed texts are only placed. The list and the blank
 * sheet go to the `Transcript`, which sits on the list's own node.
 */
import { Node, prefab } from '#engine';
import { chatLengths } from '#schema/chat';
import { avatar } from '#ui/avatar/avatar-views';
import { HeadAtlasDialogBase } from '#ui/avatar/head-atlas-dialog-base';
import { flatList } from '#ui/chat/flat-list';
import { closeButton, picture, text, veil } from '#ui/kit';
import { spinner } from '#ui/loading/spinner';
import { colours, texts } from '#ui/theme';
import { ROW_WIDTH } from '../page/chat-item-views';
import { composer } from '../page/composer';
import { Transcript } from '../page/transcript';
import { DialogFriendPrivate } from './dialog-friend-private';

export default prefab(
  () => {
    const node = new Node('dialog-friend-private');
    veil(node);
    const panel = picture(node, 'chat/paper', { name: 'panel', y: -20 }).node;
    const stamp = picture(panel, 'chat/stamp', { name: 'stamp', x: -262, y: 510, angle: 6 }).node;
    // `as const` keeps 'left' and 'name' as literal types; in a plain object they would widen to
    // string.
    const room = { width: 290, height: 56, align: 'left', overflow: 'name' } as const;
    text(panel, '写给', { ...texts.mark, colour: colours.nightEdge }, { x: -166, y: 530, anchorX: 0 });
    const nameLabel = text(panel, '', texts.heading, { name: 'name', x: -166, y: 486, anchorX: 0, ...room });

    // Starts hidden, so the invitation to write doesn't flash up before it is known that there are
    // no messages.
    const blank = picture(panel, 'chat/writer', { name: 'blank', y: 60, active: false }).node;
    text(blank, '信纸还空着，先打个招呼吧', { ...texts.line, colour: colours.nightEdge }, { y: -170 });
    const list = flatList(panel, ROW_WIDTH, 856, { y: 4 });
    picture(panel, 'chat/envelope', { name: 'envelope', y: -504 });
    // `add` returns the component, so `.node` leads back to the root, which the prefab has to
    // return.
    return node.add(DialogFriendPrivate, {
      popNode: panel,
      closeBtnArray: [closeButton(panel, { x: 316, y: 560 })],
      nameLabel,
      atlasMgr: node.add(HeadAtlasDialogBase),
      head: avatar(stamp, 100, { shape: 'square' }),
      transcript: list.node.add(Transcript, { list, blank }),
      composer: composer(panel, chatLengths.private, { y: -520 }),
      loadNode: spinner(panel),
    }).node;
  },
  'chat',
  'chat-links',
);
