export { convertHtmlToPlainText, decodeHtml, removeCDATA, removeHtml } from './base/html';
export type { TreviaHandle } from './createHandle';
export type { CustomFunction, CustomFunctions } from './formula/customFunctions';
export { FieldFormula } from './formula/FieldFormula';
export {
  type SwitchProps,
  type TimePickerProps,
  type TreviaKit,
  TreviaKitProvider,
  type WindowProps,
} from './look/kit';
export { BuildForm } from './model/builders';
export { FormLayout, type StepEntry, type ValuesMap, type WorkflowInstanceRecord, WorkflowMode } from './model/types';
export type { TreviaServices } from './services/callService';
export type { UserSollicitationMail } from './services/users';
export * as templates from './templates';
export { TreviaClient, type TreviaClientProps } from './TreviaClient';
