import { scene } from '#testing';

export default {
  'all-tabs': scene(
    { before: (server) => server.switches.force({ block_open: true, card_collection_tab: true }) },
    ({ taps }) => taps('collect'),
  ),
};
