import {
  type ComponentType,
  createContext,
  type ReactElement,
  type ReactNode,
  useContext,
  useLayoutEffect,
} from 'react';
import type { StyleProp, TextStyle, ViewStyle } from 'react-native';

import { setEntityDecoder } from '../base/html';
import { TreviaCommunicator, type TreviaLog } from '../base/TreviaCommunicator';

/** Every control has a name for whoever can't see it. */
interface Labelled {
  label: string;
}

export interface SelectProps extends Labelled {
  listItem: readonly { Label: string; Value: string | number }[];
  selectedValue?: string | number;
  returnSelected: (value: string | number) => void;
  /** Label of a first entry whose value is the empty text. */
  placeholder?: string;
  canSelectPlaceholder?: boolean;
  enabled?: boolean;
  width?: number | `${number}%`;
  mode?: 'dialog' | 'dropdown';
  /** Of the shown text; its colour is the caret's too. */
  styleText?: TextStyle;
}

/** A window that asks for a time of day, shown while it is mounted. */
export interface TimePickerProps extends Labelled {
  value: Date;
  /** Told once, with the day of `value`. */
  onPick: (date: Date) => void;
  onClose: () => void;
}

interface SliderProps extends Labelled {
  value: number;
  min: number;
  max: number;
  /** 0 slides continuously. */
  step: number;
  color: string;
  isDisabled?: boolean;
  onChange: (value: number) => void;
}

export interface CheckBoxProps extends Labelled {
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
  /** Its side as drawn, when that is below a finger's size. */
  drawnSize?: number;
  'aria-expanded'?: boolean;
  /** When given, the touchable is a check box for keyboards and screen readers. */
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

/** Shown while it is mounted. */
export interface WindowProps {
  title: string;
  onClose: () => void;
  children: ReactNode;
}

/** What the engine needs of its host's components and device. */
export interface TreviaKit {
  Select: ComponentType<SelectProps>;
  TimePicker: ComponentType<TimePickerProps>;
  Slider: ComponentType<SliderProps>;
  CheckBox: ComponentType<CheckBoxProps>;
  Switch: ComponentType<SwitchProps>;
  Touchable: ComponentType<TouchableProps>;
  Icon: ComponentType<IconProps>;
  List: <Item>(props: ListProps<Item>) => ReactNode;
  /** Draws its title and a button that closes it. */
  Dialog: ComponentType<WindowProps>;
  /** Covers the screen and draws its children only. */
  FullScreen: ComponentType<WindowProps>;
  HtmlText: ComponentType<{ html: string; fontSize?: number }>;
  decodeEntities: (text: string) => string;
  log: TreviaLog;
}

const KitContext = createContext<TreviaKit | undefined>(undefined);

export function TreviaKitProvider({ kit, children }: { kit: TreviaKit; children: ReactNode }) {
  useLayoutEffect(() => {
    TreviaCommunicator.setLog(kit.log);
    setEntityDecoder(kit.decodeEntities);
  }, [kit]);
  return <KitContext value={kit}>{children}</KitContext>;
}

export function useKit(): TreviaKit {
  const kit = useContext(KitContext);
  if (!kit) throw new Error('TreviaClient needs a TreviaKitProvider around it');
  return kit;
}
