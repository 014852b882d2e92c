import { StyleSheet, View } from 'react-native';

import { textMatch } from '@/core/helpers/textMatch';
import { fitText } from '@/core/helpers/typed';
import { log, logDevelopment, logError, logWarning } from '@/platform/log';
import { Slider } from '@/platform/slider';
import {
  TreviaClient,
  type TreviaClientProps,
  type TreviaKit,
  TreviaKitProvider,
  type WindowProps,
} from '@/treviaform';
import { Touchable } from '@/ui/buttons/Touchable';
import { CheckboxComponent } from '@/ui/checkbox/CheckboxComponent';
import { Choice } from '@/ui/checkbox/Choice';
import { SwitchRow } from '@/ui/checkbox/SwitchRow';
import { CutNotice } from '@/ui/fields/CutNotice';
import { KeyboardRoom } from '@/ui/frame/KeyboardRoom';
import { useSystemInsets } from '@/ui/frame/systemInsets';
import { decodeEntities } from '@/ui/html/decodeEntities';
import { cutTags } from '@/ui/html/tags';
import { HtmlText } from '@/ui/html/HtmlText';
import { SpokenText } from '@/ui/spoken/SpokenText';
import { Glyph } from '@/ui/icons/Glyph';
import { List } from '@/ui/list/List';
import { DialogMessages } from '@/ui/overlays/DialogMessages';
import { ModalComponent } from '@/ui/overlays/ModalComponent';
import { ScreenLayer } from '@/ui/overlays/ScreenLayer';
import { PickerComponent } from '@/ui/pickers/PickerComponent';
import { fill, WHITE } from '@/ui/styles/shared';
import { TimeWindow } from './TimeWindow';

const ENGINE_KIT: TreviaKit = {
  Select: (props) => <PickerComponent {...props} touchableArrow />,
  TimePicker: TimeWindow,
  Slider,
  CheckBox: CheckboxComponent,
  Switch: SwitchRow,
  Touchable: ({ isTicked, ...handed }) =>
    isTicked === undefined ? (
      <Touchable {...handed} />
    ) : (
      <Choice {...handed} role="checkbox" isOn={isTicked} onPress={() => handed.onPress?.()} />
    ),
  Icon: Glyph,
  List,
  Dialog: ({ onClose, ...handed }) => <ModalComponent {...handed} showModal closeModal={onClose} />,
  FullScreen,
  HtmlText,
  CutNotice,
  SpokenText,
  fitText,
  textMatch,
  decodeEntities,
  removeTags: cutTags,
  log: { debug: (message) => logDevelopment(message, ''), info: log, warning: logWarning, error: logError },
};

/** The form engine with the components of the app's kit. It throws when its template is broken. */
export function FormEngine(props: TreviaClientProps) {
  return (
    <TreviaKitProvider kit={ENGINE_KIT}>
      <TreviaClient {...props} />
    </TreviaKitProvider>
  );
}

/** A window over the whole screen. */
function FullScreen({ title, onClose, children }: WindowProps) {
  const { top, right, bottom, left } = useSystemInsets();
  return (
    <ScreenLayer label={title} onClose={onClose} isSliding>
      <KeyboardRoom style={styles.window}>
        <View style={[fill, { marginTop: top, marginRight: right, marginBottom: bottom, marginLeft: left }]}>
          {children}
        </View>
      </KeyboardRoom>
      <DialogMessages />
    </ScreenLayer>
  );
}

const styles = StyleSheet.create({
  window: { ...fill, backgroundColor: WHITE },
});
