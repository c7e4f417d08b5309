export { dialogPictures as pictures } from '../../world/travel/dialogs';
