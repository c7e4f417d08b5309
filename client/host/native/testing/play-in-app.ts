import { onTestFinished, vi } from 'vitest';
import * as env from '#core/environment/data-env';
import { Platform } from '#core/environment/platform-utils';
import { I18n } from '#core/text/i18n';
import { machine } from '#engine';
import type { Shell } from '#engine/machine/shell';
import { playIn } from '../../testing';
import { joinApp } from '../join-app';
import { NativeBridge, PartnerBridge } from '../native-bridge';
import { NativeIos } from '../native-ios';
import { FakePartner, type PartnerScript } from './fake-partner';
import { FakePhone } from './fake-phone';

/** Lets the running test play in our own app, freshly started on a phone. */
export function playInApp(os: Shell['os'], script?: Partial<PartnerScript>, phone = new FakePhone()) {
  playIn(Platform[os]);
  const partner = new FakePartner(os, script);
  partner.till.server = machine().origin;
  const shell: Shell = Object.assign(phone, { os, callStatic: partner.callStatic.bind(partner) });
  const { restart, quit, openAddress } = machine();
  Object.assign(machine(), {
    shell,
    restart: () => shell.restart(),
    quit: () => shell.quit(),
    openAddress: (address: string) => shell.openAddress(address),
  });
  Object.assign(NativeBridge, new PartnerBridge());
  Object.assign(NativeIos, { isInitialised: false, isLoginWanted: false });
  joinApp();
  onTestFinished(() => void Object.assign(machine(), { shell: undefined, restart, quit, openAddress }));
  return { partner, phone };
}

/**
 * For the rest of the test the game runs in the partner's app abroad, which no build of ours selects. It chooses its
 * language anew.
 */
export function goAbroad(): void {
  const chooseAnew = () => void Object.assign(I18n.instance, { chosen: undefined });
  chooseAnew();
  const spies = [vi.spyOn(env, 'isDasmirOS').mockReturnValue(true), vi.spyOn(env, 'isDasmirCN').mockReturnValue(false)];
  onTestFinished(() => {
    for (const spy of spies) spy.mockRestore();
    chooseAnew();
  });
}
