/*
 * Sets up test scenes for the dialogs where cards are won, asked for or bought. Each opens a
 * dialog with fixed data while the card activity is on, and some then tap their way further.
 */
import { ResConfig } from '#core/res-config';
import { scene } from '#testing';
import { CardShareGainType } from './card.api';
import { popConfig } from './pop-config';

const season = { activities: ['cards'] };

const bag = (cards: number[], type: number, after: number) =>
  scene({ ...season, after }, ({ open }) => open(ResConfig.getCard, { cards, type }));

export default {
  'plain-bag': bag([150_114], 1, 0.3),
  'torn-bag': bag([150_114], 2, 1),
  'five-stars': bag([150_120], 3, 6),
  'three-cards': bag([150_103, 150_118, 150_126], 2, 6),
  'five-cards': bag([150_103, 150_114, 150_125, 150_118, 150_129], 3, 8),
  ways: scene({ activities: ['cards', 'star-fleet'] }, ({ open }) =>
    open(popConfig.gain, { gameStatus: { zandorStatus: 1 } }),
  ),
  asking: scene(season, async ({ open, taps }) => {
    // Awaited, because the tap on the next line needs the dialog to be there.
    await open(popConfig.gainShare, { shareGainType: CardShareGainType.Planet });
    await taps('next');
  }),
  'star-boxes': scene(season, ({ open }) => open(popConfig.starBox)),
  'star-box-bought': scene({ ...season, after: 0.5 }, async ({ open, taps }) => {
    await open(popConfig.starBox);
    // Tapped strictly one after another, since a target such as the confirm button may appear only
    // after the tap before it.
    for (const each of ['box-1/open', '确定', 'box-3/floating/preview']) await taps(each);
  }),
};
