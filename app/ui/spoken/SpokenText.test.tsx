import { render } from '@testing-library/react-native';
import { AccessibilityInfo, Platform } from 'react-native';

import { Reachable } from '../frame/Reachable';
import { SpokenText } from './SpokenText';

afterEach(() => jest.clearAllMocks());

test('an iPhone, which has no live regions, is told each new text once', () => {
  const announced = jest.spyOn(AccessibilityInfo, 'announceForAccessibility').mockReturnValue();
  const { rerender } = render(<SpokenText>Mot de passe incorrect</SpokenText>);
  rerender(<SpokenText>Mot de passe incorrect</SpokenText>);
  rerender(<SpokenText>Veuillez réessayer</SpokenText>);
  const texts = Platform.OS === 'ios' ? [['Mot de passe incorrect'], ['Veuillez réessayer']] : [];
  expect(announced.mock.calls).toEqual(texts);
});

test('a covered screen speaks only once it is shown again', () => {
  const announced = jest.spyOn(AccessibilityInfo, 'announceForAccessibility').mockReturnValue();
  const draw = (isShown: boolean) => (
    <Reachable when={isShown}>
      <SpokenText>La liste n’a pas pu être chargée</SpokenText>
    </Reachable>
  );
  const { rerender } = render(draw(false));
  expect(announced).not.toHaveBeenCalled();
  for (const isShown of [true, false, true]) rerender(draw(isShown));
  expect(announced).toHaveBeenCalledTimes(Platform.OS === 'ios' ? 1 : 0);
});
