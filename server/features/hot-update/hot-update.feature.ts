import { compareVersions } from '#rules/versions';
import { APP_ORIGINS } from '#schema/app-manifest';
import type { Feature } from '../../services/feature';

/** Lets our own apps in, and tells them whether they are too old. */
export const hotUpdate: Feature = ({ routes, visitors, app }) => {
  for (const origin of Object.values(APP_ORIGINS)) visitors.letIn({ origin });

  routes.open('GET', '/app/v1/status', ({ query }) => {
    const update = compareVersions(query.text('app_ver') || '1.0', app.lowestVersion) < 0;
    return { update, desc: update ? '当前版本过低，请前往应用商店下载最新版本' : '' };
  });
};
