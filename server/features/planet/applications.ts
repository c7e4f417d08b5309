/*
 * Lets the managers of a guild read its applications and settle them over the planet socket. Both
 * handlers find the guild by the sender's own uid, so a message can't name another one. Admissions
 * carries out each decision, and its outcome becomes the answer code.
 */
import { ApplyForApproval, ApplyForApprovalAck, GetApplyList, GetApplyListAck } from '#messages/planet';
import type { Feature } from '../../services/feature';
import type { Guild } from '../../services/guilds/guild';

const { AckCode } = ApplyForApprovalAck;
const { Agree, Refuse } = ApplyForApproval.OptionType;

/** Chief and administrators see who wants to join, and decide. */
export const applications: Feature = ({ sockets, guilds, admissions, cards }) => {
  function decide({ uid, option }: ApplyForApproval, guild?: Guild): ApplyForApprovalAck['code'] {
    if (!guild) return AckCode.JobDenied;
    // Membership is checked before the application. A second Agree thus gets Joined and not Fail,
    // although the application is gone by then.
    const home = guilds.of(uid);
    if (home) return home.id === guild.id ? AckCode.Joined : AckCode.JoinedOther;
    if (admissions.appliedTo(uid) !== guild.id) return AckCode.Fail;
    // If admit finds no room the answer is MembersFull, and the applicant stays on the list.
    if (option === Agree) return admissions.admit(uid) ? AckCode.Success : AckCode.MembersFull;
    if (option !== Refuse) return AckCode.Fail;
    admissions.refuse(uid);
    return AckCode.Success;
  }

  sockets.on('planet', GetApplyList, (_, { uid }) => {
    const guild = guilds.managedBy(uid);
    if (!guild) return new GetApplyListAck({ code: GetApplyListAck.AckCode.Fail });
    const member = admissions.applicants(guild.id).map((userId) => {
      const { name, avatar, division, skinCount, adCode } = cards.of(userId)!;
      return { userId, name, avatar, division, skinCount, adCode };
    });
    return new GetApplyListAck({ code: GetApplyListAck.AckCode.Success, member });
  });

  sockets.on('planet', ApplyForApproval, (decision, { uid }) => {
    return new ApplyForApprovalAck({ code: decide(decision, guilds.managedBy(uid)), uid: decision.uid });
  });
};
