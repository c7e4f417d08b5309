import { encodePb } from '#core/encodings';
import { isPlatform, Platform } from '#core/environment/platform-utils';
import { Log } from '#core/log';
import { GameModelDataManager } from '#core/switches/game-model-data-manager';
import { JdSdk } from '#host/jd/jd-sdk';
import { C2SS_ReportMission } from '#messages/race';
import { postBytes } from '#net/server';

/** If JD has sent the player here with a task, reports how far they have come. No caller waits for the answer. */
export function jdDataReport(score: number): void {
  if (!isPlatform(Platform.jd) || !GameModelDataManager.instance.isOpen('isOpenJdDataReport')) return;
  const assignmentParams = JdSdk.getAssignmentParam();
  if (!assignmentParams) return;
  const info = encodePb(new C2SS_ReportMission({ score, assignmentParams }));
  postBytes({ url: '/mibo/v1/game/jd/report_mission', data: { info } }).then(
    (reply) => Log.Info('report_mission', reply),
    (error) => Log.Warn('report_mission', error),
  );
}
