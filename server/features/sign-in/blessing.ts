/*
 * Connects two sign-in boards to one repeating season. The anniversary board answers game
 * messages, while the spring board answers HTTP routes with the same kinds of message encoded as
 * bytes. Both take their run from the season, but the spring board also needs its switch, which
 * follows every other run by default. A costume is given beside them through two routes of its
 * own, with the wallet remembering who has claimed it.
 */
import {
  C2LS_ClaimResigningBonus,
  C2LS_GetBlessingAward,
  C2LS_GetBlessingInfo,
  EActivityType,
  LS2C_GetBlessingInfo_Ack as InfoAck,
} from '#messages/activity';
import { EDiamondCostType } from '#messages/shop';
import { ItemId } from '#schema/items';
import { bytesOf } from '#schema/message';
import { signInCostumes } from '#schema/sign-in';
import { bytesIn, decode } from '../../frame/messages';
import { wrong } from '../../frame/refusal';
import { inTurn, type Run } from '../../services/calendar/run';
import { diamondCosts } from '../../services/diamond-costs';
import type { Feature } from '../../services/feature';
import { aCostume, diamonds } from '../../services/gifts';
import { Board, DAYS } from './board';

/**
 * The key names no run or day, so a player gets this gift once and not again in a later spring.
 */
const NEW_YEAR = 'new-year gift';

/**
 * Without a run it is not spring, so the switch is off between seasons.
 */
const isSpring = (run: Run | undefined): boolean => run !== undefined && inTurn(run.number, 2) === 0;

/** The anniversary's board is open in every run. Every other one has the spring's beside it, and a gift in WeChat. */
export const blessing: Feature = (services) => {
  const { calendar, switches, messages, routes, wallet, players } = services;
  const season = calendar.add('blessing', {
    type: EActivityType.BlessingActivity,
    every: 28,
    effective: DAYS,
    variants: { 'spring-sign-in': isSpring, 'anniversary-sign-in': (run) => !isSpring(run) },
  });
  // Given as a function, so the answer follows the season as runs come and go.
  switches.add({ spring_sign_open: () => isSpring(season.effective) });

  const anniversary = new Board(services, {
    name: 'anniversary',
    // This board is open to all players alike; the spring's asks for the player because switches
    // are read per player.
    runOf: () => season.effective,
    price: [diamonds(diamondCosts.get(EDiamondCostType.LoginAct)!)],
    wrapping: [],
  });
  messages.on('logic', C2LS_GetBlessingInfo, (_, { uid }) => anniversary.info(uid));
  messages.on('logic', C2LS_GetBlessingAward, (_, { uid }) => anniversary.sign(uid));
  messages.on('logic', C2LS_ClaimResigningBonus, ({ days }, { uid }) => anniversary.makeUp(uid, days));

  const spring = new Board(services, {
    name: 'spring',
    // The switch decides, because it may have been turned on by hand.
    runOf: (uid) => (switches.of(uid).spring_sign_open ? season.effective : undefined),
    price: [],
    wrapping: [{ id: ItemId.RedEnvelope }],
  });
  // Without days the board says that it is over, and closes.
  const noDays = new InfoAck({ code: InfoAck.AckCode.Success });
  // A closed board's own info would answer Fail, so noDays is sent in its place.
  routes.get('/mibo/v1/game/activity/blessing_info', ({ uid }) =>
    bytesOf(spring.isOpen(uid) ? spring.info(uid) : noDays),
  );
  routes.get('/mibo/v1/game/activity/blessing_award', ({ uid }) => bytesOf(spring.sign(uid)));
  // The message arrives encoded in the body's info field and is decoded into the type that the
  // anniversary handler gets directly.
  routes.post('/mibo/v1/game/activity/resigning', ({ uid, body }) =>
    bytesOf(spring.makeUp(uid, decode(C2LS_ClaimResigningBonus, bytesIn(body, 'info')).days)),
  );

  // A claimed gift still counts as held when the spring run is over or the player comes from
  // another platform. An unclaimed one needs both a spring run and WeChat.
  function giftOf(uid: string) {
    const claimed = Boolean(wallet.granted(uid, NEW_YEAR));
    const has_gift = claimed || (isSpring(season.effective) && players.isAt(uid, 'wx'));
    return { claimed, has_gift, skin_id: has_gift ? signInCostumes.newYear : 0 };
  }
  routes.get('/mibo/v1/qq_gift/status', ({ uid }) => giftOf(uid));
  routes.post('/mibo/v1/qq_gift/claim', ({ uid }) => {
    const { skin_id } = giftOf(uid);
    // A skin id of 0 stands for no gift. Whoever has claimed already passes, and gets the same id
    // back while grantOnce gives nothing more.
    if (!skin_id) throw wrong('The player holds no gift.');
    wallet.grantOnce(uid, NEW_YEAR, [aCostume(skin_id)]);
    return { skin_id };
  });
};
