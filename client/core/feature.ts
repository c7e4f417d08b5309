/** The door to a feature. Its `.api.ts` declares one, and its `.feature.ts` puts the manager behind it. */
export class Feature<Manager> {
  manager: Manager | undefined;
}

/** The manager of a feature; nothing while the feature is absent. */
export const use = <Manager>(feature: Feature<Manager>): Manager | undefined => feature.manager;
