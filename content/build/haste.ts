/**
 * With `--in-haste` somebody waits for the game: pictures are pressed in a fraction of the time, into files that are twice
 * as large. What was pressed with care is taken where it is there; tests, sizes and releases take nothing else.
 */
export const inHaste = process.argv.includes('--in-haste');

/** With `--images-later` the game can be played before `images/` are drawn. Another build has to follow at once. */
export const imagesLater = process.argv.includes('--images-later');
