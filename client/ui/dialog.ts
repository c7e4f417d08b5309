/** All that a feature needs to make dialogs and to open them. `README.md` shows how. */
export * from './button/ui-button';
export * from './dialog/cmd-events';
export * from './dialog/open-dialog';
export * from './dialog/open-dialog-data-mgr';
export * from './dialog/pop-manager-new';
export * from './dialog/ui-dialog';
export * from './dialog/ui-dialog-closeable';
