/*
 * Checks that a dialog appears and the local server's greeting shows.
 */
import { journey } from './journey';

journey('the page shows what the local server has to say', async (player) => {
  await player.sees('dialog-confirm-tip');
  await player.sees('来自本地服务器的问候');
});
