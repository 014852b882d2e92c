/** Browsers and iOS ask by themselves when the position is read. */
export const askPermissionPositionHelper = (): Promise<void> => Promise.resolve();
