/*
 * Shows every sample group on one scrolling page, inside the store and inset providers that
 * surround them. The toast, the action sheet and the alert are mounted once, beside the screen
 * frame and after it, so they are not part of the scrolled content and the samples share them. A
 * new group appears once it is added to `GROUPS`, whose order is the order on the page.
 */
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { Provider } from 'react-redux';

import { store } from '@/shell/store/store';
import { ScreenFrame } from '@/ui/frame/ScreenFrame';
import { SystemInsetsProvider } from '@/ui/frame/SystemInsetsProvider';
import { ActionSheetComponent } from '@/ui/overlays/ActionSheetComponent';
import { ModalAlertComponent } from '@/ui/overlays/ModalAlertComponent';
import { ToastComponent } from '@/ui/overlays/ToastComponent';
import { commonStyles } from '@/ui/styles/commonStyles';
import { BUTTONS } from './samples/buttons';
import { CARDS } from './samples/cards';
import { CHOICES } from './samples/choices';
import { DIRECTORY } from './samples/directory';
import { FIELDS } from './samples/fields';
import { FRAME } from './samples/frame';
import { LOAD_AND_SUBMIT } from './samples/loadAndSubmit';
import { OVERLAYS } from './samples/overlays';
import { PICKERS } from './samples/pickers';
import { PICTURE_SAMPLES } from './samples/pictures';
import { SELECTABLE_LIST } from './samples/selectableList';
import type { Samples } from './samples/Samples';

/** The groups of components, one per line. */
const GROUPS: Samples[] = [
  OVERLAYS,
  FRAME,
  BUTTONS,
  FIELDS,
  CHOICES,
  CARDS,
  PICTURE_SAMPLES,
  PICKERS,
  SELECTABLE_LIST,
  LOAD_AND_SUBMIT,
  DIRECTORY,
];

/**
 * Titles and item names serve as React keys as well as visible text, so titles must differ from
 * each other. Each entry's value is bound to the capitalised `Sample` because JSX would take a
 * lowercase name for a built-in element.
 */
export function Kit() {
  return (
    <Provider store={store}>
      <SystemInsetsProvider>
        <ScreenFrame>
          <ScrollView style={commonStyles.container}>
            {GROUPS.map(({ title, items }) => (
              <View key={title}>
                <Text role="heading" style={commonStyles.textTitle}>
                  {title}
                </Text>
                {Object.entries(items).map(([name, Sample]) => (
                  <View key={name} style={commonStyles.whiteBlock}>
                    <Text style={styles.name}>{name}</Text>
                    <Sample />
                  </View>
                ))}
              </View>
            ))}
          </ScrollView>
        </ScreenFrame>
        <ToastComponent />
        <ActionSheetComponent />
        <ModalAlertComponent />
      </SystemInsetsProvider>
    </Provider>
  );
}

const styles = StyleSheet.create({
  name: { marginBottom: 6, fontSize: 12, color: '#606060' },
});
