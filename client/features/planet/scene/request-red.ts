import { RedDotManager } from '#ui/red-dot/red-dot-manager';
import { PlanetDataMgr } from '../manager/planet-data-mgr';

/** Asks who wants to join, and lets the red dot of the applications say how many they are. */
export async function judgeRequestRed(): Promise<void> {
  const { ack, failure } = await PlanetDataMgr.instance.reqApplicationList();
  if (ack || failure.kind === 'refused') countRequests(ack?.member);
}

export function countRequests(applicants: readonly unknown[] = []): void {
  const path = 'game,planet,planetInfo,planetMembers,planetMembersApplication';
  RedDotManager.instance.setRedDotCount(path, applicants.length);
}
