/*
 * Carries one wish from Ann to Bob, who joins only after it was thrown, and takes his comment back
 * to her.
 */
import { journey } from './journey';

journey(
  'a wish drifts to another player, and comes back with a comment',
  async (ann, join) => {
    await ann.enters();
    for (const each of ['许愿瓶', '许个愿']) await ann.taps(each);
    await ann.types('点击输入', '希望明天是晴天');
    await ann.taps('确定');
    await ann.waits(3);

    const bob = await join();
    await bob.enters();
    for (const each of ['许愿瓶', '捞一个']) await bob.taps(each);
    await bob.sees('希望明天是晴天');
    for (const each of ['点赞', '留言']) await bob.taps(each);
    await bob.types('输入聊天内容', '带好你的墨镜');
    await bob.taps('发送');

    // Ann has to find the comment after the restart too, not just while the same server keeps
    // running.
    await ann.server.restart();
    await ann.returns();
    for (const each of ['许愿瓶', '俺的瓶子', '查看']) await ann.taps(each);
    await ann.sees('带好你的墨镜');
  },
  { activities: ['wish-bottle'] },
);
