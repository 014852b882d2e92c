import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { COLORS } from '@/core/config/colors';
import { isFluxHospitalizationReadOnly } from '@/core/config/featureSwitchboard';
import { NavigationService } from '@/core/navigation/NavigationService';
import { useCommonSelector } from '@/core/store/hooks';
import { RoundButtonFontAwesome5Component } from '@/ui/buttons/RoundButtonFontAwesome5Component';
import { Touchable } from '@/ui/buttons/Touchable';
import { CardItemComponent } from '@/ui/cards/CardItemComponent';
import { Glyph } from '@/ui/icons/Glyph';
import { BLACK, fill, row, TEXT_GREY, TOUCH_SIZE, WHITE } from '@/ui/styles/shared';
import type { PatientHospitalization } from '../services/HospitalizationsService.types';
import { getStayState, isFromFeed, type StayState, writeAuthor, writePeriod } from './stay.rules';

const STATE_COLORS: Record<StayState, string> = { IN_PROGRESS: '#f86c6b', IN_PAST: '#4dbd74', IS_COMING: '#ffc107' };

export function HospitalizationsLineComponent({ hospit }: { hospit: PatientHospitalization }) {
  const areFeedsLocked = useCommonSelector(isFluxHospitalizationReadOnly);
  const [isOpen, setIsOpen] = useState(false);
  const state = getStayState(hospit);
  const period = writePeriod(hospit);
  const place = hospit.FreeOrganization?.Label ?? '';
  const comment = isOpen && hospit.Commentaire;
  const author = isOpen && writeAuthor(hospit);

  return (
    <CardItemComponent style={styles.card}>
      <Touchable
        label={[period, place, comment, author]}
        aria-expanded={isOpen}
        onPress={() => setIsOpen(!isOpen)}
        style={styles.line}
      >
        <Glyph name="h-square" size={30} color={STATE_COLORS[state]} />
        <View style={styles.texts}>
          <Text style={[styles.period, state === 'IN_PROGRESS' && styles.running]}>{period}</Text>
          <Text numberOfLines={isOpen ? undefined : 1}>{place}</Text>
          {!!comment && <Text style={styles.comment}>{comment}</Text>}
          {!!author && <Text style={styles.author}>{author}</Text>}
        </View>
      </Touchable>
      <RoundButtonFontAwesome5Component
        label={`Modifier le séjour : ${place}`}
        name="edit"
        size={20}
        color={WHITE}
        backgroundColor={COLORS.PRIMARY_COLOR}
        disabled={areFeedsLocked && isFromFeed(hospit)}
        onPress={() => NavigationService.navigate({ name: 'AddHospit', params: { hospit } })}
        style={styles.edit}
      />
    </CardItemComponent>
  );
}

const styles = StyleSheet.create({
  card: { ...row, gap: 10, marginVertical: 5, padding: 10 },
  line: { ...fill, ...row, alignItems: 'center', gap: 12, minHeight: TOUCH_SIZE },
  texts: { ...fill, gap: 2 },
  period: { fontSize: 15, color: BLACK },
  running: { fontWeight: 'bold' },
  comment: { fontStyle: 'italic' },
  author: { fontSize: 12, color: TEXT_GREY },
  edit: { alignSelf: 'center' },
});
