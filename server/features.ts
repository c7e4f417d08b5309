// Everything the server can do, a line for each feature. None relies on the order.
export { ads } from './features/ads/ads.feature';
export { area } from './features/area/area.feature';
export { block } from './features/block/block.feature';
export { costume } from './features/costume/costume.feature';
export { friends } from './features/friends/friends.feature';
export { hall } from './features/hall/hall.feature';
export { hotUpdate } from './features/hot-update/hot-update.feature';
export { mailbox } from './features/mail/mail.feature';
export { match } from './features/match/match.feature';
export { pay } from './features/pay/pay.feature';
export { personalInfo } from './features/personal-info/personal-info.feature';
export { planet } from './features/planet/planet.feature';
export { promotion } from './features/promotion/promotion.feature';
export { shop } from './features/shop/shop.feature';
export { skinVote } from './features/skin-vote/skin-vote.feature';
export { startup } from './features/startup/startup.feature';
export { wishBottle } from './features/wish-bottle/wish-bottle.feature';
