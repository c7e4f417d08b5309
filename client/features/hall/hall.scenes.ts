/*
 * Lists states of the hall that can be shown by name, each with the steps that lead to it, such as
 * opening a dialog or tapping the menu.
 */
import { ResConfig } from '#core/res-config';
import { ChannelType } from '#host/native/native-def';
import { playInApp } from '#host/native/testing/play-in-app';
import { scene } from '#testing';
import { SetupType } from './hall.api';

const news =
  '<size=40><b>咪波们搬新家啦！</b></size><br/><br/>草坪已经浇好水，云朵也排好了队。每天零点会有新的关卡，通关的咪波可以站到最前面哦～';

export default {
  hall: scene(),
  newcomer: scene({ furnished: false }),
  settings: scene(({ open }) => open(ResConfig.setupPop, { setupType: SetupType.Common })),
  'settings-in-the-app': scene(({ open }) => {
    // The app has to be in place before the dialog opens, since the settings offer different
    // things in different hosts.
    playInApp('ios');
    return open(ResConfig.setupPop, { setupType: SetupType.Common });
  }),
  'menu-in-the-app': scene(({ taps }) => {
    // The partner finishes its start before the tap, so the menu opens with the app's own entries.
    playInApp('android', { channel: ChannelType.and_oppo }).partner.finishesInit();
    return taps('menu');
  }),
  'big-party': scene(({ open }) => open(ResConfig.setupBigMiboPop, { ok_action: () => {} })),
  notice: scene(({ open }) =>
    open(ResConfig.noticePop, {
      id: 1,
      status: 1,
      report: { beta: 1 },
      date: '2026年1月5日',
      zh: ['第一页', '第二页', news],
    }),
  ),
  'no-notice': scene(({ open }) => open(ResConfig.noticePop, {})),
  'new-day': scene(({ open }) => open(ResConfig.mapUpdate)),
};
