/*
 * Decodes in a real page each .mp3 that resources.json lists, and collects the names of those that
 * fail or turn out empty.
 */
import { expect } from 'vitest';
import { journey } from './journey';

journey('a browser can play every sound', async ({ page }) => {
  // The code is a text: a function would miss the compiler's helpers in the page.
  const silent = await page.evaluate(`(async () => {
    const { files } = await (await fetch('/content/resources.json')).json();
    const sounds = Object.values(files).filter((file) => file.endsWith('.mp3'));
    const context = new OfflineAudioContext(1, 1, 8000);
    const silent = sounds.length > 20 ? [] : ['nearly all are missing'];
    for (const sound of sounds) {
      const bytes = await (await fetch('/content/' + sound)).arrayBuffer();
      const { length } = await context.decodeAudioData(bytes).catch(() => ({ length: 0 }));
      if (length === 0) silent.push(sound);
    }
    return silent;
  })()`);
  // With 20 sounds or fewer the list starts with a complaint, so a nearly empty listing can't pass
  // as success.
  expect(silent).toEqual([]);
});
