/** Commands of the `EventSystem`. */
export const CmdEvents = {
  /** These two bring the dialog's `ResStruct`. */
  DIALOG_OPEN: 'CmdEvents.dialog_open',
  /** Also brings the name of the queue that the dialog was opened in; the main one has none. */
  DIALOG_CLOSE: 'CmdEvents.dialog_close',

  /** Reserved: nobody sends them yet. */
  UPDATE_SERVER_TIME: 'update_server_time',
  NET_STATUS_CHANGE: 'net_status_change',
  RE_CONNECTED: 're_connected',
  CHANGE_ACCOUNT: 'CmdEvents.change_account',
  CreateRoleInfo: 'CmdEvents.CreateRoleInfo',
  CreateRoleRst: 'CmdEvents.CreateRoleRst',
  CHANGE_INFO: 'CmdEvents.change_info',
  LoginSuccesss: 'CmdEvents.LoginSuccesss',
  DIALOG_EX_DESTROY: 'CmdEvents.dialog_ex_destroy',
  SelectAvatar: 'CmdEvents.SelectAvatar',
} as const;
