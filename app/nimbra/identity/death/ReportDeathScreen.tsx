import { FilterDatePatient, showToast } from '@/core/GenericFunctions';
import { readName } from '@/core/helpers/typed';
import { isEqualData } from '@/core/keepUnchanged';
import type { ScreenProps } from '@/core/navigation/routes';
import { useCommonDispatch } from '@/core/store/hooks';
import { ShownError } from '@/core/store/plainAction';
import { readAgain } from '@/core/store/readAgain';
import { DatePickerComponent } from '@/ui/dates/DatePickerComponent';
import { InputComponent } from '@/ui/fields/InputComponent';
import { RetryNotice } from '@/ui/load/RetryNotice';
import { useLoad } from '@/ui/load/useLoad';
import { PickerComponent } from '@/ui/pickers/PickerComponent';
import { useUnsavedWork } from '@/ui/submit/useUnsavedWork';
import { reloadChangedPatient } from '../../patient/patientActions';
import { readPatient } from '../../patient/readPatient';
import { useOpenPatient, usePatientSubmit } from '../../patient/useOpenPatient';
import { FormService } from '../../services/FormService';
import type { Patient } from '../../services/PatientService.types';
import { UpdatePatientService } from '../../services/UpdatePatientService';
import { FormScroll, FormSwitch } from '../blocks/formParts';
import { InputCityComponent } from '../fields/InputCityComponent';
import { InputCountryComponent } from '../fields/InputCountryComponent';
import { isFrance } from '../fields/places.rules';
import { useChanges } from '../fields/useChanges';

const DECLARED_MEANWHILE =
  'Le décès de ce patient vient d’être déclaré par ailleurs. Rien n’a été enregistré. Pour remplacer cette déclaration, veuillez enregistrer de nouveau.';

const OTHER_PLACE = { Label: 'Autre (préciser)', Value: '$$' };

const BLANK = {
  deathDate: null as Date | null,
  declarationDate: null as Date | null,
  isDateUnknown: false,
  country: '',
  city: '',
  place: '',
  otherPlace: '',
};

const isDeclared = (patient: Patient | null) => Boolean(patient?.DeathDate || patient?.DeathDeclarationDate);

async function askPlaces() {
  const { data } = await new FormService().getFormListByKey(['LIEUX_DECES']);
  const visible = data?.[0]?.Data?.filter((entry) => entry && !entry.IsHidden) ?? [];
  return [...visible.map(({ Key, Label }) => ({ Label, Value: Key })), OTHER_PLACE];
}

export function ReportDeathScreen(props: ScreenProps<'ReportDeath'>) {
  const dispatch = useCommonDispatch();
  const patient = useOpenPatient();
  const places = useLoad({ name: 'getDeathPlaces', ask: askPlaces });
  const [declared, change] = useChanges(BLANK);
  const { deathDate, declarationDate, isDateUnknown, country, city, place, otherPlace } = declared;
  useUnsavedWork(() => !isEqualData(declared, BLANK));
  const isOtherPlace = place === OTHER_PLACE.Value;

  usePatientSubmit(props, {
    declareDeceased: (submit) => {
      const date = isDateUnknown ? declarationDate : deathDate;
      if (!date) return showToast('Veuillez remplir au moins la date de décès ou la date de déclaration');
      const declaration = {
        deathCity: readName(city),
        deathCountry: country,
        deathDate: isDateUnknown ? null : FilterDatePatient(date),
        deathDeclarationDate: isDateUnknown ? FilterDatePatient(date) : null,
        deathPlace: isOtherPlace
          ? readName(otherPlace)
          : (places.value?.find(({ Value }) => Value === place)?.Label ?? null),
      };
      return submit({
        name: 'declareDeceased',
        send: async (patientId) => {
          const newest = await readAgain(() => readPatient(patientId));
          if (isDeclared(newest) && !isDeclared(patient)) throw new ShownError(DECLARED_MEANWHILE);
          return new UpdatePatientService().reportPatientDeath(patientId, declaration);
        },
        refreshes: ['patientRefresh', (isDone) => patient && void dispatch(reloadChangedPatient(patient.Id, isDone))],
        closes: true,
      });
    },
  });

  return (
    <FormScroll>
      <DatePickerComponent
        title="Date de décès *"
        value={deathDate}
        defaultValue={new Date()}
        validity={isDateUnknown || deathDate !== null}
        onChange={(date) => change({ deathDate: date, declarationDate: null })}
      />
      <FormSwitch label="Date inconnue ?" value={isDateUnknown} onChange={(isOn) => change({ isDateUnknown: isOn })} />
      {isDateUnknown && (
        <DatePickerComponent
          title="Date de déclaration du décès *"
          value={declarationDate}
          defaultValue={new Date()}
          validity={declarationDate !== null}
          onChange={(date) => change({ declarationDate: date, deathDate: null })}
        />
      )}
      <InputCountryComponent
        placeholder="Pays"
        country={{ name: country }}
        setValue={({ name }) => change({ country: name, ...(isFrance(name) && { city: '' }) })}
      />
      {isFrance(country) ? (
        <InputCityComponent
          placeholder="Ville"
          city={{ BirthCity: city }}
          setValue={({ Name }) => change({ city: Name })}
        />
      ) : (
        <InputComponent title="Ville" kind="name" value={city} onChange={(text) => change({ city: text })} />
      )}
      <PickerComponent
        label="Lieu du décès"
        placeholder="Lieu du décès"
        canSelectPlaceholder
        touchableArrow
        listItem={places.value}
        selectedValue={place}
        returnSelected={(value) => change({ place: String(value) })}
      />
      {places.status === 'failed' && (
        <RetryNotice text="Les lieux de décès n’ont pas pu être chargés." onRetry={places.reload} />
      )}
      {isOtherPlace && (
        <InputComponent
          title="Préciser le lieu du décès"
          kind="name"
          value={otherPlace}
          onChange={(text) => change({ otherPlace: text })}
        />
      )}
    </FormScroll>
  );
}
