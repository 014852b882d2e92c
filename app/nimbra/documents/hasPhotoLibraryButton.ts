/** Elsewhere the chooser of files reaches the photos too. */
export const hasPhotoLibraryButton: boolean = false;
