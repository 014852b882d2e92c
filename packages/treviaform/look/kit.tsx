import {
  type ComponentType,
  createContext,
  type ReactElement,
  type ReactNode,
  useContext,
  useLayoutEffect,
} from 'react';
import type { StyleProp, TextStyle, ViewStyle } from 'react-native';

import { type HtmlTools, setHtmlTools } from '../base/html';
import { TreviaCommunicator, type TreviaLog } from '../base/TreviaCommunicator';

/** The control's name, for screen readers. */
interface Labelled {
  label: string;
}

export interface SelectProps extends Labelled {
  listItem: readonly { Label: string; Value: string | number }[];
  selectedValue?: string | number;
  returnSelected: (value: string | number) => void;
  /** The text of a first entry that stands for no choice; its value is an empty text. */
  placeholder?: string;
  canSelectPlaceholder?: boolean;
  enabled?: boolean;
  width?: number | `${number}%`;
  mode?: 'dialog' | 'dropdown';
  /** The style of the shown text; the caret takes its colour. */
  styleText?: TextStyle;
}

/** A window that asks for a time of day, open while it is mounted. */
export interface TimePickerProps extends Labelled {
  value: Date;
  /** Called once, with a time on the day of `value`. */
  onPick: (date: Date) => void;
  onClose: () => void;
}

interface SliderProps extends Labelled {
  value: number;
  min: number;
  max: number;
  /** The distance between two possible values; 0 for any value. */
  step: number;
  color: string;
  isDisabled?: boolean;
  onChange: (value: number) => void;
}

export interface CheckBoxProps extends Labelled {
  /** The question to which it belongs: phones don't tell the name of a group. */
  accessibilityHint?: string;
  checked?: boolean;
  onPress: () => void;
  disabled?: boolean;
  rounded?: boolean;
  width?: number;
  color?: string;
  style?: StyleProp<ViewStyle>;
}

interface SwitchProps extends Labelled {
  value: boolean;
  onChange: (value: boolean) => void;
}

interface TouchableProps extends Labelled {
  onPress?: () => void;
  disabled?: boolean;
  /** The side of the drawing, when it is smaller than a fingertip. */
  drawnSize?: number;
  /** For what comes while somebody types: it takes no touch that was meant for what it has just moved. */
  isSudden?: boolean;
  'aria-expanded'?: boolean;
  'aria-hidden'?: boolean;
  accessible?: boolean;
  tabIndex?: 0 | -1;
  /** If this is given, keyboards and screen readers treat the control as a check box. */
  isTicked?: boolean;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

export interface IconProps {
  name: 'chart-line' | 'check-circle' | 'chevron-down' | 'chevron-right' | 'chevron-up' | 'circle' | 'times';
  size: number;
  color?: TextStyle['color'];
}

interface ListProps<Item> {
  items: readonly Item[];
  getKey: (item: Item, index: number) => string;
  renderItem: (item: Item, index: number) => ReactElement;
  status: 'loading' | 'failed' | 'ready';
  texts: { empty: string; failed: string };
  onRetry?: () => void;
  header?: ReactElement;
}

/** A window that is open while it is mounted. */
export interface WindowProps {
  title: string;
  onClose: () => void;
  children: ReactNode;
}

/** The components and device functions that the host lends to the engine. */
export interface TreviaKit extends HtmlTools {
  Select: ComponentType<SelectProps>;
  TimePicker: ComponentType<TimePickerProps>;
  Slider: ComponentType<SliderProps>;
  CheckBox: ComponentType<CheckBoxProps>;
  Switch: ComponentType<SwitchProps>;
  Touchable: ComponentType<TouchableProps>;
  Icon: ComponentType<IconProps>;
  List: <Item>(props: ListProps<Item>) => ReactNode;
  /** Shows its title and a button that closes it. */
  Dialog: ComponentType<WindowProps>;
  /** Covers the screen and shows only its children. */
  FullScreen: ComponentType<WindowProps>;
  HtmlText: ComponentType<{ html: string; fontSize?: number }>;
  /** A text that screen readers read out when it appears. */
  SpokenText: ComponentType<{ style?: StyleProp<TextStyle>; children: string }>;
  /** Says that a text was too long for its field. */
  CutNotice: ComponentType<{ limit: number }>;
  /** Cuts what was just typed where it makes a text too long. */
  fitText: (before: string, after: string, limit: number) => string;
  /** Whether a record's field has each word of a search. */
  textMatch: (record: object, search: string, field: string) => boolean;
  log: TreviaLog;
}

const KitContext = createContext<TreviaKit | undefined>(undefined);

export function TreviaKitProvider({ kit, children }: { kit: TreviaKit; children: ReactNode }) {
  useLayoutEffect(() => {
    TreviaCommunicator.setLog(kit.log);
    setHtmlTools(kit);
  }, [kit]);
  return <KitContext value={kit}>{children}</KitContext>;
}

export function useKit(): TreviaKit {
  const kit = useContext(KitContext);
  if (!kit) throw new Error('TreviaClient needs a TreviaKitProvider around it');
  return kit;
}
