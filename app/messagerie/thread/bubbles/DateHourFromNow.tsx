import { useSyncExternalStore } from 'react';
import { type StyleProp, Text, type TextStyle } from 'react-native';

import { relativeDate } from '@/core/relativeDate';

interface DateHourFromNowProps {
  date: string;
  style?: StyleProp<TextStyle>;
}

function subscribe(read: () => void): () => void {
  const clock = setInterval(read, 30_000);
  return () => clearInterval(clock);
}

/** When a message was written; it follows the time. */
export function DateHourFromNow({ date, style }: DateHourFromNowProps) {
  const text = useSyncExternalStore(subscribe, () => relativeDate(date, 'elapsed'));
  return <Text style={style}>{text}</Text>;
}
