export { notes as sounds } from '../world/effects/notes';
