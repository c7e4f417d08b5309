import { ChallengeInfoEvent } from '#core/switches/game-model-data-manager';
import type { Node } from '#engine';

/** Hides an entrance until `isOpen` says yes, and asks again whenever the server's switches have come. */
export function gated(entrance: Node, isOpen: () => boolean | Promise<boolean>): Node {
  const look = async (): Promise<void> => {
    const isShown = await isOpen();
    if (entrance.isValid) entrance.active = isShown;
  };
  entrance.active = false;
  ChallengeInfoEvent.on(look, entrance);
  void look();
  return entrance;
}
