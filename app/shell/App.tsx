import { LogBox, StyleSheet, View } from 'react-native';
import { Provider } from 'react-redux';

import { log, logWarning } from '@/platform/log';
import { splash } from '@/platform/splash';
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
      <View style={styles.app}>
        <AppWithNavigation />
        <ToastComponent />
        <ActionSheetComponent />
        <ModalAlertComponent />
        <UpdatePopup />
      </View>
    </Provider>
  );
}

const styles = StyleSheet.create({ app: { flex: 1 } });
