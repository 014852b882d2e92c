import type { HttpWithCertificateModule } from './types';

export const HttpWithCertificate: HttpWithCertificateModule = {
  setCertificate(data, password, callback) {
    fetch('/~phone/certificate', {
      method: 'POST',
      headers: { 'Content-Type': 'application/json' },
      body: JSON.stringify({ data, password }),
    })
      .then(async (answer) => {
        const text = await answer.text();
        callback(answer.ok ? null : text, answer.ok ? text : undefined);
      })
      .catch((error: unknown) => callback(error));
  },
};
