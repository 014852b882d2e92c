import { StyleSheet } from 'react-native';

import { COLORS } from '@/core/config/colors';
import { BLACK, card, fill, middle, row, shadow, WHITE } from './shared';

/** Styles of title strips, boxes and cards, and the measures of the floating button's menu. */
export const commonStyles = StyleSheet.create({
  textTitle: {
    ...shadow(0.2, 2, 3, 0, 3),
    paddingVertical: 10,
    fontSize: 16,
    textAlign: 'center',
    color: WHITE,
    backgroundColor: COLORS.PRIMARY_DARKER3_COLOR,
  },
  blueBox: {
    ...fill,
    margin: 10,
    padding: 10,
    borderRadius: 10,
    overflow: 'hidden',
    backgroundColor: `${COLORS.PRIMARY_COLOR}22`,
  },
  whiteBlock: { marginTop: 10, padding: 10, backgroundColor: WHITE },
  container: { ...fill, backgroundColor: '#F5F5F5' },
  boldTitle: { fontSize: 18, fontWeight: 'bold' },
  cardTemplate: { ...card, ...shadow(0.26, 6, 0, 2, 6), padding: 10, borderRadius: 3 },

  btnAnime: { ...fill, borderRadius: 100, backgroundColor: WHITE },
  btnAnimeContentView: { ...fill, ...row, alignItems: 'flex-start' },
  btnAnimeContentText: {
    ...fill,
    marginLeft: 15,
    fontSize: 15,
    fontWeight: '500',
    textAlign: 'center',
    textAlignVertical: 'center',
    color: BLACK,
  },
  viewBtnAnimePlus: { position: 'absolute', right: 10, bottom: 10, zIndex: 3, width: 60, height: 60 },
  btnAnimePlus: { ...fill, ...middle, borderRadius: 100, backgroundColor: COLORS.PRIMARY_COLOR },
  overlay: { position: 'absolute', top: 0, right: 0, bottom: -100, left: 0, backgroundColor: 'grey' },
  divider: { marginBottom: 0 },
});
