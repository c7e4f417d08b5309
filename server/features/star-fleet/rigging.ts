import type { Services } from '../../services/services';
import { type Fleet, fleetsIn, sailorOf } from './fleet';
import type { Offer } from './offers';

/** For tests and `--with`: changes the fleet of somebody's guild, which has a room this week. */
export function changeFleet({ store, guilds }: Services, uid: string, change: (fleet: Fleet) => unknown): void {
  fleetsIn(store).update(guilds.of(uid)!.id, (fleet) => {
    change(fleet!);
    return fleet!;
  });
}

/** Gives a member points without a task. */
export function addPoints(services: Services, uid: string, points: number): void {
  changeFleet(services, uid, (fleet) => {
    sailorOf(fleet, uid).score += points;
    fleet.updateTime = services.clock.seconds;
  });
}

/** Puts an offer into a slot of a member's fleet, and gives its id. */
export function offerTask(
  services: Services,
  uid: string,
  fields: Partial<Offer> & Pick<Offer, 'TaskType'>,
  slot = 0,
): number {
  let TaskId = 0;
  changeFleet(services, uid, (fleet) => {
    TaskId = ++fleet.offersMade;
    fleet.slots[slot] = { offer: { TaskId, ItemId: 0, MaxProgress: 1, Score: 150, ...fields }, refillAt: 0 };
  });
  return TaskId;
}
