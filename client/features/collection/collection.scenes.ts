/*
 * Opens the collection with the block and card tabs switched on.
 */
import { scene } from '#testing';

export default {
  'all-tabs': scene(
    { before: (server) => server.switches.force({ block_open: true, card_collection_tab: true }) },
    async ({ taps }) => {
      await taps('collect');
      await taps('我知道了');
    },
  ),
};
