/*
 * Loads the topic list from JSON and answers lookups from memory. `loadCfg` fills both arrays, so
 * until it has resolved the lookups find nothing and the name list is empty.
 */
import { loadJsonData } from '#core/assets/load-utils';
import { isDasmirOS } from '#core/environment/data-env';
import { use } from '#core/feature';
import { Log } from '#core/log';
import { I18n } from '#core/text/i18n';
import { Costume, type TopicCfg, type TopicManager, type TopicName } from './costume.api';

/** Which costumes compete, and with which blocks. */
export class TopicDataManager implements TopicManager {
  private topics: TopicCfg[] = [];
  private names: TopicName[] = [];

  async loadCfg(): Promise<void> {
    this.topics = await loadJsonData<TopicCfg>('data/gd_game_topic_list');
    const nameOf = (id: number) => {
      const costume = use(Costume)?.getOnceSkinOriginalData(id);
      return costume ? I18n.instance.trans(`${costume.spSkin}_abbreviation`) : '';
    };
    // Names are built at load and kept. A costume that can't be found then leaves its side of the
    // `#` empty.
    this.names = this.topics.map(({ topicId, leftId, rightId }) => ({
      ID: topicId,
      Name: `${nameOf(leftId)}#${nameOf(rightId)}`,
      Active: true,
    }));
  }

  /**
   * An unknown topic is logged and replaced by topic 1001 on Dasmir OS or topic 3 elsewhere. The
   * result is undefined only if that fallback isn't in the list either.
   */
  getTopicDataOnce(topic: number): TopicCfg | undefined {
    const find = (id: number) => this.topics.find(({ topicId }) => topicId === id);
    const found = find(topic);
    if (!found) Log.Error('没有对应话题配置', topic);
    return found ?? find(isDasmirOS() ? 1001 : 3);
  }

  /**
   * If a costume is in several topics, the one furthest down the list wins.
   */
  getTopicBySkin(costume: number): TopicCfg | undefined {
    return this.topics.findLast(({ leftId, rightId }) => leftId === costume || rightId === costume);
  }

  getTopicNameList(): readonly TopicName[] {
    return this.names;
  }
}
