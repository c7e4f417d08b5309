/** The commands of the `EventSystem` that tell of dialogs. Each brings the dialog's `ResStruct`. */
export const CmdEvents = {
  DIALOG_OPEN: 'CmdEvents.dialog_open',
  /** Also brings the name of the queue that the dialog was opened in; the main one has none. */
  DIALOG_CLOSE: 'CmdEvents.dialog_close',
} as const;
