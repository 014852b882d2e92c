import { StyleSheet } from 'react-native';

import { BLACK, card, column, fill, middle, row, shadow, WHITE } from './shared';

const rowFromStart = { ...row, justifyContent: 'flex-start' } as const;
const columnFromStart = { ...column, justifyContent: 'flex-start' } as const;
const dialog = { ...card, width: '90%', marginHorizontal: '5%' } as const;
const barLabel = { marginVertical: 10 } as const;

/** Styles of the patient area. */
export const styles = StyleSheet.create({
  flexUn: fill,
  flexRow: row,
  center: middle,
  row: { ...row, alignSelf: 'flex-start', marginBottom: 6 },
  rowFront: { ...row, ...middle },
  container: { ...columnFromStart, width: '100%', height: '100%' },
  overlay: { ...fill, ...rowFromStart, alignItems: 'center', marginLeft: 20 },
  title: { fontSize: 16, fontWeight: 'bold' },
  scrollwiew: { marginBottom: 0 },
  scrollView: { marginVertical: 10 },

  containerSignIn: {
    ...column,
    ...middle,
    ...shadow(0.2, 1.41, 0, 1, 2),
    alignSelf: 'center',
    width: '75%',
    paddingBottom: 30,
    borderRadius: 2,
    backgroundColor: WHITE,
  },
  signinInput: {
    width: '80%',
    padding: 3,
    borderBottomWidth: 1,
    borderBottomColor: 'lightgrey',
    textAlign: 'center',
  },
  button: { width: '45%', height: '15%', marginVertical: 20, padding: 10 },

  patientContainer: { ...fill, ...middle },
  patientInfoContainer: { ...rowFromStart, flexWrap: 'wrap', alignItems: 'center', backgroundColor: WHITE },
  infoContainer: { ...column, alignSelf: 'center', width: '95%', margin: 10 },
  lineInformation: { ...rowFromStart, marginVertical: 6 },
  lineInfo: { ...columnFromStart, margin: 6 },
  label: { ...fill, ...rowFromStart },
  labelContent: { ...fill, ...columnFromStart, marginBottom: 6 },

  taskContainer: { ...columnFromStart, width: '100%', margin: 0, padding: 5, paddingRight: 10 },
  taskInfoContainer: { ...row, width: '100%', marginVertical: 5 },
  taskDetailsContainer: { ...rowFromStart, alignItems: 'center', width: '90%' },
  taskLeft: { ...middle, width: 30, height: 40, marginRight: 10 },
  taskRight: { ...column, width: 30, height: 40 },

  formContainer: { ...column, height: '91%', maxWidth: '100%', maxHeight: '100%', margin: 5 },
  buttonsForms: {
    justifyContent: 'center',
    width: 40,
    height: 40,
    marginHorizontal: 8,
    paddingHorizontal: 8,
    borderRadius: 5,
  },
  theme: { ...row, ...middle, margin: 2, padding: 5, borderRadius: 10 },
  themeDoc: { ...row, justifyContent: 'space-between', padding: 5 },
  buttonDoc: { ...column, justifyContent: 'center', margin: 4, padding: 5, borderRadius: 5 },

  modal: { ...dialog, marginVertical: '25%', paddingHorizontal: 20, paddingVertical: 30 },
  modalLarge: { ...dialog, marginVertical: '10%', paddingHorizontal: 15, paddingVertical: 30 },

  bottomBan: {
    ...row,
    alignItems: 'center',
    justifyContent: 'space-evenly',
    bottom: 0,
    width: '100%',
    height: 65,
    backgroundColor: WHITE,
  },
  buttonBottomBan: { ...fill, ...middle, marginHorizontal: 7, borderRadius: 13 },
  clearTextButtonBottomBan: { ...barLabel, color: WHITE },
  darkTextButtonBottomBan: { ...barLabel, color: BLACK },
});
