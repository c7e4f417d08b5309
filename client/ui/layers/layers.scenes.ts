/*
 * Sets off a message, the transition and the loading view the way other code does, by a call or an
 * event, without building a layer here.
 */
import { EMITKEY } from '#core/events/emit-key';
import { tell } from '#core/events/tell';
import { events } from '#engine';
import { scene } from '#testing';
import { showLoading } from '../loading/progress-hub';

export default {
  toast: scene({ after: 0.6 }, () =>
    tell('<color=#FFD166>咪波三合一</color>：当前网络环境较差，请调整后重试，加载中，请稍候'),
  ),
  transition: scene({ after: 0.3 }, () => events.emit(EMITKEY.SHOWTRANSITLAYER, () => {})),
  loading: scene({ after: 2 }, () => showLoading()),
};
