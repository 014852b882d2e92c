import { StyleSheet } from 'react-native';

import { COLORS } from '@/core/config/colors';
import { getSafetyOffset } from './deviceHelpers';
import { BLACK, BORDER_GREY, DISABLED_GREY, fill, middle, PALE_GREY, row, WHITE } from './shared';

export const ACCENT_COLOR = COLORS.PRIMARY_COLOR;

const stepButton = { ...middle, marginTop: 'auto', height: 50, backgroundColor: ACCENT_COLOR } as const;

/** Styles of screen bodies, pairing and login forms, search bars, and the step button of the creation screens. */
export const appStyles = StyleSheet.create({
  container: { ...fill, backgroundColor: WHITE },
  containerWithoutNavHeader: { marginTop: getSafetyOffset() },
  centeredContainer: { ...fill, ...middle },
  centered: { alignItems: 'center' },
  dumbContainer: { flexGrow: 1 },
  dumbRetractableContainer: { flexGrow: 0 },
  flexHorizontal: row,

  inputViewContainer: { ...row, minHeight: 80, padding: 20 },
  inputView: fill,
  bottomView: { flexGrow: 1, padding: 20, backgroundColor: PALE_GREY },
  bottomViewText: { margin: 10, textAlign: 'center' },
  otpButtonsContainer: { ...row, justifyContent: 'space-between', marginBottom: 10, width: '100%' },
  buttonLeft: { marginRight: 'auto' },
  buttonRight: { marginLeft: 'auto' },
  validateButtonContainer: { minHeight: 60, padding: 25 },

  textLink: { flexShrink: 1, color: 'blue', textDecorationLine: 'underline' },
  textCenter: { textAlign: 'center' },
  logoKalyra: { alignSelf: 'stretch', maxHeight: 70 },
  menuImageMs: { alignSelf: 'stretch', minHeight: 60, maxHeight: 80 },
  loader: { minHeight: 50, backgroundColor: 'transparent' },

  searchContainer: { ...row, padding: 8, backgroundColor: ACCENT_COLOR },
  btnBackSearch: { ...middle, width: 40 },
  fakeSearchContainer: { padding: 8, backgroundColor: ACCENT_COLOR },
  fakeSearch: { ...row, alignItems: 'center', height: 40 },
  searchZone: {
    ...row,
    flexGrow: 1,
    flexShrink: 1,
    borderWidth: 1,
    borderColor: BORDER_GREY,
    backgroundColor: WHITE,
  },
  textInput: { ...fill, height: 40 },
  searchIcon: { width: 20, height: 20, margin: 5 },

  btnEndStep: stepButton,
  disableEndStep: { ...stepButton, backgroundColor: DISABLED_GREY },
  textEndStep: { fontSize: 16, color: WHITE },

  backgroundMainColor: { backgroundColor: ACCENT_COLOR },
  greyBackground: { backgroundColor: PALE_GREY },
  tagPs: { fontWeight: '500', color: 'blue' },
  modalText: { fontSize: 18, textAlign: 'center', color: BLACK },
});
