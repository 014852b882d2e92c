/*
 * Lets the user create an agenda event: first its type, then the programmes, title, details and
 * recurrence which that type allows. The screen keeps no values of its own. They come from
 * useNewEvent as a draft, and each field sends its edit back through selectType, update or change.
 * Until there is a draft, only the type picker and a hint are shown. Once isCreated is set, the
 * type, programmes, title and other fields are locked, while the recurrence row stays usable so
 * that the rule can be corrected before validating again.
 */
import { ScrollView, StyleSheet, Text, View } from 'react-native';

import { isSameId } from '@/core/ids';
import type { ScreenProps } from '@/core/navigation/routes';
import { InfoBlocComponent, TypeInfoBloc } from '@/ui/cards/InfoBlocComponent';
import { InputComponent } from '@/ui/fields/InputComponent';
import { OpenerRow } from '@/ui/fields/OpenerRow';
import { openSelectableList } from '@/ui/list/openSelectableList';
import { Loaded } from '@/ui/load/Loaded';
import { RetryNotice } from '@/ui/load/RetryNotice';
import { PickerComponent } from '@/ui/pickers/PickerComponent';
import { useSubmit } from '@/ui/submit/useSubmit';
import { useUnsavedWork } from '@/ui/submit/useUnsavedWork';
import type { EventTitle, Program } from './agenda.types';
import { agendaStyles } from './agendaStyles';
import { EventFields } from './EventFields';
import { CREATION } from './eventForm.rules';
import type { EventFormProps } from './EventParticipantsComponent';
import { getRuleLabel } from './recurrence.rules';
import { useNewEvent, WITHOUT_SERIES } from './useNewEvent';

export function NewEventScreen(props: ScreenProps<'AgendaNewEvent'>) {
  // The draft can be missing, so code outside the branch that tests it reads it with optional
  // chaining. Type, programmes and rule sit beside the form in the draft: update takes programmes
  // and rule, whereas change takes the form's own fields.
  const { choices, titles, draft, isEntered, isCreated, selectType, update, change, createEvent } = useNewEvent();
  useSubmit(props, { createEvent });
  useUnsavedWork(() => isEntered);

  // Offers the programmes of the chosen type with the current ones already ticked. An empty
  // selection can be sent too, which is how the user takes the last programme away.
  const choosePrograms = () =>
    openSelectableList<Program>({
      title: 'Programme(s)',
      listToDisplay: draft?.type.StepTypes ?? [],
      alreadySelectedList: draft?.programs,
      multiselect: true,
      canSendEmptyList: true,
      // The list sent back replaces the draft's programmes as a whole; it is not merged with the
      // earlier choice.
      validateFunction: (programs) => update({ programs }),
    });
  // One row serves two actions. With a rule in the draft, a press clears it, which is why the row
  // then has the "times" icon; without one, a press opens the recurrence screen. Changing a rule
  // therefore takes two presses: clear, then choose again.
  const onChangeRecurrence = () =>
    draft?.rule
      ? update({ rule: undefined })
      : props.navigation.navigate('CreateReccurence', {
          DateDebut: draft?.form.DateDebut,
          // The rule comes back through this callback in the route parameters, and reaches the
          // draft by the same update that clears it.
          onGoBack: (rule) => update({ rule }),
        });

  // The section is keyed by the type's code, so another type mounts its fields afresh and no local
  // state of the old fields survives. A type with a FormListId gets its title field only once
  // titles.value is there, so a failed load leaves just the retry notice in its place. Such a type
  // also has neither recurrence nor the private option. A type without a FormListId shows the
  // title field at once.
  return (
    <View style={agendaStyles.screen}>
      {isCreated && (
        <InfoBlocComponent
          type={TypeInfoBloc.DANGER}
          text={`${WITHOUT_SERIES} Vérifiez la récurrence, puis validez de nouveau.`}
          style={styles.notice}
        />
      )}
      <Loaded load={choices} failed="Les types d’événement n’ont pas pu être chargés.">
        {({ types }) => (
          <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={agendaStyles.content}>
            <PickerComponent
              label="Type d'événement"
              placeholder="Choisir un type d'événement"
              listItem={types.map(({ Label, Code }) => ({ Label: Label ?? '', Value: Code ?? '' }))}
              selectedValue={draft?.type.Code}
              returnSelected={(code) => void selectType(code)}
              enabled={!isCreated}
              touchableArrow
            />
            {draft ? (
              <View key={draft.type.Code} style={agendaStyles.section}>
                {draft.type.StepTypes?.length ? (
                  <OpenerRow
                    label="Programme(s) *"
                    lines={draft.programs.map(({ Label }) => Label)}
                    disabled={isCreated}
                    onPress={choosePrograms}
                  />
                ) : null}
                {titles.status === 'failed' && (
                  <RetryNotice text="Les titres n’ont pas pu être chargés." onRetry={titles.reload} />
                )}
                {(!draft.type.FormListId || titles.value) && (
                  <TitleField titles={titles.value} form={draft.form} change={change} disabled={isCreated} />
                )}
                <EventFields
                  kind={CREATION}
                  type={draft.type}
                  form={draft.form}
                  programs={draft.programs}
                  change={change}
                  disabled={isCreated}
                  canBePrivate={!draft.type.FormListId}
                  recurrence={
                    !draft.type.FormListId && (
                      <OpenerRow
                        label="Récurrence"
                        value={getRuleLabel(draft.rule)}
                        icon={draft.rule ? 'times' : undefined}
                        onPress={onChangeRecurrence}
                      />
                    )
                  }
                />
              </View>
            ) : (
              <Text style={agendaStyles.hint}>
                {"Veuillez choisir un type d'événement pour afficher plus d'options"}
              </Text>
            )}
          </ScrollView>
        )}
      </Loaded>
    </View>
  );
}

/**
 * Titles are optional: a type without a list of titles passes none.
 */
type TitleFieldProps = Pick<EventFormProps, 'form' | 'change' | 'disabled'> & { titles?: EventTitle[] };

/**
 * Edits the title either as free text or as a choice from the loaded titles, depending on whether
 * there are titles to choose from.
 */
function TitleField({ titles, form, change, disabled }: TitleFieldProps) {
  // An empty list counts like a missing one. A type whose list loads as [] thus still gets a text
  // field, instead of a picker with nothing in it.
  if (!titles?.length) {
    return (
      <InputComponent
        title="Titre de l'événement"
        value={form.Label}
        onChange={(Label) => change({ Label })}
        disabled={disabled}
      />
    );
  }
  // A choice writes the id and its label together, so that form.Label follows FormListDataId. If
  // no title matches the id, Label becomes undefined. The caption above the picker appears only
  // once there is a label.
  return (
    <>
      {form.Label ? <Text style={agendaStyles.caption}>Titre</Text> : null}
      <PickerComponent
        label="Titre"
        placeholder="Choisir un titre *"
        listItem={titles.map(({ Id, Label }) => ({ Label: Label ?? '', Value: Id }))}
        selectedValue={form.FormListDataId}
        returnSelected={(id) => change({ FormListDataId: id, Label: titles.find(({ Id }) => isSameId(Id, id))?.Label })}
        enabled={!disabled}
        touchableArrow
      />
    </>
  );
}

const styles = StyleSheet.create({ notice: { margin: 10 } });
