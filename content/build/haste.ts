/**
 * With `--in-haste` pictures are pressed in a fraction of the time, for somebody waits for the game. Their files are
 * twice as large. Pictures that were pressed with care before are used again. Complete tests, sizes and releases take
 * only those.
 */
export const inHaste = process.argv.includes('--in-haste');

/** With `--images-later` the game can be played before `images/` are drawn. Another build has to follow at once. */
export const imagesLater = process.argv.includes('--images-later');
