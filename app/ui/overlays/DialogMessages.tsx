import { ActionSheetComponent } from './ActionSheetComponent';
import { ToastComponent } from './ToastComponent';
import { DialogContext, useDialog } from './topLayer';

/** The app's toasts and questions in an open dialog: on a phone it hides those that are drawn below it. */
export function DialogMessages() {
  const id = useDialog();
  return (
    <DialogContext value={id}>
      <ToastComponent />
      <ActionSheetComponent />
    </DialogContext>
  );
}
