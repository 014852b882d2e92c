import { useEffect, useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';

import { getFormLabel } from '@/core/config/featureSwitchboard';
import { formatDate } from '@/core/dates';
import type { TreviaHandle } from '@/treviaform';
import { Touchable } from '@/ui/buttons/Touchable';
import { CardItemComponent } from '@/ui/cards/CardItemComponent';
import { Glyph } from '@/ui/icons/Glyph';
import { ListState } from '@/ui/list/ListState';
import { BLACK, fill, middle, row, TOUCH_SIZE, WHITE } from '@/ui/styles/shared';
import { useSubmit } from '@/ui/submit/useSubmit';
import { useUnsavedWork } from '@/ui/submit/useUnsavedWork';
import { isEditable, type OpenedStep, StepTypeMode } from './form.rules';
import { StepEngine } from './StepEngine';
import { useFormMoves } from './useFormMoves';
import { useFormRights } from './useFormPatient';

const BUTTONS = [
  { label: 'Sauver', move: 'save', backgroundColor: '#009fe3' },
  { label: 'Clôturer', move: 'close', backgroundColor: '#3ea662' },
] as const;

/**
 * One card for each form. This isn't the kit's list, which would unmount a form that is out of
 * sight and lose its answers.
 */
export function FormGrid({ rows }: { rows: OpenedStep[] }) {
  const { hasCloseRight } = useFormRights(rows[0]?.PatientId);
  const [engines] = useState(() => new Set<TreviaHandle>());
  useUnsavedWork(() => [...engines].some((engine) => engine.isEdited()));
  if (rows.length === 0) {
    return <ListState status="ready" texts={{ empty: `Aucun ${getFormLabel().toLowerCase()} à afficher` }} />;
  }
  return (
    <ScrollView nestedScrollEnabled keyboardShouldPersistTaps="handled">
      {rows.map((step) => (
        <GridRow key={step.Id} loaded={step} hasCloseRight={hasCloseRight} engines={engines} />
      ))}
    </ScrollView>
  );
}

interface GridRowProps {
  loaded: OpenedStep;
  hasCloseRight: boolean;
  /** The drawn forms of all rows. */
  engines: Set<TreviaHandle>;
}

function GridRow({ loaded, hasCloseRight, engines }: GridRowProps) {
  const [isOpen, setIsOpen] = useState(false);
  const [engine, setEngine] = useState<TreviaHandle | null>(null);
  const [step, setStep] = useState(loaded);
  const { submit } = useSubmit();
  const hasOtherChanges = () => [...engines].some((other) => other !== engine && other.isEdited());
  const makeMove = useFormMoves({ step, engine, hasCloseRight, hasOtherChanges, onMoved: setStep });
  const date = step.CreationDate ? formatDate(step.CreationDate).format('dddd D MMMM YYYY') : '';

  const name = `${step.CurrentStepLabel ?? ''}, ${date}`;

  useEffect(() => {
    if (!engine) return undefined;
    engines.add(engine);
    return () => void engines.delete(engine);
  }, [engine, engines]);

  return (
    <CardItemComponent style={styles.card}>
      <Touchable label={name} aria-expanded={isOpen} onPress={() => setIsOpen(!isOpen)} style={styles.header}>
        <View style={fill}>
          <Text style={styles.title}>{step.CurrentStepLabel}</Text>
          <Text style={styles.date}>{date}</Text>
        </View>
        <Glyph name={isOpen ? 'chevron-up' : 'chevron-down'} size={20} color={BLACK} />
      </Touchable>
      <View style={!isOpen && styles.hidden}>
        <StepEngine
          ref={setEngine}
          step={step}
          mode={StepTypeMode.GridView}
          fallback={<ListState status="failed" texts={{ failed: 'Cet élément ne peut pas être affiché.' }} />}
        />
        {engine && isEditable(step) && !step.WorkflowInstance.CanRead && (
          <View style={styles.buttons}>
            {BUTTONS.map(({ label, move, backgroundColor }) => (
              <Touchable
                key={move}
                label={label}
                accessibilityHint={name}
                onPress={() => void makeMove(move, submit)}
                style={[styles.button, { backgroundColor }]}
              >
                <Text style={styles.caption}>{label}</Text>
              </Touchable>
            ))}
          </View>
        )}
      </View>
    </CardItemComponent>
  );
}

const styles = StyleSheet.create({
  card: { flexGrow: 0, flexShrink: 0, flexBasis: 'auto' },
  header: { ...row, alignItems: 'center', padding: 15 },
  title: { fontSize: 22, fontWeight: 'bold', color: BLACK },
  date: { color: BLACK },
  hidden: { display: 'none' },
  buttons: { ...row, justifyContent: 'center', gap: 20, padding: 15 },
  button: { ...middle, minWidth: 110, minHeight: TOUCH_SIZE, borderRadius: 5 },
  caption: { fontSize: 16, fontWeight: 'bold', color: WHITE },
});
