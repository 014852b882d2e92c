export enum CheckBoxState {
  Unchecked = 'Unchecked',
  Checked = 'Checked',
  Intermediary = 'Intermdiary',
}
