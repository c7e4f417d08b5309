/*
 * Asks for the app's status with different `Origin` headers: both app origins are let in, and a
 * host that merely begins like one of them is refused.
 */
import { request } from 'node:http';
import { expect, test } from 'vitest';
import { APP_ORIGINS } from '#schema/app-manifest';
import { testServer } from '../../testing';

test.each([
  [APP_ORIGINS.android, 200],
  [APP_ORIGINS.ios, 200],
  [`${APP_ORIGINS.android}.example.com`, 403],
])('a page from %s gets %i', async (origin, status) => {
  const { address } = await testServer();
  const answer = new Promise((done) => {
    request(`${address}/app/v1/status`, { headers: { origin } }, (reply) => done(reply.resume().statusCode)).end();
  });
  expect(await answer).toBe(status);
});
