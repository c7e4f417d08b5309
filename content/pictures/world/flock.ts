export { later as pictures } from './field';
