import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { ActivityIndicator, View } from 'react-native';

import { COLORS } from '@/core/config/colors';
import { type DateInput, FilterDatePatient } from '@/core/dates';
import { displayCity } from '@/core/helpers/places';
import { readName } from '@/core/helpers/typed';
import { useCommonDispatch } from '@/core/store/hooks';
import { plainAction } from '@/core/store/plainAction';
import { useDelayed } from '@/core/useDelayed';
import { useVisit } from '@/core/useVisit';
import { InputComponent } from '@/ui/fields/InputComponent';
import { RetryNotice } from '@/ui/load/RetryNotice';
import { useLoad } from '@/ui/load/useLoad';
import { CreatePatientService } from '../../services/CreatePatientService';
import type { Commune } from '../../services/CreatePatientService.types';
import type { Sparse } from '../../services/sparse.types';
import { Hint, Matches } from './Matches';
import { describeCommune, hasCommune } from './places.rules';

interface InputCityProps {
  /** The present commune. Its fields have these names even if it isn't a place of birth. */
  city: Sparse<{ BirthCity: string; BirthCP: string; BirthCodeInsee: string }>;
  /** Called with an empty commune at each typed letter, then with the chosen one. */
  setValue: (commune: Commune) => void;
  birthDate?: DateInput;
  /** Offers only the communes that existed at `birthDate`. */
  withDate?: boolean;
  isBirthCity?: boolean;
  placeholder?: string;
  valid?: boolean;
  leftIcon?: boolean;
  disabled?: boolean;
  infoText?: string;
}

const PAUSE = 500;

/** Chooses a French commune, searched by its name or one of its codes. */
export function InputCityComponent(props: InputCityProps) {
  const { city, setValue, birthDate, withDate = false, isBirthCity, valid = true, leftIcon, disabled } = props;
  const { placeholder = 'Chercher une ville', infoText = 'Entrez un texte pour chercher une ville.' } = props;
  const [typed, setTyped] = useState('');
  const [asked, setAsked] = useState('');
  const { delay } = useDelayed(PAUSE);
  const day = birthDate ? FilterDatePatient(birthDate) : null;
  const chosen = city.BirthCity ? displayCity(city.BirthCity, city.BirthCP, city.BirthCodeInsee) : '';
  // A typed commune looks like a chosen one, but isn't saved.
  const isUnchosen = !chosen && readName(typed) !== '';

  const type = (text: string) => {
    setTyped(text);
    delay(() => setAsked(text));
  };
  const search = async (text: string) => {
    const { data } = await new CreatePatientService().GetMatchedCities(text, day, withDate);
    return data.filter(({ IsBirthCity }) => !isBirthCity || IsBirthCity);
  };
  const matches = useLoad({
    name: 'GetMatchedCities',
    ask: () => search(asked),
    subject: `${asked} ${day}`,
    isEnabled: asked !== '' && asked === typed,
    isQuiet: true,
  });
  useCommuneAtBirth(props, day, search);

  const drawMatches = () => {
    if (!typed) return <Hint text={infoText} />;
    if (matches.isOffline || (asked === typed && matches.status === 'failed')) {
      return <RetryNotice text="La recherche des communes n’a pas pu aboutir." onRetry={matches.reload} />;
    }
    if (asked !== typed || !matches.value) return <ActivityIndicator color={COLORS.PRIMARY_COLOR} />;
    return (
      <Matches
        matches={matches.value}
        describe={describeCommune}
        empty="Aucune commune trouvée."
        maxHeight={350}
        onChoose={(commune) => {
          type('');
          setValue(commune);
        }}
      />
    );
  };

  return (
    <View>
      <InputComponent
        title={placeholder}
        kind="name"
        value={chosen || typed}
        leftIcon={leftIcon ? 'building' : undefined}
        validity={valid && !isUnchosen}
        errorMessage={isUnchosen ? 'Veuillez choisir une commune de la liste' : undefined}
        disabled={disabled}
        onChange={(text) => {
          // A blank that a phone adds must not remove the chosen commune.
          if (chosen && readName(text) === readName(chosen)) return;
          type(text);
          setValue({ Name: '', CP: '', CodeInsee: '' });
        }}
      />
      {!city.BirthCity && drawMatches()}
    </View>
  );
}

/** When the birth date changes, replaces a commune that didn't exist then by the one that had its code. */
function useCommuneAtBirth(
  { city, setValue, disabled }: InputCityProps,
  day: string | null,
  search: (text: string) => Promise<Commune[]>,
) {
  const dispatch = useCommonDispatch();
  const visit = useVisit();
  const lastDay = useRef(day);

  const replace = useEffectEvent((code: string, found: Commune[]) => {
    if (disabled || !city.BirthCity || city.BirthCodeInsee !== code) return;
    // The search also finds communes that have this code as their postcode.
    const communes = found.filter(({ CodeInsee }) => CodeInsee === code);
    if (communes.length > 0 && !hasCommune(communes, city.BirthCity, city.BirthCP)) setValue(communes[0]);
  });
  const check = useEffectEvent(() => {
    const code = city.BirthCodeInsee;
    if (disabled || !city.BirthCity || !code) return;
    const failure =
      'La commune de naissance n’a pas pu être vérifiée pour cette date. Veuillez la contrôler avant d’enregistrer.';
    void dispatch(
      plainAction({ name: 'checkCommuneAtBirth', failure }, async () => {
        const answer = await visit.ask('commune', search(code));
        if (answer) replace(code, answer.value);
      }),
    );
  });

  useEffect(() => {
    if (day && day !== lastDay.current) check();
    lastDay.current = day;
  }, [day]);
}
