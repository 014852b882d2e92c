import { type StyleProp, Text, type TextStyle } from 'react-native';

import { useRelativeDate } from '@/core/useRelativeDate';

interface DateHourFromNowProps {
  date: string;
  style?: StyleProp<TextStyle>;
}

/** When a message was written. The text updates itself as time passes. */
export function DateHourFromNow({ date, style }: DateHourFromNowProps) {
  const text = useRelativeDate(date, 'elapsed');
  return <Text style={style}>{text}</Text>;
}
