// All features of the game, a line each.
export { ads } from './features/ads/ads.feature';
export { area } from './features/area/area.feature';
export { block } from './features/block/block.feature';
export { chat } from './features/chat/chat.feature';
export { collection } from './features/collection/collection.feature';
export { costume } from './features/costume/costume.feature';
export { devTools } from './features/dev-tools/dev-tools.feature';
export { friends } from './features/friends/friends.feature';
export { guide } from './features/guide/guide.feature';
export { hall } from './features/hall/hall.feature';
export { mail } from './features/mail/mail.feature';
export { match } from './features/match/match.feature';
export { personalInfo } from './features/personal-info/personal-info.feature';
export { returning } from './features/returning/returning.feature';
export { shop } from './features/shop/shop.feature';
export { skinVote } from './features/skin-vote/skin-vote.feature';
export { startup } from './features/startup/startup.feature';
