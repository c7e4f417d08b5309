import {
  AwardInfo,
  ChallengeMsgReadReqInfo,
  CollectAwardMsgReadReqInfo,
  CollectAwardNtfInfo,
  GameOverResp,
  GiftChallengeSuccessNtfInfo,
} from '#messages/world';
import type { Connection } from '../../frame/sockets/connection';
import type { Traveller } from './travellers';
import type { World } from './world';

/** With any source but 0 the client shows the costume. */
const SHOWN = 1;

/** Tells a player what others have won for them, until the client says that they have read it. */
export function tellHelped({ services, travellers, figures }: World, connection: Connection): void {
  const traveller = travellers.of(connection.uid);
  for (const { day, helper, prize } of traveller.helped) {
    // A win of another day must not look like today's, or the client would think the day done.
    if (day !== services.clock.dayNumber) {
      const award = costumeIn({ prize });
      connection.send(new CollectAwardNtfInfo({ award, source: SHOWN }));
    } else if (services.town.profile(helper)) {
      const reward = new GameOverResp({ ...prize, awardList: prize.awardList.map((award) => new AwardInfo(award)) });
      connection.send(new GiftChallengeSuccessNtfInfo({ user: figures.of(helper, traveller), reward }));
    }
  }
}

/** 0 for a real prize, which only the feed shows then. */
const costumeIn = ({ prize }: Pick<Traveller['helped'][number], 'prize'>): number =>
  prize.rewardType === GameOverResp.RewardType.Item ? 0 : prize.rewardId;

/** Hears what a client has shown. */
export function notices({ services: { sockets, clock }, travellers }: World): void {
  sockets.on('world', ChallengeMsgReadReqInfo, (_, { uid }) => {
    travellers.change(uid, (traveller) => {
      traveller.helped = traveller.helped.filter(({ day }) => day !== clock.dayNumber);
    });
  });

  sockets.on('world', CollectAwardMsgReadReqInfo, ({ msgId }, { uid }) => {
    travellers.change(uid, (traveller) => {
      traveller.collectAwards = traveller.collectAwards.filter((id) => id !== msgId);
      traveller.helped = traveller.helped.filter((each) => each.day === clock.dayNumber || costumeIn(each) !== msgId);
    });
  });
}
