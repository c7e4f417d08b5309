import { FS2C_AddFriend_Ack, FS2C_HandleApply_Ack } from '#messages/friend';
import { DAY, SECOND } from '#schema/times';
import { Dice } from '../../frame/dice';
import type { Table } from '../../frame/store';
import type { LastingTimers } from '../../frame/timers';
import type { Services } from '../../services/services';
import type { Profile } from '../../services/town/residents';

const MAX_WAITING = 100;
const Add = FS2C_AddFriend_Ack.AckCode;
const Handle = FS2C_HandleApply_Ack.AckCode;

/** Who has asked whom to be a friend, and what the residents do about it. */
export class Applications {
  /** The applicants who wait for each player's answer, the oldest first. */
  private readonly waiting: Table<string[]>;
  /** When the next resident applies to a player, in ms. */
  private readonly nextSuitor: Table<number>;
  private readonly answers: LastingTimers<{ resident: string; player: string }>;

  constructor(private readonly services: Services) {
    const { store, timers, town, friendships } = services;
    this.waiting = store.table('friendApplications');
    this.nextSuitor = store.table('friendSuitors');
    this.answers = timers.lasting('friends/answer', (_, { resident, player }) => {
      const accepts = town.habit(resident, 'accepts', player, (dice) => dice.chance(4 / 5));
      // If the friendship isn't possible, the application is turned down, so that the player can apply again.
      if (!accepts || this.handle(resident, player, true) !== Handle.Success) this.drop(resident, player);
    });
    friendships.onBegin((one, other) => {
      this.drop(one, other);
      this.drop(other, one);
    });
  }

  to(uid: string): string[] {
    return this.waiting.get(uid) ?? [];
  }

  apply(uid: string, other: Profile): number {
    const { friendships, town } = this.services;
    const waiting = this.to(other.uid);
    if (other.uid === uid) return Add.FidErr;
    if (friendships.are(uid, other.uid)) return Add.IsMyFriend;
    if (friendships.isFull(uid)) return Add.OwnFriendFull;
    if (friendships.isFull(other.uid)) return Add.FriendCountLimit;
    if (waiting.includes(uid)) return Add.Repeated;
    if (waiting.length >= MAX_WAITING) return Add.ApplyLimit;
    this.waiting.set(other.uid, [...waiting, uid]);
    if (other.isResident) {
      const delay = town.habit(other.uid, 'acceptsAfter', uid, (dice) => dice.between(5, 40) * SECOND);
      this.answers.after(delay, `${other.uid} ${uid}`, { resident: other.uid, player: uid });
    }
    return Add.Success;
  }

  handle(uid: string, applicant: string, agrees: boolean): number {
    const { friendships } = this.services;
    // A client that never got the answer asks again.
    const isDone = agrees === friendships.are(uid, applicant);
    if (!this.to(uid).includes(applicant)) return isDone ? Handle.Success : Handle.Fail;
    if (!agrees) this.drop(uid, applicant);
    else if (friendships.isFull(uid)) return Handle.OwnFriendFull;
    else if (friendships.isFull(applicant)) return Handle.Limit;
    else friendships.begin(uid, applicant);
    return Handle.Success;
  }

  /** Two residents apply to a new player, then one every few days. It happens when the player looks. */
  letResidentsApply(uid: string): void {
    const { clock, town } = this.services;
    const due = this.nextSuitor.get(uid);
    if (due !== undefined && clock.now < due) return;
    const dice = new Dice('suitors', uid, due ?? 0);
    const { residents } = town;
    const player = town.profile(uid)!;
    for (let left = due === undefined ? 2 : 1; left > 0 && residents.length > 0; left--) {
      const suitor = dice.pick(residents).uid;
      if (town.habit(suitor, 'applies', uid, () => true)) this.apply(suitor, player);
    }
    this.nextSuitor.set(uid, clock.now + dice.between(2, 4) * DAY);
  }

  private drop(uid: string, applicant: string): void {
    const rest = this.to(uid).filter((each) => each !== applicant);
    if (rest.length > 0) this.waiting.set(uid, rest);
    else this.waiting.delete(uid);
  }
}
