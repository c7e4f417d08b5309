/*
 * Builds a task's card out of nodes and hands the parts to DialogPlanetTaskItem, which fills in
 * the texts, stars and colours. Some node names are part of the contract: the clip reaches the
 * stars and the stamp by path, and the component finds two backgrounds by name.
 */
import { Animator, assets, type Clip, Layout, Node, type NodeFields } from '#engine';
import { button, picture, text } from '#ui/kit';
import { faded, texts } from '#ui/theme';
import { pin } from '../board';
import { DialogPlanetTaskItem } from './dialog-planet-task-item';

/** The cards' angles. No two cards hang alike. */
const ASKEW = [1.2, -1.4, -1, 1.3];

/** The card gets its stamp. */
const finished: Clip = {
  seconds: 0.3,
  nodes: {
    'content/stars': { active: [[0, false]] },
    stamp: {
      active: [[0, true]],
      opacity: [
        [0, 0],
        [0.15, 255],
      ],
      scale: [
        [0, 1.8],
        [0.3, 1, 'backOut'],
      ],
    },
  },
};

/** A paper card under a pin of one of four colours. */
export function taskCard(parent: Node, colour: number, fields?: NodeFields): DialogPlanetTaskItem {
  // A caller's name replaces this one. The clip's paths start below this node, so they still hold.
  const node = new Node({ name: 'card', ...fields });
  const contentNode = node.addChild(new Node('content'));
  picture(contentNode, 'planet-task/card', { name: 'card_bg', angle: ASKEW[colour] });
  const track = picture(contentNode, 'ui/track', { y: 80, width: 237, height: 36 }).node;
  // Two nodes, because the clip hides the outer one while the layout arranges the stars in the
  // inner one.
  const starContentNode = contentNode.addChild(new Node({ name: 'stars', y: -4 }));
  const row = starContentNode.addChild(new Node('star_content'));
  picture(contentNode, 'planet-task/patch', { name: 'exp_tip_bg', y: -66, width: 246, height: 70 });
  text(contentNode, '任务奖励', faded(texts.mark), { y: 38 });
  // Hangs beside the content, not in it, and stays hidden until the clip shows it.
  const stamp = picture(node, 'planet-task/stamp', {
    name: 'stamp',
    y: -3,
    angle: 5,
    active: false,
    width: 136,
    height: 48,
  }).node;
  text(stamp, '已获得', { ...texts.note, colour: 0x2f7d62 });
  pin(node, colour, { y: 174 });
  // The fill starts 4 units inside the track, at -118.5 + 4 = -114.5. At its full width of 229 it
  // ends at 114.5, which leaves 4 units on the right as well.
  const card = node.add(DialogPlanetTaskItem, {
    contentNode,
    starContentNode,
    alreadyGetTipNode: stamp,
    gameSign: node.addChild(new Node({ name: 'game', x: -124, y: 166, width: 58, height: 58, angle: 10 })),
    taskTitleTipLabel: text(contentNode, '', texts.line, { y: 126, width: 250, height: 42, overflow: 'shrink' }),
    taskProgressNode: picture(track, 'ui/fill', { anchorX: 0, x: -114.5, height: 28 }).node,
    taskFinishAmountLabel: text(track, '', texts.label),
    starNodeArray: Array.from({ length: 6 }, () => picture(row, 'planet-task/star', { name: 'star' }).node),
    starLayout: row.add(Layout, { spacingX: -2 }),
    taskExpRewardTipLabel: text(contentNode, '', texts.mark, { y: -50 }),
    taskContributionRewardTipLabel: text(contentNode, '', texts.mark, { y: -82 }),
    funBtn: button(contentNode, '', { name: 'go', size: 'small', y: -138, width: 190 }),
    darkButton: assets.picture('planet-task/dark-button'),
    animator: node.add(Animator, { clips: { finished } }),
  });
  // Joins the parent only when the component has its parts, which its onLoad reads.
  parent.addChild(node);
  return card;
}
