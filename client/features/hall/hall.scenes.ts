import { ResConfig } from '#core/res-config';
import { scene } from '#testing';

const news =
  '<size=40><b>咪波们搬新家啦！</b></size><br/><br/>草坪已经浇好水，云朵也排好了队。每天零点会有新的关卡，通关的咪波可以站到最前面哦～';

export default {
  hall: scene(),
  newcomer: scene({ furnished: false }),
  settings: scene(({ taps }) => taps('menu')),
  'big-party': scene(({ open }) => open(ResConfig.setupBigMiboPop, { ok_action: () => {} })),
  notice: scene(({ open }) =>
    open(ResConfig.noticePop, { id: 1, status: 1, report: { beta: 1 }, date: '2026年1月5日', zh: [news, '第二页'] }),
  ),
  'new-day': scene(({ open }) => open(ResConfig.mapUpdate)),
};
