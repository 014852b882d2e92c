import { type StyleProp, Text, type TextStyle } from 'react-native';

import { useRelativeDate } from '../../inbox/rows/useRelativeDate';

interface DateHourFromNowProps {
  date: string;
  style?: StyleProp<TextStyle>;
}

export function DateHourFromNow({ date, style }: DateHourFromNowProps) {
  return <Text style={style}>{useRelativeDate(date, 'elapsed')}</Text>;
}
