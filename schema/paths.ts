/** The game server's paths that take many kinds of messages. */
export const messagePaths = {
  room: '/mibo/v1/game/room_server/v1',
  logic: '/mibo/v1/game/logic_server/v1',
  planet: '/mibo/v1/game/planet_server/v2',
  chat: '/mibo/v1/game/chat_server/v1',
  friend: '/mibo/v1/game/friend_server/v1',
  card: '/mibo/v1/game/card_server/v1',
};

const at = (start: string, over: string, seed = 'map_info_ex_seed') => ({
  start: `/mibo/v1/game/${start}`,
  over: `/mibo/v1/game/${over}`,
  seed: `/mibo/v1/game/${seed}`,
});

/** Where the game server begins each kind of board game, takes its result, and gives its real seed. */
export const gamePaths = {
  daily: at('map_info_ex', 'game_over_ex'),
  topic: at('topic/game_start', 'topic/game_over'),
  fold: at('tag/game/start', 'tag/game/over'),
  world: at('world/game_start', 'world/game_over'),
  limited: at('limited/game_start', 'limited/game_over'),
  zodiac: at('zodiac/game_start', 'zodiac/game_over'),
  stackCard: at('stack_card/map_info', 'stack_card/game_over', 'stack_card/map_info_ex_seed'),
  returning: at('back_flow/game_start', 'back_flow/game_over'),
  theme: at('theme_act/game_start', 'theme_act/game_over'),
};
