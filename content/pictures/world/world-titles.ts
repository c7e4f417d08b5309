export { titlePictures as pictures } from '../../world/effects/pictures';
