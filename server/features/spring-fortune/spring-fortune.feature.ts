import { EActivityType } from '#messages/activity';
import {
  C2LS_CollectFortuneActivityInfo,
  C2LS_CollectFortuneConfigData,
  C2LS_GetCollectFortuneActivityReward,
  LS2C_GetCollectFortuneActivityReward_Ack as ClaimAck,
  SS2C_FullServerCollectFortuneTotalCount_Ack as CountAck,
  FortuneStage,
  LS2C_CollectFortuneActivityInfo_Ack as InfoAck,
  LS2C_CollectFortuneConfigData_Ack as StagesAck,
} from '#messages/seasonal-fortune';
import { bytesOf } from '#schema/message';
import { DAY, SECOND } from '#schema/times';
import type { Run } from '../../services/calendar/run';
import type { Feature } from '../../services/feature';

/** Cards that the residents draw in a day. */
const OF_RESIDENTS = 2500;
const stages = [2000, 6000, 12_000, 20_000, 30_000].map(
  (cardNum, index) => new FortuneStage({ rankLevel: index + 1, cardNum, dropId: 8725 + index }),
);

const keyOf = (stage: number): string => `spring-fortune/${stage}`;

/** All cards that anybody draws fill one bar, whose chests everybody may open. */
export const springFortune: Feature = ({
  calendar,
  clock,
  store,
  routes,
  messages,
  cardDrops,
  wallet,
  players,
  mail,
}) => {
  const type = EActivityType.AllServerCardCollectActivity;
  const event = calendar.add('spring-fortune', { type, from: 8, every: 56, pre: 1, effective: 14, settle: 1 });
  /** What real players drew, by the run's number. */
  const drawn = store.table<number>('fortuneCards');
  /** The players who came while it ran. */
  const guests = store.table<true>('fortuneGuests');
  const ofResidents = ({ opens }: Run, time: number) => Math.floor((OF_RESIDENTS * (time - opens * SECOND)) / DAY);
  const countOf = (run: Run): number =>
    (drawn.get(`${run.number}`) ?? 0) + ofResidents(run, Math.min(clock.now, run.closes * SECOND));
  /** Whether a chest has nothing for a player. Newcomers get only the last of the chests that were open before them. */
  const hasHad = (uid: string, { rankLevel }: FortuneStage, run: Run): boolean => {
    const next = stages[rankLevel];
    const isPast = next && ofResidents(run, players.get(uid).registered) >= next.cardNum;
    return isPast || wallet.granted(uid, keyOf(rankLevel), run.id) !== undefined;
  };

  cardDrops.on(({ cards, reason }) => {
    const run = event.effective;
    if (run && reason !== 'gift') drawn.update(`${run.number}`, (count = 0) => count + cards.length);
  });

  routes.get('/mibo/v1/game/collect_fortune/sync_full_server_collect_progress', () => {
    const run = event.effective;
    return bytesOf(new CountAck(run && { code: CountAck.AckCode.Success, totalCount: countOf(run) }));
  });

  messages.on(
    'logic',
    C2LS_CollectFortuneConfigData,
    () => new StagesAck(event.current && { code: StagesAck.AckCode.Success, fullServerAwards: stages }),
  );

  messages.on('logic', C2LS_CollectFortuneActivityInfo, (_, { uid }) => {
    const run = event.effective;
    if (!run) return new InfoAck({ code: InfoAck.AckCode.Fail });
    if (!guests.get(uid)) guests.set(uid, true);
    const gotStages = stages.filter((stage) => hasHad(uid, stage, run)).map(({ rankLevel }) => rankLevel);
    return new InfoAck({ code: InfoAck.AckCode.Success, gotStages });
  });

  // The client names a count, too, but the server goes by its own.
  messages.on('logic', C2LS_GetCollectFortuneActivityReward, ({ stage }, { uid }) => {
    const { Fail, Success, AlreadyGot } = ClaimAck.AckCode;
    const run = event.effective;
    const wanted = stages.find(({ rankLevel }) => rankLevel === stage);
    if (!run || !wanted || countOf(run) < wanted.cardNum) return new ClaimAck({ code: Fail });
    if (hasHad(uid, wanted, run)) return new ClaimAck({ code: AlreadyGot });
    const items = wallet.grantOnce(uid, keyOf(stage), wallet.drop(wanted.dropId), run.id);
    return new ClaimAck({ code: Success, items });
  });

  // Players who stayed away on the last days get the chests that were reached then.
  event.when('closes', (run) => {
    const reached = stages.filter(({ cardNum }) => cardNum <= countOf(run));
    for (const [uid] of guests.entries()) {
      const gifts = reached.flatMap((stage) => (hasHad(uid, stage, run) ? [] : wallet.drop(stage.dropId)));
      mail.sendUnclaimed(uid, gifts);
    }
    guests.clear();
  });
};
