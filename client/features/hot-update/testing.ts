import { deviceStorage } from '#core/save/device-storage';
import { SceneName } from '#core/scene-name';
import { scenes } from '#engine';
import { answers } from '#engine/testing';
import type { PartnerScript } from '#host/native/testing/fake-partner';
import { FakePhone } from '#host/native/testing/fake-phone';
import { playInApp } from '#host/native/testing/play-in-app';
import { describeFile, MANIFEST } from '#schema/app-manifest';
import { utf8Of } from '#schema/bytes';
import type { GameServer } from '../../../server/server';

/** The files of a tiny game. */
export const SHIPPED = { 'index.html': 'page 1', 'assets/start.js': 'code 1', 'content/tiles.webp': 'tiles 1' };

/** Puts the app on a phone, as the shop does. */
export function installs(version = '1.0.0', texts: Record<string, string> = SHIPPED, phone = new FakePhone()) {
  const files = Object.entries(texts).map(([path, text]) => [path, utf8Of(text)] as const);
  const manifest = { version, files: files.map(([path, bytes]) => describeFile(path, bytes)) };
  phone.installs({ ...Object.fromEntries(files), [MANIFEST]: utf8Of(JSON.stringify(manifest)) });
  return phone;
}

/** Lets the server offer a version. `changes` are the files that differ from the shipped one. */
export function offers({ app, files }: GameServer, version: string, changes: Record<string, string> = {}) {
  files.put(`/app/${MANIFEST}`, Buffer.from('{}'));
  return app.publish(version, { ...SHIPPED, ...changes });
}

/** Opens the app, and waits for all answers that come at once. */
export async function opensApp(phone: FakePhone, script: Partial<PartnerScript> = {}) {
  const app = playInApp('android', script, phone);
  deviceStorage.set('__appVersion__', app.partner.script.appVersion);
  await scenes.load(SceneName.hotupdate);
  await answers();
  return app;
}
