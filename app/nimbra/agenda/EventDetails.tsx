import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { COLORS } from '@/core/config/colors';
import { isCalendarDocuments } from '@/core/config/featureSwitchboard';
import { Glyph, type GlyphName } from '@/ui/icons/Glyph';
import { RetryNotice } from '@/ui/load/RetryNotice';
import { useLoad } from '@/ui/load/useLoad';
import { BLACK, fill, TEXT_GREY, WHITE } from '@/ui/styles/shared';
import { AttachmentService } from '../services/AttachmentService';
import type { Evenement } from '../services/EventService.types';
import { agendaStyles } from './agendaStyles';
import { getDateLine } from './calendar.rules';
import { getLocation, getRecipientLabel } from './eventForm.rules';
import { findLinkedStep } from './eventPatients.rules';
import type { EventDetail } from './loadEventDetail';
import { PatientAgendaComponent } from './PatientAgendaComponent';

function describePlace(event: Evenement): string {
  const { Lieu, City, PostalCode } = event;
  // An event that has become remote keeps its former town, which its form no longer shows.
  if (getLocation(event)?.Value === 'DISTANCIEL') return Lieu ?? '';
  const place = [Lieu, City].filter(Boolean).join(', ');
  return place && PostalCode ? `${place} (${PostalCode})` : place;
}

export function EventDetails({ detail, isMasked }: { detail: EventDetail; isMasked: boolean }) {
  const { event, type, programs, steps, sentence } = detail;
  const { IsPrivate, IsDone, CancelComment, Patients, EventAttachments } = event;
  const title = isMasked ? 'Evenement privé' : event.Label;

  return (
    <>
      {event.Disabled && <Text style={styles.banner}>{CancelComment ? `ANNULÉ : ${CancelComment}` : 'ANNULÉ'}</Text>}
      {event.Closed && <Text style={styles.banner}>Ce rendez-vous est clôturé</Text>}
      {title ? (
        <Text role="heading" style={styles.title}>
          {title}
        </Text>
      ) : null}
      <View style={styles.summary}>
        <Text style={[styles.pill, { backgroundColor: event.EvenementTypeCodeCouleurPrimaire ?? 'grey' }]}>
          {event.EvenementTypeLabel}
        </Text>
        <Line
          icon={IsPrivate ? 'lock' : 'lock-open'}
          text={`événement ${IsPrivate ? 'privé' : 'public'} ${IsDone ? 'réalisé' : 'non réalisé'}`}
        />
        <Line icon="users" text={getLocation(event)?.detail} />
        {!isMasked && <Line icon="map-marker-alt" text={describePlace(event)} />}
        <Line icon="clock" text={getDateLine(event)} />
        <Line icon="sync" text={sentence} />
      </View>
      {programs.length > 0 && <Section title="Programme(s)" lines={programs.map(({ Label }) => Label)} />}
      {!isMasked && (
        <>
          {Patients?.length ? (
            <Section title="Patient(s)">
              {Patients.map((patient) => (
                <PatientAgendaComponent
                  key={patient.Id}
                  patient={patient}
                  type={type}
                  step={findLinkedStep(event, steps, patient.Id)}
                />
              ))}
            </Section>
          ) : null}
          <Section
            title="Destinataire(s)"
            lines={event.Users?.map((one) => one.DisplayName || getRecipientLabel(one))}
          />
          {event.Description ? <Section title="Description" lines={[event.Description]} /> : null}
        </>
      )}
      {isCalendarDocuments() && EventAttachments?.length ? <Documents ids={EventAttachments} /> : null}
    </>
  );
}

function Line({ icon, text }: { icon: GlyphName; text?: string }) {
  if (!text) return null;
  return (
    <View style={agendaStyles.line}>
      <Glyph name={icon} solid size={16} color={TEXT_GREY} style={styles.icon} />
      <Text style={styles.line}>{text}</Text>
    </View>
  );
}

interface SectionProps {
  title: string;
  lines?: (string | null | undefined)[];
  children?: ReactNode;
}

function Section({ title, lines, children }: SectionProps) {
  return (
    <View style={agendaStyles.section}>
      <Text role="heading" style={agendaStyles.caption}>
        {title}
      </Text>
      {lines?.map((line, index) => (
        <Text key={index} style={agendaStyles.text}>
          {line}
        </Text>
      ))}
      {children}
    </View>
  );
}

function Documents({ ids }: { ids: number[] }) {
  const { value, status, reload } = useLoad({
    name: 'GetAttachments',
    ask: async () => (await new AttachmentService().GetAttachments(ids))?.data,
    subject: ids.join(),
  });
  return (
    <Section title="Document(s)">
      {status === 'failed' && <RetryNotice text="Les documents n’ont pas pu être chargés." onRetry={reload} />}
      {value?.map(({ Id, Label, FileName }) => (
        <Line key={Id} icon="file" text={`${Label ?? ''} (${FileName ?? ''})`} />
      ))}
    </Section>
  );
}

const styles = StyleSheet.create({
  banner: {
    padding: 12,
    fontWeight: 'bold',
    textAlign: 'center',
    color: COLORS.DANGER_COLOR,
    backgroundColor: `${COLORS.DANGER_COLOR}22`,
  },
  title: { marginTop: 15, marginHorizontal: 10, fontSize: 22, fontWeight: 'bold', color: BLACK },
  summary: { gap: 4, paddingVertical: 12 },
  pill: {
    alignSelf: 'flex-start',
    overflow: 'hidden',
    marginBottom: 6,
    marginHorizontal: 10,
    paddingVertical: 5,
    paddingHorizontal: 12,
    borderRadius: 14,
    fontWeight: 'bold',
    color: WHITE,
  },
  icon: { width: 22, textAlign: 'center' },
  line: { ...fill, paddingVertical: 3, fontSize: 16, color: BLACK },
});
