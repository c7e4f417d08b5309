import { use } from '#core/feature';
import { ResConfig } from '#core/res-config';
import { Component } from '#engine';
import { SECOND } from '#schema/times';
import { PopManagerNew, type UiButton } from '#ui/dialog';
import { Mahjong } from '../../mahjong/mahjong.api';
import { EPlanetTaskType, PlanetWays } from '../../planet/planet.api';

/** An invitation to a mahjong room. The game itself says whether the room still has a seat. */
export class MahjongInviteChatContent extends Component {
  joinBtn!: UiButton;

  setClick(roomId: string): void {
    this.joinBtn.onClick(() => {
      use(Mahjong)?.setShareRoomId(roomId);
      use(PlanetWays)?.gotoByTaskType(EPlanetTaskType.mahjong, false);
      PopManagerNew.instance.close(ResConfig.planetChatPop);
    }, SECOND);
  }
}
