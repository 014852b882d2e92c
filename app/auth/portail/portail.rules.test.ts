import { getAppConfig } from '@/core/config/appConfig';
import { getLienLabel, isCreationPatient, shouldStartLoadHandler } from './portail.rules';

const { host, hostname } = new URL(getAppConfig().liens.PORTAIL_WIDGETS ?? '');
const WIDGETS = 'AutoConnectSSO/Widgets/Applications';

test.each([
  [`https://${host}/${WIDGETS}?onglet=2`, true],
  [`https://${host}/AutoConnectSSO/Artefact?id=1`, true],
  [`https://${host}/imagerie?retour=/${WIDGETS}`, false],
  [`https://${host}/${WIDGETS}/../../../imagerie`, false],
  [`http://${host}/${WIDGETS}`, false],
  [`https://${hostname}:1/${WIDGETS}`, false],
  [`https://ailleurs.example/${WIDGETS}`, false],
  [`https://ailleurs.example/${host}/AutoConnectSSO/Artefact`, false],
  [`https://${host}@ailleurs.example/${WIDGETS}`, false],
])('%s loads inside the portal: %s', (address, expected) => {
  expect(shouldStartLoadHandler(address)).toBe(expected);
});

test.each(['libelle', 'Libelle'])('a link is shown and recognised by its %s alone', (name) => {
  const lien = { index: 0, url: '', [name]: 'Ajouter un patient' };
  expect([getLienLabel(lien), isCreationPatient(lien)]).toEqual(['Ajouter un patient', true]);
});
