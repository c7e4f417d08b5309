// Moved to assets/: import from there.
export { Asset } from './assets/asset';
export { type Borders, Picture } from './assets/picture';
