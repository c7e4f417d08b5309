/*
 * Makes a test scene that shows the race road with an invented room: it fills the runways, loads
 * the road's prefab, adds an instance to the scene's content and starts it with the room's data.
 */
import { getUserData } from '#core/save/save';
import { assets, type Node, Prefab, prefab } from '#engine';
import { TestSceneBase, testScene } from '#live/test-scenes/test-scene-base';
import { LS2C_GetRaceCarRoomInfoAck, RaceCarRunWayInfo, RunWayUserInfo } from '#messages/race-car';
import { RaceCarMain } from '../road/race-car-main';

/** One race of a full room, which is made up here. */
class RaceCarTest extends TestSceneBase {
  content!: Node;

  protected override async doInitFinish(): Promise<void> {
    const runWays = Array.from({ length: 20 }, (_, index) => {
      // The first seat takes the player's own user id, so that one car is theirs.
      const userId = index === 0 ? getUserData().userID : `driver-${index}`;
      // 37 and 90 share no factor, so the 20 scores differ. Index 3 gets 300 + 111 % 90 = 321.
      const user = new RunWayUserInfo({ userId, skin: 2 + index, score: 300 + ((index * 37) % 90) });
      return new RaceCarRunWayInfo({ index, updateTime: index, user });
    });
    const road = await this.wait(assets.load(RaceCarMain.mainRes.path, Prefab));
    const view = this.content.addChild(road.instantiate()).get(RaceCarMain)!;
    await view.init(new LS2C_GetRaceCarRoomInfoAck({ runWays, maxGasoline: 9600 }));
  }
}

export default prefab(() => {
  const { node, content } = testScene('race-car');
  return node.add(RaceCarTest, { content }).node;
});
