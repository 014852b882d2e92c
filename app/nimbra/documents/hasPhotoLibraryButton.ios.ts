/** The file chooser of iOS doesn't show the photo library: it needs a button of its own. */
export const hasPhotoLibraryButton: boolean = true;
