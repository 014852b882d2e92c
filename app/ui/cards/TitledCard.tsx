import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { COLORS } from '@/core/config/colors';
import { Touchable } from '../buttons/Touchable';
import { Glyph, type GlyphName } from '../icons/Glyph';
import { commonStyles } from '../styles/commonStyles';
import { fill, middle, row, TOUCH_SIZE } from '../styles/shared';

interface CardButton {
  glyph: GlyphName;
  label: string;
  onPress: () => void;
}

interface TitledCardProps {
  title: string;
  /** Buttons at the end of the title's line. An entry that is false is left out. */
  buttons?: (CardButton | false)[];
  children: ReactNode;
}

export function TitledCard({ title, buttons = [], children }: TitledCardProps) {
  return (
    <View style={[commonStyles.cardTemplate, styles.card]}>
      <View style={styles.header}>
        <Text role="heading" style={[commonStyles.boldTitle, fill]}>
          {title}
        </Text>
        {buttons.map(
          (button, index) =>
            button && (
              <Touchable key={index} label={button.label} onPress={button.onPress} style={styles.button}>
                <Glyph name={button.glyph} size={25} color={COLORS.PRIMARY_COLOR} />
              </Touchable>
            ),
        )}
      </View>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  card: { marginTop: 10, marginHorizontal: 10, paddingTop: 4 },
  header: { ...row, alignItems: 'center', minHeight: TOUCH_SIZE },
  button: { ...middle, width: TOUCH_SIZE, height: TOUCH_SIZE },
});
