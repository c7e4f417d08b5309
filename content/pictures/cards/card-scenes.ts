import { WINDOW } from '../../album/frames';
import { sceneOf } from '../../album/scenes';
import { seasons } from '../../album/seasons';
import { atlasStep } from '../../build/atlas';

const { width, height } = WINDOW;

/** Each bag has an atlas of its own: only bags that are looked at are fetched. */
export const steps = seasons
  .flatMap(({ bags }) => bags)
  .map((bag) =>
    atlasStep(
      `card-bag-${bag.id}`,
      Object.fromEntries(
        bag.cards.map((card) => [`card/image/card/${card.id}`, { width, height, svg: sceneOf(card, bag) }]),
      ),
    ),
  );
