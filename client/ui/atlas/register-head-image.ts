import { assets, type Kind, Picture } from '#engine';

/** The ending under which players' pictures are loaded: their addresses seldom have one. */
export const headImgExt = '.head';

/** Start-up calls it before any face is shown. */
export function registerHeadImgLoader(): void {
  assets.addPictureEnding(headImgExt);
}

/** A player's picture by its address, which is never taken for the path of one of the game's own. */
export const HeadImage: Kind<Picture> = {
  load: (url, from) => from.loadRemote(url, Picture, headImgExt),
};
