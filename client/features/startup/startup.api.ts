export interface LoginErrData {
  /** The account's number, if the server told it. */
  uid?: unknown;
}

declare module '#core/res-config' {
  interface Dialogs {
    loginErrPop: LoginErrData;
  }
}
