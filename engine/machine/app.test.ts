/*
 * Runs `openAddress` of `AppMachine` on an object made without its constructor, whose shell only
 * records the addresses that get through.
 */
import { expect, test } from 'vitest';
import { AppMachine } from './app';

test('the app opens pages of the web, and nothing that another app or the phone would act on', () => {
  const opened: string[] = [];
  // The constructor needs a page, and this test doesn't.
  const app: AppMachine = Object.create(AppMachine.prototype, {
    shell: { value: { openAddress: (address: string) => opened.push(address) } },
  });
  const page = 'https://example.com/news?id=1';
  for (const address of [page, 'intent://scan/#Intent;end', 'tel:110', 'file:///sdcard/a.html', 'javascript:alert()'])
    app.openAddress(address);
  expect(opened).toEqual([page]);
});
