/*
 * Starts the whole game with a wrapper round the machine's request function, and checks which
 * questions were sent more than once. Two questions are the same if path and body agree; the query
 * isn't compared.
 */
import { expect, test } from 'vitest';
import { machine } from '#engine';
import type { Question } from '#engine/machine/machine';
import { pass } from '#engine/testing';
import { C2LS_GetPlayerBenefits } from '#messages/pay';
import { toBase64 } from '#schema/base64';
import { packPost } from '#schema/frame';
import { startGame } from '../../testing/running-game';

test('on the way to the hall the game asks nothing twice, except what may have changed meanwhile', async () => {
  const asked: string[] = [];
  await startGame({
    before() {
      // Taken before it is replaced below, so that note passes questions on to the former function
      // and not to itself.
      const { request } = machine();
      const note = (question: Question) => {
        asked.push(`${new URL(question.address).pathname} ${question.body ?? ''}`);
        return request(question);
      };
      Object.assign(machine(), { request: note });
    },
  });
  await pass(10);
  // Keeps what was asked earlier already: [a, b, a] leaves [a]. A third a would leave [a, a] and
  // fail.
  expect(asked.filter((each, at) => asked.indexOf(each) < at).sort()).toEqual([
    '/mibo/v1/game/get_msg_markers ',
    '/mibo/v1/game/get_user_setting ',
    // Goods that the server granted late may include a card with benefits.
    `/mibo/v1/game/logic_server/v1 info=${toBase64(packPost(new C2LS_GetPlayerBenefits()))}`,
  ]);
});
