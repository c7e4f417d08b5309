import { use } from '#core/feature';
import { ResConfig } from '#core/res-config';
import { scene } from '#testing';
import { Invite } from '../invite/invite.api';

export default {
  driving: scene({ activities: ['invite'], after: 0.6 }, async ({ open, sleeps }) => {
    await use(Invite)!.reqInviteInfo();
    await sleeps(1);
    await use(Invite)!.reqInviteInfo();
    await open(ResConfig.shareAwardPop);
  }),
};
