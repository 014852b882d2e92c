import { StyleSheet, Text, View } from 'react-native';

import { COLORS } from '@/core/config/colors';
import { useCommonDispatch } from '@/core/store/hooks';
import { openLink } from '@/core/store/openLink';
import { links } from '@/platform/links';
import { Touchable } from '@/ui/buttons/Touchable';
import { middle, TEXT_GREY, TOUCH_SIZE } from '@/ui/styles/shared';

/** A sentence about billing with a link to more information. */
export function EnSavoirPlus({ text, address = '' }: { text: string; address?: string }) {
  const dispatch = useCommonDispatch();
  return (
    <View style={styles.note}>
      <Text style={styles.text}>{text}</Text>
      <Touchable
        label="En savoir plus"
        accessibilityRole="link"
        onPress={() => void dispatch(openLink(() => links.open(address)))}
        style={styles.button}
      >
        <Text style={styles.link}>En savoir plus</Text>
      </Touchable>
    </View>
  );
}

const styles = StyleSheet.create({
  note: { alignItems: 'center', paddingTop: 16, paddingHorizontal: 16 },
  text: { textAlign: 'center', color: TEXT_GREY },
  button: { ...middle, minHeight: TOUCH_SIZE, paddingHorizontal: 16 },
  link: { textDecorationLine: 'underline', color: COLORS.PRIMARY_DARKER_COLOR },
});
