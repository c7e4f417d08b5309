/*
 * Runs the dialog of a won game as a timed sequence. `init` fills in the time and the beaten
 * players, then starts the title, the swimmer and the wait for the buttons side by side. The
 * rewards hang on the swimmer through `overFunc`, the buttons on a fixed delay.
 */
import { use } from '#core/feature';
import { clearTimeText } from '#core/text/time-texts';
import { type Label, Node, prefab } from '#engine';
import { ERaceCarMissionType } from '#messages/race-car';
import type { UiButton } from '#ui/dialog';
import { ItemDataManager } from '#ui/item/item-data-manager';
import { button, ribbon, text } from '#ui/kit';
import { bounceIn } from '#ui/motion';
import { texts } from '#ui/theme';
import { RaceCar } from '../../race-car/race-car.api';
import { animalSkin, scenery } from '../ring/figures';
import type { WinData } from '../stack-card.api';
import { EndPop, endParts } from './end-pop';

/** The dialog of a won game. It shows the rewards when the swimmer has reached the finish. */
class StackCardWinPop extends EndPop<WinData> {
  title!: Node;
  timeLabel!: Label;
  backBtn!: UiButton;

  override init({ time, items, backFunc }: WinData): void {
    this.timeLabel.text = clearTimeText(time);
    this.closeWith(this.backBtn, backFunc);
    this.tellBeaten('won', '成功上岸');
    const overFunc = (): void => {
      // A win without items skips the animation, but the race car mission below is claimed all the
      // same.
      if (items.length > 0) void ItemDataManager.instance.showBookedAni(items);
      use(RaceCar)?.reqClaimRaceCarMissionReward(ERaceCarMissionType.ERaceCarStackCard);
    };
    bounceIn(this.title);
    // For a pass the bar swims to 0.8 in 2 seconds and to 1 in another 0.3, whatever `schedule`
    // says.
    void this.runBar({ isPass: true, schedule: 1, overFunc });
    // The swimmer needs about 2.9 seconds after its bar has bounced in, so 4.4 leaves time for the
    // rewards to start before the buttons come.
    void this.showBottomBtns(4.4);
  }
}

/** The animals that cheer on the title: x, y, animal, ring. */
const RESCUED = [
  [-262, 36, 7, 3],
  [262, 36, 11, 4],
  [-140, 122, 4, 1],
  [140, 122, 8, 3],
  [0, 146, 2, 2],
] as const;

export default prefab(() => {
  const { node, parts } = endParts('stack-card-win-pop');
  const title = node.addChild(new Node({ name: 'title', y: 370 }));
  for (const [x, y, animal, colour] of RESCUED) {
    // The tilt grows with the distance from the middle: x 262 gives about -18.7 degrees, x -262
    // the same the other way, and x 0 none.
    const place = title.addChild(new Node({ name: 'rescued', x, y, scale: 0.9, angle: -x / 14 }));
    scenery(place, 'ring', 'Ring/Idle', `Ring${colour}`);
    scenery(place, 'animal', 'Ani/Partytime', animalSkin(animal));
  }
  ribbon(title, '成功上岸', { paint: 'coral', style: texts.sign, width: 440, height: 150 });
  text(title, '恭喜你', texts.title, { y: -122 });
  const timeLabel = text(node, '', texts.bare, { y: -204 });
  const backBtn = button(node, '返回首页', { size: 'large', y: -350, active: false }).button;
  const shareBtn = button(node, '晒一下', { paint: 'mint', y: -490, active: false }).button;
  // `shareBtn` is left out of `buttons` because `showBottomBtns` adds it only when sharing is
  // possible.
  return node.add(StackCardWinPop, { ...parts, title, timeLabel, backBtn, shareBtn, buttons: [backBtn] }).node;
}, 'stack-card-pops');
