import '#core/res-config';

declare module '#core/res-config' {
  interface Dialogs {
    dialogPrivacy: NoData;
  }
}
