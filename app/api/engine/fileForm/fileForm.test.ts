/*
 * Runs the phone's form through React Native's own `FormData` and body conversion, so that the
 * expected part is what the network layer is really given.
 */
import { fileForm } from './index';

const network = 'react-native/Libraries/Network';
const PhoneForm = jest.requireActual<{ default: typeof FormData }>(`${network}/FormData`).default;
const { default: convertRequestBody } = jest.requireActual<{ default: (body: unknown) => object }>(
  `${network}/convertRequestBody`,
);

test('a phone sends a file under its plain name', async () => {
  jest.spyOn(globalThis, 'FormData').mockImplementation(() => new PhoneForm());
  const uri = 'file:///cache/1.pdf';
  const form = await fileForm({ uri, name: 'Compte rendu "été" 5/6.pdf', type: 'application/pdf' });
  const headers = {
    'content-disposition': 'form-data; name="file"; filename="Compte rendu _été_ 5_6.pdf"',
    'content-type': 'application/pdf',
  };
  // Quotes and the slash become "_", while blanks and accents stay: no percent-encoding takes
  // place.
  expect(convertRequestBody(form)).toEqual({ formData: [{ uri, fieldName: 'file', headers }] });
});
