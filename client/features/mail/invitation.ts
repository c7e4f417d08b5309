import { use } from '#core/feature';
import { ResConfig } from '#core/res-config';
import { openDialog } from '#ui/dialog';
import { Planet } from '../planet/planet.api';

/** Opens an invitation into a guild. The guilds have a dialog of their own for it, which shows the guild. */
export function openInvitation(mailId: string): void {
  if (!use(Planet)) return;
  openDialog(ResConfig.offerPlanetInvite, { info: { OfferId: mailId } });
}
