import { useState } from 'react';
import { useWindowDimensions, View } from 'react-native';

import { readName } from '@/core/helpers/typed';
import { InputComponent } from '@/ui/fields/InputComponent';
import { RetryNotice } from '@/ui/load/RetryNotice';
import { useLoad } from '@/ui/load/useLoad';
import { CreatePatientService } from '../../services/CreatePatientService';
import type { Sparse } from '../../services/sparse.types';
import { Hint, Matches } from './Matches';
import { type CountryChoice, isFrance, matchCountries } from './places.rules';

interface InputCountryProps {
  country: Sparse<CountryChoice>;
  /** Called with an empty country at each typed letter, then with the chosen one. */
  setValue: (country: CountryChoice) => void;
  placeholder?: string;
  valid?: boolean;
  disabled?: boolean;
  leftIcon?: boolean;
}

const askCountries = async () => (await new CreatePatientService().GetAllCountries()).data;

export function InputCountryComponent(props: InputCountryProps) {
  const { country, setValue, placeholder = 'Choisir un pays', valid = true, disabled, leftIcon } = props;
  const { height } = useWindowDimensions();
  const countries = useLoad({ name: 'GetAllCountries', ask: askCountries, isQuiet: true });
  const [typed, setTyped] = useState('');

  const { name, codeInsee } = country;
  // For a birth in France the code is that of the commune: it isn't shown with the country.
  const chosen = name && (codeInsee?.startsWith('99') ? `${name} (${codeInsee})` : name);
  // A typed country looks like a chosen one, but isn't saved.
  const isUnchosen = !chosen && readName(typed) !== '';

  const drawMatches = () => {
    if (!typed) return <Hint text="Entrez un texte pour chercher un pays." />;
    if (!countries.value) {
      if (countries.status === 'loading' && !countries.isOffline) return <Hint text="Chargement des pays…" />;
      return <RetryNotice text="La liste des pays n’a pas pu être chargée." onRetry={countries.reload} />;
    }
    return (
      <Matches
        matches={matchCountries(countries.value, typed)}
        describe={({ label }) => ({ label })}
        empty="Aucun pays trouvé."
        maxHeight={height / 3}
        onChoose={(match) => {
          setTyped('');
          setValue({ name: match.name, codeInsee: match.codeInsee });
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
        leftIcon={leftIcon ? 'globe' : undefined}
        validity={isFrance(name) || (valid && !isUnchosen)}
        errorMessage={isUnchosen ? 'Veuillez choisir un pays de la liste' : undefined}
        disabled={disabled}
        onChange={(text) => {
          // A blank that a phone adds must not remove the chosen country.
          if (chosen && readName(text) === readName(chosen)) return;
          setTyped(text);
          setValue({ name: '', codeInsee: '' });
        }}
      />
      {!chosen && !disabled && drawMatches()}
    </View>
  );
}
