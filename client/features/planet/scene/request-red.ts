import { RedDotManager } from '#ui/red-dot/red-dot-manager';
import { PlanetDataMgr } from '../manager/planet-data-mgr';
import { ApplicationListEvent } from '../planet.api';

/** Asks who wants to join, and lets the red dot of the applications say how many they are. */
export function judgeRequestRed(): void {
  // An earlier question may have got no answer.
  ApplicationListEvent.off(countRequests);
  ApplicationListEvent.once(countRequests);
  PlanetDataMgr.instance.reqApplicationList();
}

export function countRequests(applicants?: readonly unknown[]): void {
  const path = 'game,planet,planetInfo,planetMembers,planetMembersApplication';
  RedDotManager.instance.setRedDotCount(path, applicants?.length ?? 0);
}
