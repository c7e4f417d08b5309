// Made by `npm run schema`; change the .proto file.
import { int32, message, one } from '../message';

/** One kind of item with its count. Which lists the id belongs to says `ItemType`. */
export class Item extends message({
  ItemId: one(1, int32),
  ItemType: one(2, int32),
  ItemCount: one(3, int32),
}) {}
