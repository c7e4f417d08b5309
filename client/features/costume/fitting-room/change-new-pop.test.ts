/*
 * Plays the fitting room against a running server, with one refusal, one success and one costume
 * that is worn already.
 */
import { expect, test, vi } from 'vitest';
import { ResConfig } from '#core/res-config';
import { pass } from '#engine/testing';
import { playing } from '#testing';

const { server, uid, open, taps, toasts, isSeen } = await playing();

test('the costume is put on once the server agrees, and the caller hears when the dialog closes', async () => {
  const callBack = vi.fn();
  await open(ResConfig.changeNewPop, { skinId: 7, callBack });
  server.failures.set({ '/mibo/v1/game/update_user_skin': { code: 10001, times: 1 } });
  await taps('马上更换!');
  // After a refusal the dialog stays, so the player can try again.
  expect([toasts.at(-1), isSeen('换新衣?')]).toEqual(['更换失败', true]);
  await pass(1);
  await taps('马上更换!');
  expect([toasts.at(-1), server.costumes.of(uid).worn, callBack.mock.calls.length]).toEqual(['更换成功', 7, 1]);

  await open(ResConfig.changeNewPop, { skinId: 7, callBack });
  await taps('马上更换!');
  await taps('算了');
  // Costume 7 is worn by now, so the button brings no third message. Refusing still calls back.
  expect([toasts.length, callBack.mock.calls.length]).toEqual([2, 2]);
});
