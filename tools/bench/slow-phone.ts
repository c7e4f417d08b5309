import type { Browser, BrowserContext } from 'playwright-core';
import { MINUTE, SECOND } from '#schema/times';

/** The phone's connection: 150 ms and 1.6 Mbit/s. */
const LINE = { offline: false, latency: 150, downloadThroughput: 200_000, uploadThroughput: 100_000 };
/** The first request that the hall sends when it is open. */
const IN_THE_HALL = '**/user_rank_info*';

/** How many times slower the phone's processor is than this machine's. */
const SLOWNESS = 4;

export interface Visit {
  /** From the request for the page to the game's first picture, and to the open hall. */
  seconds: { picture: number; hall: number };
  bytes: number;
  /** The requests that had to wait for one another: each began after the one before had ended. */
  trips: string[];
}

/** Two visits of a player who has a session, from the address to the hall: with an empty cache, and with a full one. */
export async function onSlowPhone(
  browser: Browser,
  address: string,
  storageState: Awaited<ReturnType<BrowserContext['storageState']>>,
): Promise<[first: Visit, second: Visit]> {
  const context = await browser.newContext({ storageState, viewport: { width: 375, height: 667 } });
  const visits: [Visit, Visit] = [await visit(context, address), await visit(context, address)];
  await context.close();
  return visits;
}

async function visit(context: BrowserContext, address: string): Promise<Visit> {
  const page = await context.newPage();
  const line = await context.newCDPSession(page);
  await line.send('Network.enable');
  await line.send('Network.emulateNetworkConditions', LINE);
  await line.send('Emulation.setCPUThrottlingRate', { rate: SLOWNESS });
  await Promise.all([page.waitForResponse(IN_THE_HALL, { timeout: 2 * MINUTE }), page.goto(address)]);
  // The second visit finds in its cache what the hall fetches in these seconds, too.
  await page.waitForTimeout(5 * SECOND);
  const all = await page.evaluate(() =>
    [...performance.getEntriesByType('navigation'), ...performance.getEntriesByType('resource')].map((entry) => {
      const { name, startTime, responseEnd, transferSize } = entry as PerformanceResourceTiming;
      return { path: new URL(name).pathname, start: startTime, end: responseEnd, bytes: transferSize };
    }),
  );
  const picture = await page.evaluate(() => performance.getEntriesByName('first picture')[0]!.startTime);
  await page.close();
  const hall = all.find(({ path }) => path.endsWith('/user_rank_info'))!.start;
  const sent = all.filter(({ end, bytes }) => end <= hall && bytes > 0).sort((a, b) => a.end - b.end);
  const row: typeof sent = [];
  for (const request of sent) if (request.start >= (row.at(-1)?.end ?? 0)) row.push(request);
  const bytes = sent.reduce((sum, request) => sum + request.bytes, 0);
  return { seconds: { picture: picture / SECOND, hall: hall / SECOND }, bytes, trips: row.map(({ path }) => path) };
}
