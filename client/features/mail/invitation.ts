import { use } from '#core/feature';
import { ResConfig } from '#core/res-config';
import { openDialog } from '#ui/dialog';
import { Planet } from '../planet/planet.api';

/** An invitation into a guild doesn't unfold: the guilds show who sends it. */
export function openInvitation(mailId: string): void {
  if (!use(Planet)) return;
  openDialog(ResConfig.offerPlanetInvite, { info: { OfferId: mailId } });
}
