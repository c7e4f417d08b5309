/*
 * Lays out the frame that the prop and revive dialogs share, and creates the grant behind its
 * button. The caller gets the nodes it may still want to fill, and separately `parts`, whose keys
 * match the fields of both dialog classes. Each class must call init on the grant to say what a
 * success does.
 */
import { use } from '#core/feature';
import { Node } from '#engine';
import { NotAdLabel } from '#ui/ad-marks';
import { dialog, text, textButton, well } from '#ui/kit';
import { swing } from '#ui/motion';
import { faded, texts } from '#ui/theme';
import { SmallGames } from '../../small-games/small-games.api';

const HEIGHT = 820;

/** A dialog that offers a prop for a video: its picture, a line, the button and a way out. */
export function offerDialog(name: string, words: { title: string; take: string; refuse: string; note?: string }) {
  const { node, panel, title, close } = dialog(name, words.title, 605, HEIGHT);
  const item = well(panel, 520, 250, { y: 206 }).addChild(new Node({ name: 'prop', width: 210, height: 210 }));
  swing(item, 1.1, { angle: 4 }, { angle: -4 });
  const line = text(panel, '', texts.body, { name: 'line', y: 36 });
  const note = faded(texts.mark);
  if (words.note) {
    // A string pattern replaces only the first comma, so the note breaks into two lines at that
    // place.
    const label = text(panel, words.note.replace('，', '，\n'), note, { name: 'note', y: -32 });
    label.node.add(NotAdLabel, { label });
  }
  const grant = use(SmallGames)!.rewardedGrant(panel, words.take, { y: -160 });
  // -410 - 60 puts the refusal 60 below the panel's lower edge.
  const thanks = textButton(panel, words.refuse, { name: 'refuse', y: -HEIGHT / 2 - 60 });
  return { node, title, line, item, parts: { popNode: panel, closeBtn: close, thanksBtn: thanks.button, grant } };
}
