import type { Feature } from '../../services/feature';

/** In Douyin the game says every five minutes that it is still played. That is for the app's feed, which isn't here. */
export const feed: Feature = ({ routes }) => {
  routes.post('/mibo/v1/game/update_act', () => {});
};
