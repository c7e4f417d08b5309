/*
 * Visits a guild of 20 or of 9 members, and counts as ready when a member's figure stands in the
 * garden.
 */
import { use } from '#core/feature';
import { type RunningGame, scene } from '#testing';
import { PersonalInfo } from '../../personal-info/personal-info.api';

const visiting =
  (size: number) =>
  async ({ server, sees }: RunningGame) => {
    const { id } = server.guilds.all().find(({ members }) => members.length === size)!;
    void use(PersonalInfo)!.visitPlanet(id);
    await sees('garden/member');
  };

export default {
  full: scene(visiting(20)),
  open: scene({ furnished: false }, visiting(9)),
};
