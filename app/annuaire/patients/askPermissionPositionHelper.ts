/** Browsers and iOS ask for the permission by themselves when the position is read. */
export const askPermissionPositionHelper = (): Promise<void> => Promise.resolve();
