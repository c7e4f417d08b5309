/*
 * Brings a running game to the views of the recruiting board: the board itself, the steps of
 * making a post, the details behind either type of post, and an invitation that came by mail.
 * `posting` holds the taps up to a ticked wording, and scenes that go further add their taps to
 * it.
 */
import { ResConfig } from '#core/res-config';
import { pass } from '#engine/testing';
import { MailType } from '#schema/mails';
import { OfferSendType } from '#schema/planet-offer';
import { type RunningGame, scene } from '#testing';
import { PlanetOfferDataMgr } from './planet-offer-data-mgr';

const board = PlanetOfferDataMgr.instance;

async function opensPost(game: RunningGame, type: OfferSendType): Promise<void> {
  await Promise.all([board.loadCfg(), board.reqOfferInfo()]);
  // The list begins with the oldest post, so this finds the newest one of the type. The wordings
  // must be loaded by now, as only they tell a post's type.
  const info = board.offerInfo.list.findLast(({ wordsId }) => board.getCfg(wordsId[0])!.type === type)!;
  await game.open(type === OfferSendType.leader ? ResConfig.offerPlanetInfo : ResConfig.offerUserInfo, { info });
}

const posting = ['offer-btn', '发送求职信息', '自报实力，装扮数量'];

export default {
  wall: scene((game) => game.does('offer-btn')),
  wording: scene((game) => game.does(...posting)),
  confirm: scene((game) => game.does(...posting, '发送')),
  seeker: scene({ after: 1 }, (game) => opensPost(game, OfferSendType.other)),
  guild: scene({ after: 1.5 }, (game) => opensPost(game, OfferSendType.leader)),
  posted: scene({ after: 0.5, with: ['guild-member'] }, (game) => game.does(...posting, '发送', '发送')),
  invitation: scene({ after: 1.5, with: ['guild-member'] }, async ({ server, uid, open, sleeps }) => {
    await board.sendRecruitment(OfferSendType.other, 2);
    // `sleeps` counts hours, so two minutes go by here (60 / 30 = 2) before the invitation is
    // looked up among the player's mails.
    await sleeps(1 / 30);
    await pass(1);
    const { mailId } = server.mail.of(uid).find(({ mailType }) => mailType === MailType.PlanetInvite)!;
    await open(ResConfig.offerPlanetInvite, { info: { OfferId: mailId } });
  }),
};
