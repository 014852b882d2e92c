import { render } from '@testing-library/react-native';
import { AccessibilityInfo, Platform } from 'react-native';

import { SpokenText } from './SpokenText';

test('an iPhone, which has no live regions, is told each new text once', () => {
  const announced = jest.spyOn(AccessibilityInfo, 'announceForAccessibility').mockReturnValue();
  const { rerender } = render(<SpokenText>Mot de passe incorrect</SpokenText>);
  rerender(<SpokenText>Mot de passe incorrect</SpokenText>);
  rerender(<SpokenText>Veuillez réessayer</SpokenText>);
  const texts = Platform.OS === 'ios' ? [['Mot de passe incorrect'], ['Veuillez réessayer']] : [];
  expect(announced.mock.calls).toEqual(texts);
});
