import { StyleSheet, Text, View } from 'react-native';

import { COLORS } from '@/core/config/colors';
import { type PictureName, PICTURES } from '@/images/pictures';
import { IconKalyra } from '@/ui/icons/IconKalyra';
import { CIRCLES, PATHS, TEXTS } from '@/ui/icons/kalyraIcons';
import { Picture } from '@/ui/icons/Picture';
import type { Samples } from './Samples';

const names = Object.keys(PICTURES) as PictureName[];
const isLogo = (name: PictureName) => 'width' in PICTURES[name];

function Icons() {
  return (
    <View style={styles.grid}>
      {Object.keys({ ...PATHS, ...CIRCLES, ...TEXTS }).map((name) => (
        <View key={name} style={styles.cell}>
          <IconKalyra name={name} width={30} height={30} fill={COLORS.PRIMARY_DARKER_COLOR} />
          <Text style={styles.name}>{name}</Text>
        </View>
      ))}
    </View>
  );
}

function Pictures() {
  return (
    <View style={styles.grid}>
      {names
        .filter((name) => !isLogo(name))
        .map((name) => (
          <View key={name} style={styles.cell}>
            <Picture name={name} size={30} />
            <Text style={styles.name}>{name.replace('.png', '').replace(/[A-Z/]/g, '\u200b$&')}</Text>
          </View>
        ))}
    </View>
  );
}

function Logos() {
  return (
    <View style={styles.grid}>
      {names.filter(isLogo).map((name) => (
        <Picture key={name} name={name} size={50} label={name} />
      ))}
    </View>
  );
}

export const PICTURE_SAMPLES: Samples = {
  title: 'Images',
  items: { IconKalyra: Icons, Picture: Pictures, Logos },
};

const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  cell: { alignItems: 'center', width: 82 },
  name: { fontSize: 10, textAlign: 'center', color: '#606060' },
});
