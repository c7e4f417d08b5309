import { C2LS_SetPlayerGender, LS2C_SetPlayerGender_Ack } from '#messages/personal-info';
import { wrong } from '../../frame/refusal';
import type { Feature } from '../../services/feature';
import { keepRecords } from './records';
import { titles } from './titles';

/** Shows anybody's card, and lets players complete their own. */
export const personalInfo: Feature = (services) => {
  const { routes, messages, players, town, cards, switches } = services;
  const titleOf = titles(services);
  keepRecords(services);
  switches.add({ player_card_open: true });

  routes.get('/mibo/v1/game/card_info', ({ uid, query }) => {
    const fid = query.text('fid');
    const card = cards.of(fid ? (town.find('fid', fid)?.uid ?? '') : query.text('uid'));
    if (!card) throw wrong('Nobody has this fid or uid.');
    // A home that was chosen is on the card at once, also when today's result still counts for the old one.
    const home = card.isResident
      ? { area: card.area, time: card.adCode ? card.registered : 0 }
      : players.get(card.uid).choice;
    const { worn, hasNew } = titleOf(card);
    return {
      uid: card.uid,
      fid: card.fid,
      name: card.name,
      avatar: card.avatar,
      skin: card.skin,
      serial_number: card.friendNumber,
      skin_num: card.skinCount,
      planet_id: card.planetId,
      planet_name: card.planetName,
      register_time: card.registered,
      race_rank: card.division,
      ad_code: home?.area ?? card.area,
      ad_code_expire_at: home?.time ?? 0,
      gender: card.gender,
      title: worn,
      has_new_title: hasNew && card.uid === uid,
      win_count: card.winCount,
    };
  });

  messages.on('logic', C2LS_SetPlayerGender, ({ gender }, { uid }) => {
    const { Success, Fail } = LS2C_SetPlayerGender_Ack.AckCode;
    // A client that never got the answer asks again.
    const isAllowed = [1, 2].includes(gender) && [0, gender].includes(players.get(uid).gender);
    if (isAllowed) players.change(uid, { gender });
    return new LS2C_SetPlayerGender_Ack({ code: isAllowed ? Success : Fail });
  });
};
