/*
 * Builds the film dialog from a parcel with a clapper on its cushion. The title, words and button
 * label are placeholders here, because `TtRecordPop.init` writes them according to whether there
 * is a film.
 */
import { Label, prefab } from '#engine';
import { picture } from '#ui/kit';
import { onCushion, PARCEL, parcel } from '../parcel';
import { TtRecordPop } from './tt-record-pop';

export default prefab(() => {
  const { node, panel, title, close, go, cushion } = parcel('tt-record', {
    title: '',
    phone: 'record',
    words: '',
    action: '',
  });
  onCushion(cushion, 'clapper');
  return node.add(TtRecordPop, {
    popNode: panel,
    closeBtnArray: [close],
    background: panel,
    title,
    tip: panel.find('words')!.get(Label)!,
    gift: picture(go.node, 'host-gifts/gift', { name: 'gift', x: 220, y: 44 }).node,
    confirmBtn: go,
  }).node;
}, PARCEL);
