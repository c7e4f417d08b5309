import { Audio } from '#core/sound/audio';
import { Component, Node, type NodeFields, tween } from '#engine';
import { PlanetGameType } from '#messages/planet-game';
import { showPicture } from '#ui/loaded-picture';
import { bounce } from '#ui/motion';

/** The pictures of each game's props, by the prop's number. */
const pictures: Partial<Record<PlanetGameType, Record<number, string>>> = {
  [PlanetGameType.Invalid]: { 1: 'prop_remove', 2: 'prop_cancel', 3: 'prop_random' },
  [PlanetGameType.Zandor]: { 0: 'prop_cue', 1: 'prop_random' },
};

/** A prop that the player got. It jumps for joy, flies to its button, and is gone. */
export class PropPrefab extends Component {
  propImage!: Node;

  /**
   * Shows a prop of a game, which is the match when left out. Calls `cb` when the prop has arrived, or at once when its
   * button is gone.
   */
  showWithType(propType: number, targetNode: Node, cb?: () => void, gameType = PlanetGameType.Invalid): void {
    const { node } = this;
    if (!node.isValid || !node.parent || !targetNode.isValid) {
      cb?.();
      return;
    }
    const { x, y } = node.parent.toLocal(targetNode.worldPosition);
    const name = pictures[gameType]?.[propType];
    if (name) void showPicture(this.propImage, `rewardIcon/${name}`);
    tween(node)
      .to(0.05, { scale: 1.1 })
      .to(0.05, { scale: 1 })
      .to(0.05, { scale: 0.9 })
      .delay(0.05)
      .to(0.1, { angle: 10 })
      .to(0.1, { angle: -10 })
      .to(0.1, { angle: 0 })
      .to(0.2, { x, y, scale: 0 })
      .call(() => {
        node.destroy();
        if (targetNode.isValid) bounce(targetNode);
        Audio.playAudioMusic('audio/sound/pop-fly-end.mp3');
        cb?.();
      })
      .start();
  }
}

/** A prop for one flight. */
export function propPrefab(parent: Node, fields?: NodeFields): PropPrefab {
  const node = parent.addChild(new Node({ name: 'prop', ...fields }));
  return node.add(PropPrefab, { propImage: node.addChild(new Node({ name: 'image', width: 200, height: 200 })) });
}
