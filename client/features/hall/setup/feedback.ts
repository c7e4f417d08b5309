import { reportTACommon } from '#core/analytics/analytics';
import { throttlingRun } from '#core/calls';
import { type Node, stage } from '#engine';
import { host } from '#host/hosts';
import { SECOND } from '#schema/times';
import { UploadRuntimeInfoEvent } from '../hall.api';

const INVISIBLE = {
  lineHeight: 0,
  color: '#ffffff',
  textAlign: 'center',
  fontSize: 16,
  borderRadius: 4,
  borderWidth: 0,
};

/** Lays the app's own button over ours, invisibly. Only that one can open the app's page for letters to the makers. */
export function createFeedbackButton({ worldBox }: Node): { destroy(): void } | undefined {
  const { x: left, y: top, width, height } = stage.toScreen(worldBox);
  const look = { text: ' '.repeat(8), style: { left, top, width, height, ...INVISIBLE } };
  return host().createFeedbackButton?.(look, () => {
    reportTACommon('race_click', { action: 29 });
    uploadRuntimeInfo();
  });
}

/** Sends what may explain a player's letter to the makers. */
export const uploadRuntimeInfo = throttlingRun((): void => {
  const info = {};
  UploadRuntimeInfoEvent.emit(info);
  reportTACommon('runtime_info', info);
}, 10 * SECOND);
