/** The file chooser also shows the photos: no second button is needed. */
export const hasPhotoLibraryButton: boolean = false;
