import type { HttpWithCertificateModule } from './types';

async function install(data: string | null, password: string | null): Promise<{ error: string | null }> {
  const answer = await fetch('/~phone/certificate', {
    method: 'POST',
    headers: { 'Content-Type': 'application/json' },
    body: JSON.stringify({ data, password }),
  });
  return { error: answer.ok ? null : await answer.text() };
}

export const HttpWithCertificate: HttpWithCertificateModule = {
  setCertificate(data, password, callback) {
    install(data, password).then(
      ({ error }) => callback(error),
      (error: unknown) => callback(error),
    );
  },
};
