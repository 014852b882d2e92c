import { LogBox } from 'react-native';
import { Provider } from 'react-redux';

import { log, logWarning } from '@/platform/log';
import { splash } from '@/platform/splash';
import { SystemInsetsProvider } from '@/ui/frame/SystemInsetsProvider';
import { ActionSheetComponent } from '@/ui/overlays/ActionSheetComponent';
import { ModalAlertComponent } from '@/ui/overlays/ModalAlertComponent';
import { ToastComponent } from '@/ui/overlays/ToastComponent';
import { UpdatePopup } from '@/ui/overlays/UpdatePopup';
import { AppWithNavigation } from './AppWithNavigation';
import { store } from './store/store';

LogBox.ignoreAllLogs();
splash
  .keep()
  .then((isKept) => log('splash screen kept', { isKept }))
  .catch(() => logWarning('splash screen not kept'));

export function App() {
  return (
    <Provider store={store}>
      <SystemInsetsProvider>
        <AppWithNavigation />
        <ToastComponent />
        <ActionSheetComponent />
        <ModalAlertComponent />
        <UpdatePopup />
      </SystemInsetsProvider>
    </Provider>
  );
}
