// Made by `npm run schema`; change the .proto file.
import { int32, int64, list, message, names, one, string } from '../message';

export class FriendUserInfo extends message({
  fid: one(1, string),
  name: one(2, string),
  avatar: one(3, string),
  skin: one(4, int32),
  skinCount: one(5, int32),
  adCode: one(6, string),
  /** in seconds */
  lastLoginTime: one(7, int64),
  /** in seconds, 0 when not pinned */
  toppingTime: one(8, int64),
  planetName: one(9, string),
  division: one(10, int32),
  winCount: one(11, int32),
  topicCount: one(12, int32),
}) {}

export class C2FS_GetFriendList extends message({}) {
  static readonly N = { zero: 0, OpCode: 30132 } as const;
}

export class FS2C_FriendList_Ack extends message({
  code: one(1, int32),
  userInfo: list(2, FriendUserInfo),
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1 });
}

/** Who wants to become a friend. */
export class C2FS_GetApplyList extends message({}) {
  static readonly N = { zero: 0, OpCode: 30129 } as const;
}

export class FS2C_ApproveList_Ack extends message({
  code: one(1, int32),
  userInfo: list(2, FriendUserInfo),
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1 });
}

export class C2FS_HandleApply extends message({
  /** an ApproveEnum */
  approvalStatus: one(1, int32),
  fid: one(2, string),
}) {
  static readonly N = { zero: 0, OpCode: 30130 } as const;
  static readonly ApproveEnum = names({ Default: 0, Agree: 1, DisAgree: 2 });
}

export class FS2C_HandleApply_Ack extends message({
  code: one(1, int32),
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1, Limit: 2, OwnFriendFull: 3 });
}

export class C2FS_RecommendFriends extends message({}) {
  static readonly N = { zero: 0, OpCode: 30131 } as const;
}

export class FS2C_RecommendFriends_Ack extends message({
  code: one(1, int32),
  userInfo: list(2, FriendUserInfo),
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1 });
}

export class C2FS_AddFriend extends message({
  fid: one(1, string),
}) {
  static readonly N = { zero: 0, OpCode: 30133 } as const;
}

export class FS2C_AddFriend_Ack extends message({
  code: one(1, int32),
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1, ApplyLimit: 2, FidErr: 3, FidNull: 4, FriendCountLimit: 5, IsMyFriend: 6, OwnFriendFull: 7, Repeated: 8 });
}

export class C2FS_RemoveFriend extends message({
  fid: one(1, string),
}) {
  static readonly N = { zero: 0, OpCode: 30134 } as const;
}

export class FS2C_RemoveFriend_Ack extends message({
  code: one(1, int32),
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1, Repeated: 2 });
}

/** Pins a friend to the top, or lets him go again. */
export class C2FS_TopSettingFriend extends message({
  fid: one(1, string),
}) {
  static readonly N = { zero: 0, OpCode: 30128 } as const;
}

export class FS2C_TopSettingFriend_Ack extends message({
  code: one(1, int32),
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1 });
}

/** Finds a player by his friend number. */
export class C2SS_SearchFriends extends message({
  serialNumber: one(1, string),
}) {
  static readonly N = { zero: 0, OpCode: 30127 } as const;
}

export class SS2C_SearchFriends_Ack extends message({
  code: one(1, int32),
  userInfo: one(2, FriendUserInfo),
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1, NoExists: 2, Oneself: 3 });
}

export class C2FS_SeenPrivateMsg extends message({
  fid: one(1, string),
  /** in ms */
  seenTime: one(2, int64),
}) {
  static readonly N = { zero: 0, OpCode: 30172 } as const;
}

export class FS2C_SeenPrivateMsg_Ack extends message({
  code: one(1, int32),
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1 });
}

export class C2FS_GetNotReadInfo extends message({}) {
  static readonly N = { zero: 0, OpCode: 30173 } as const;
}

export class NotReadInfo extends message({
  fid: one(1, string),
  count: one(2, int32),
}) {}

export class FS2C_GetNotReadInfo_Ack extends message({
  code: one(1, int32),
  info: list(2, NotReadInfo),
}) {
  static readonly AckCode = names({ Fail: 0, Success: 1 });
}
