/*
 * Sets up guild furniture by creating one Boxes for the gift boxes and handing it, with the
 * guilds' homes, to dressing up, fundraising and the residents, while the shop gets the homes
 * alone. It then registers a prepared state that can be given to a player.
 */
import type { Feature } from '../../services/feature';
import { coins } from '../../services/gifts';
import { putInGuild } from '../../services/guilds/prepared';
import { Boxes, GIFT, TARGET } from './boxes';
import { dressUp } from './dress-up';
import { fundraising } from './fundraising';
import { furnishGuild } from './prepared';
import { residents } from './residents';
import { shop } from './shop';

/** The furniture of the guilds' lobbies: raised by gifts, bought with vouchers, placed by those who lead. */
export const planetFurniture: Feature = (services) => {
  const { homes } = services;
  const boxes = new Boxes(services, homes);
  dressUp(services, homes, boxes);
  fundraising(services, boxes);
  shop(services, homes);
  residents(services, homes, boxes);

  services.extras.offerPlayer(
    'guild-furniture',
    'a chief with furniture, vouchers, and a box that one gift fills',
    (uid) => {
      // Somebody who has a guild already keeps it as it is and gets no coins.
      if (services.guilds.of(uid)) return;
      putInGuild(services, uid, { job: 'chief' });
      furnishGuild(services, uid, {
        pieces: [10003, 10004, 20001, 20006, 30002],
        vouchers: 60,
        raised: TARGET - GIFT.large,
      });
      // The box lacks exactly GIFT.large of TARGET, and these coins pay for that one gift.
      services.wallet.grant(uid, [coins(GIFT.large)]);
    },
  );
};
