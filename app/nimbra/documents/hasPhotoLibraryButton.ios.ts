/** The chooser of files of iOS doesn't reach the photos. */
export const hasPhotoLibraryButton: boolean = true;
