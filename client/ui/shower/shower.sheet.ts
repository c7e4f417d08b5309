import { Animator, Node, prefab } from '#engine';
import { backdrop, picture } from '#ui/kit';
import * as pieces from './pieces';

/** Each piece at six moments of its round, and the props that fly to their buttons. */
export default prefab(
  () => {
    const sheet = new Node('pieces');
    backdrop(sheet, 'mint', 237);
    for (const [row, make] of Object.values(pieces).entries()) {
      for (let moment = 0; moment < 6; moment++) {
        const piece = sheet.addChild(make());
        piece.setPosition(120 * moment - 300, 520 - 140 * row);
        piece.get(Animator)!.play(undefined, { from: moment * 0.09, speed: 0 });
      }
    }
    for (const [index, prop] of ['remove', 'cancel', 'random', 'cue'].entries()) {
      picture(sheet, `rewardIcon/prop_${prop}`, { x: 180 * index - 270, y: -120, scale: 0.9 });
    }
    return sheet;
  },
  'shower',
  'reward-icon',
);
