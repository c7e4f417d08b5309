/*
 * Builds the nodes around a board and hands them over as plain fields, without game logic of its
 * own. `gameUiParts` makes the level sign, the settings button and the row of props, and takes
 * each prop button from `propButton`. The keys it returns match the fields of `GameUiLayerBase`,
 * which later fills in the texts and counts and slides the row.
 */
import { Align, Node } from '#engine';
import { PropType } from '#rules/operation';
import { NotAdIcon } from '#ui/ad-marks';
import { iconButton, pill, redDot, text } from '#ui/kit';
import { BELOW_VERSION } from '#ui/layers/font-tips-layer';
import { faded, type Paint, texts } from '#ui/theme';
import { GameUiItemBtn } from './game-ui-item-btn';
import type { PropKind } from './props';

/** The icon, name, colour and place of each prop. */
const looks: Record<PropKind, { icon: string; name: string; paint: Paint; x: number }> = {
  [PropType.remove]: { icon: 'move-out', name: '移出', paint: 'mint', x: -225 },
  [PropType.cancel]: { icon: 'undo', name: '撤回', paint: 'sun', x: 0 },
  [PropType.random]: { icon: 'shuffle', name: '洗牌', paint: 'coral', x: 225 },
};

function propButton(row: Node, prop: PropKind): GameUiItemBtn {
  const { icon: sign, name, paint, x } = looks[prop];
  const { node, button, face, icon: inner } = iconButton(row, sign, name, { paint, x });
  // The count and the video mark can share this corner, because `setData` shows the count only
  // above 0 and the video only at 0.
  const corner = { x: 44, y: 44 };
  const count = redDot(node, '', corner);
  const video = node.addChild(new Node({ name: 'video', width: 50, height: 50, ...corner }));
  const { imgSprite } = video.add(NotAdIcon);
  return node.add(GameUiItemBtn, { button, faces: [face, inner, imgSprite], count, video });
}

/** Builds everything around a board, and returns the parts that a `GameUiLayerBase` needs. */
export function gameUiParts(node: Node) {
  const level = pill(node, '', { name: 'level', style: texts.body, height: 88 });
  level.node.add(Align, { to: 'screen', top: BELOW_VERSION });
  level.label.node.y = 15;
  const settings = iconButton(node, 'settings', '', { name: 'settings' });
  settings.node.add(Align, { to: 'screen', left: 22, top: BELOW_VERSION });
  const place = node.addChild(new Node({ name: 'props', width: 600, height: 102 }));
  place.add(Align, { to: 'screen', bottom: 40 });
  // `Align` places the parent, so the row is free to slide: `initGameUi` moves its `y` from -260
  // to 0.
  const row = place.addChild(new Node('row'));
  return {
    setUpBtn: settings.button,
    levelSign: level.node,
    levelLabel: level.label,
    dateLabel: text(level.node, '', faded(texts.mark), { y: -21 }),
    row,
    buttons: {
      [PropType.remove]: propButton(row, PropType.remove),
      [PropType.cancel]: propButton(row, PropType.cancel),
      [PropType.random]: propButton(row, PropType.random),
    },
    gifts: node.addChild(new Node('gifts')),
  };
}
