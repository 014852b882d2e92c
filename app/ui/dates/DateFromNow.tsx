import { type StyleProp, Text, type TextStyle } from 'react-native';

import { useRelativeDate } from '@/core/useRelativeDate';

interface DateFromNowProps {
  date?: string | null;
  style?: StyleProp<TextStyle>;
}

export function DateFromNow({ date, style }: DateFromNowProps) {
  return <Text style={style}>{useRelativeDate(date, 'hour')}</Text>;
}
