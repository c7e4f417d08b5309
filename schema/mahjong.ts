/** The blocks of the dragon year. Only a win at the mahjong table gives one. */
export const DRAGON_THEME = 230;
