import type { TextStyle } from 'react-native';

import { Observable } from '../base/observable';

export const colors = {
  main: '#57A1DD',
  main_dark: '#1b468a',
  main_light: '#bddcf3',
  secondary: '#f1ca6f',
  secondary_dark: '#dd9457',
  secondary_light: '#f6ec87',
  warning: '#9457dd',
  danger: '#dd57a1',
  info: '#57ddd7',
  disabled: '#8a8a8a',
};

export const TOUCH_SIZE = 44;
export const PLACEHOLDER_COLOR = '#6b6b6b';

const row = { flexDirection: 'row', alignItems: 'center' } as const;
const touchRow = { ...row, minHeight: TOUCH_SIZE };
const text = { fontSize: 16, color: '#222' };
const frame = (borderColor: string) => ({ borderWidth: 1, borderColor });
const underline = (borderBottomColor: string) => ({ borderBottomWidth: 1, borderBottomColor });
const input = { ...text, ...underline(colors.main), minHeight: TOUCH_SIZE, minWidth: 0, paddingHorizontal: 4 };
const box = { ...frame(colors.main), borderRadius: 2, paddingVertical: 6, paddingHorizontal: 10 };
const button = { ...box, ...touchRow, justifyContent: 'center', backgroundColor: colors.main } as const;

/** The engine's styles. A host replaces them by these names. */
export const basicStyle = {
  colorMain: { color: colors.main },
  colorSecondary: { color: colors.secondary },
  colorDanger: { color: colors.danger },
  colorWarning: { color: colors.warning },
  colorInfo: { color: colors.info },
  colorDisabled: { color: colors.disabled },
  borderColorDanger: frame(colors.danger),
  borderColorWarning: frame(colors.warning),
  borderColorInfo: frame(colors.info),
  borderBottomColorDanger: underline(colors.danger),
  borderBottomColorWarning: underline(colors.warning),
  borderBottomColorInfo: underline(colors.info),
  backgroundMain: { backgroundColor: colors.main },

  container: { flexGrow: 1 },
  row,
  fill: { flex: 1 },
  text,
  label: { fontSize: 14, color: PLACEHOLDER_COLOR },
  emptyMessage: { fontSize: 14, fontStyle: 'italic', color: PLACEHOLDER_COLOR, marginVertical: 6 },
  alignRight: { width: TOUCH_SIZE, height: TOUCH_SIZE, alignItems: 'center', justifyContent: 'center' },
  dividedRow: { ...touchRow, ...underline('#ddd'), paddingVertical: 6 },
  textInput: input,
  listItem: { ...box, ...touchRow, gap: 8 },
  listItemText: { fontSize: 14, color: '#222' },
  modalHeaderTitle: { ...underline(colors.main), fontSize: 18, fontWeight: 'bold', color: colors.main, padding: 12 },
  dateItemButton: button,
  buttonText: { fontSize: 16, fontWeight: 'bold', color: 'white', textAlign: 'center' },

  workflowContainer: { flex: 1, backgroundColor: 'white' },
  formTitle: { fontSize: 20, fontWeight: 'bold', textAlign: 'center', color: '#222', margin: 10 },
  treviaFormInstanceRNContainer: { backgroundColor: 'white' },
  treviaPartRNContainer: { marginBottom: 2 },
  treviaPartRNTitleContainer: { ...touchRow, backgroundColor: '#EEE', paddingHorizontal: 12, marginBottom: 8 },
  treviaPartRNTitle: { flex: 1, fontSize: 18, fontWeight: 'bold', color: colors.main, textAlign: 'center' },
  treviaSubPartRNContainer: { backgroundColor: 'white', paddingHorizontal: 12 },
  treviaSubPartRNTitleView: { ...touchRow, ...underline(colors.secondary_dark), marginBottom: 8 },
  treviaSubPartRNTitle: { flex: 1, fontSize: 18, color: colors.secondary_dark, textAlign: 'center' },
  treviaVarRNContainer: { marginBottom: 18 },
  treviaVarRNLabel: { flex: 1, fontSize: 16, color: colors.main },

  treviaButtonRN: { ...button, marginVertical: 6 },
  treviaTextRNInput: { ...input, flex: 1 },
  treviaNumberRNUnit: { ...box, ...text, marginLeft: 8 },
  treviaFormulaRNContainer: { marginTop: 4 },
  treviaFormulaRNTextInput: {
    ...text,
    minHeight: 36,
    paddingHorizontal: 8,
    fontWeight: 'bold',
    backgroundColor: '#F5F5F5',
  },
  treviaListPickerRN: { ...frame('grey'), minHeight: 50, marginTop: 4 },
  treviaListPickerRNItem: text,
  checkboxlistRNTouchable: touchRow,
  checkboxlistRNText: text,
  checkboxlistRNFreeText: input,
  treviaRadioListRNTouchable: touchRow,
  treviaRadioListRNText: text,
} satisfies Record<string, TextStyle>;

export type Styles = Record<keyof typeof basicStyle, TextStyle>;

/** Shared by the whole app: the engine that set the styles last decides. */
export const styleSheet = new Observable<Styles>(basicStyle);

/** Replaces styles. Each one is replaced as a whole. */
export function makeStyles(overrides: Partial<Styles>): Styles {
  styleSheet.next(Object.keys(overrides).length > 0 ? { ...basicStyle, ...overrides } : basicStyle);
  return styleSheet.getValue();
}

export const getStyles = styleSheet.getValue;
