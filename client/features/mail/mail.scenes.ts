/*
 * Describes named situations of the mail dialog, each reached by opening it and, in some, tapping
 * the texts that players see.
 */
import { ResConfig } from '#core/res-config';
import { pass } from '#engine/testing';
import { scene } from '#testing';
import { MailPagePage } from './mail.api';

const parcels = { pageType: MailPagePage.mail };

export default {
  messages: scene(({ open }) => open(ResConfig.mailPop)),
  letter: scene(async ({ open, taps }) => {
    await open(ResConfig.mailPop);
    await taps('欢迎来到咪波星球');
  }),
  parcel: scene(async ({ open, taps }) => {
    await open(ResConfig.mailPop, parcels);
    await taps('竞赛排名奖励');
  }),
  'one-page': scene(({ open }) => open(ResConfig.mailPop, { ...parcels, showOnly: true })),
  empty: scene({ furnished: false }, async ({ open, taps }) => {
    await open(ResConfig.mailPop);
    // The first tap marks the mail as read, which turns its button into the one for deletion. The
    // wait lets the button's half-second pause end, or the second tap wouldn't count.
    await taps('确认');
    await pass(1);
    await taps('删除');
  }),
  unreachable: scene({ failures: { '/mibo/v1/game/mail/mail_list': { status: 500 } } }, ({ open }) =>
    open(ResConfig.mailPop),
  ),
};
