import { View } from 'react-native';

import { BLACK } from '@/ui/styles/shared';
import { IconRedigerMessage } from '../../composer/IconRedigerMessage';

const LABELS = { Haute: 'Important', Question: 'Question' };

type Importance = keyof typeof LABELS;

/** Whether the importance has an icon: an ordinary message has none. */
export const isMarked = (importance?: string | null): importance is Importance =>
  Boolean(importance && importance in LABELS);

export function ImportanceIcon({ importance }: { importance: Importance }) {
  return (
    <View role="img" accessible accessibilityLabel={LABELS[importance]}>
      <IconRedigerMessage name={`importance${importance}`} width={20} height={20} fill={BLACK} />
    </View>
  );
}
