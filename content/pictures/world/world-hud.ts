export { hudPictures as pictures } from '../../world/travel/hud';
