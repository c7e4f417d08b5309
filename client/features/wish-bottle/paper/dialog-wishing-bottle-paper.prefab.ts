/*
 * Builds the paper dialog in layers: the veil, the bottle's animation, the writing on the unrolled
 * paper, and a touch cover on top. Whatever belongs on the paper hangs under `writing`, so it can
 * be shown or hidden as one while the bottle moves. One head atlas serves the comments and the
 * dialog alike.
 */
import { Mask, Node, prefab, ScrollView, TouchBlocker } from '#engine';
import { chatLengths } from '#schema/chat';
import { HeadAtlasDialogBase } from '#ui/avatar/head-atlas-dialog-base';
import { UiButton } from '#ui/dialog';
import { EditBoxCtrl } from '#ui/edit-box-ctrl';
import { button, closeButton, icon, input, picture, text, veil } from '#ui/kit';
import { miboFigure } from '#ui/mascot/figure';
import { texts } from '#ui/theme';
import { bottleFigure } from '../bottle-figure';
import { ownerInfo } from '../wishing-bottle-user-info';
import { BottleComments } from './bottle-comments';
import { DialogWishingBottlePaper, HEADER, PAGE } from './dialog-wishing-bottle-paper';

const WIDTH = 620;
/** The y at which the text begins, on the paper that the bottle unrolls. */
const TOP = 505;

const group = (parent: Node, name: string, y = 0): Node => parent.addChild(new Node({ name, y }));

function comments(parent: Node, atlas: HeadAtlasDialogBase): BottleComments {
  // With `anchorY` 0 the y is the bottom edge, which stays `PAGE` below the top of the text. A
  // change of height therefore moves the upper edge alone.
  const view = parent.addChild(new Node({ name: 'comments', width: WIDTH, y: TOP - PAGE, anchorY: 0 }));
  view.add(Mask);
  // Hangs from its top edge, as `BottleComments` expects: with 300 of older and 200 of newer
  // comments it makes the content 500 high and puts the line at -300.
  const content = view.addChild(new Node({ name: 'content', width: WIDTH, anchorY: 1 }));
  const line = group(content, 'line');
  // The names must keep the order of the variables. All four groups share the line as parent, so
  // heads and words move along with their comments when the line is shifted.
  const [oldCommentLayout, newCommentLayout, headLayer, labelLayer] = ['old', 'new', 'heads', 'labels'].map((name) =>
    group(line, name),
  );
  const paperView = view.add(ScrollView, { content });
  return view.add(BottleComments, {
    paperView,
    atlas,
    line,
    oldCommentLayout,
    newCommentLayout,
    headLayer,
    labelLayer,
  });
}

export default prefab(() => {
  const node = new Node('dialog-wishing-bottle-paper');
  const atlas = node.add(HeadAtlasDialogBase);
  const mask = veil(node);
  const bottleSpine = bottleFigure(node);
  const writing = group(node, 'writing');

  const ruled = writing.addChild(new Node({ name: 'wish', width: WIDTH, y: TOP - HEADER }));
  const bottleTextLine = picture(ruled, 'wish-bottle/rule', { name: 'rule', width: 570, height: 3 }).node;
  // Anchored at its top, so that a longer wish grows downward from `TOP - HEADER`.
  const bottleText = text(ruled, '', texts.body, { width: 560, anchorY: 1, wrap: true, align: 'left' });
  bottleText.lineHeight = 56;
  const said = comments(writing, atlas);

  const commentButtonArea = group(writing, 'buttons', -497);
  // Three buttons of 190 at -205, 0 and 205 leave gaps of 15 and span 600 of the 620.
  const small = { size: 'small', width: 190 } as const;
  const likeBtn = button(commentButtonArea, '', { ...small, name: 'like', paint: 'white', x: -205 });
  picture(likeBtn.node, 'wish-bottle/heart', { x: -48, y: 3 });
  likeBtn.label.node.x = 22;
  // Takes the same place as the button row, so the two groups must not be shown together.
  const commentInputArea = group(writing, 'input-row', -497);
  // The field reaches from -242 to 158, between the back icon, which ends at -250, and the send
  // button, which begins at 168.
  const inputTxt = input(commentInputArea, '输入聊天内容', { x: -42, width: 400 });
  inputTxt.maxLength = chatLengths.comment;
  // Not created inactive, unlike the covers of the list and the delete question: it takes touches
  // from the start, until the dialog switches it off.
  const blockMask = node.addChild(new Node({ name: 'cover', width: 4000, height: 4000 }));
  blockMask.add(TouchBlocker);

  return node.add(DialogWishingBottlePaper, {
    mask,
    bottleSpine,
    writing,
    userInfo: ownerInfo(writing, { x: -50, y: TOP + 4, width: WIDTH - 100 }),
    mibo: miboFigure(writing, { x: 240, y: TOP - HEADER + 2, scale: 0.36 }),
    atlas,
    bottleText,
    bottleTextLine,
    paperView: said.paperView,
    comments: said,
    closeBtn: closeButton(writing, { x: 326, y: 500 }),
    commentButtonArea,
    commentBtn: button(commentButtonArea, '留言', { ...small, paint: 'mint' }).button,
    likeBtn,
    getAgainBtn: button(commentButtonArea, '再捞一个', { ...small, paint: 'sun', x: 205 }).button,
    commentInputArea,
    closeCommentBtn: icon(commentInputArea, 'back', 60, { name: 'close-input', x: -280 }).node.add(UiButton),
    commentInput: inputTxt.node.add(EditBoxCtrl, { inputTxt }),
    commentSendBtn: button(commentInputArea, '发送', { size: 'small', paint: 'mint', x: 238, width: 140 }).button,
    blockMask,
  }).node;
}, 'wish-bottle');
