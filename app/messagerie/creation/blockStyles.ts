import { StyleSheet } from 'react-native';

import { BLACK, BORDER_GREY, fill, middle, row, TEXT_GREY, TOUCH_SIZE, WHITE } from '@/ui/styles/shared';

/** Styles that the blocks of the creation screens share. */
export const blockStyles = StyleSheet.create({
  line: {
    ...row,
    alignItems: 'center',
    gap: 6,
    minHeight: 50,
    paddingHorizontal: 12,
    borderBottomWidth: 1,
    borderBottomColor: BORDER_GREY,
    backgroundColor: WHITE,
  },
  name: { fontSize: 16, color: TEXT_GREY },
  value: { ...fill, fontSize: 16, color: BLACK },
  typed: { fontSize: 16, color: BLACK },
  placeholder: { ...fill, fontSize: 16, color: TEXT_GREY },
  /** A control at the end of a line. */
  control: { ...middle, width: TOUCH_SIZE, height: TOUCH_SIZE, marginRight: -12 },
});
