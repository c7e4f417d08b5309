import { Node, prefab } from '#engine';
import { MainMiboHouse } from './main-mibo-house';

export default prefab(() => new Node({ name: 'pen', width: 700, height: 400 }).add(MainMiboHouse).node);
