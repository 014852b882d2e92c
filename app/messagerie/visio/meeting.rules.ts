import type { InfosVisio } from '@/api/v2/VisioClient';

interface Meeting extends InfosVisio {
  roomName: string;
  /** The name under which the others see him. */
  libelle: string;
}

/** As the rest of an address is encoded, and the two signs that would end the value too. */
const encode = (value: unknown) => encodeURI(String(value)).replace(/[#&]/g, encodeURIComponent);

/** The address of a room's page, in the form that the kind of video service takes. */
export function getMeetingAddress(page: string, kind: string | undefined, meeting: Meeting): string {
  const { roomName, libelle, jwtToken, server, keepAliveRate } = meeting;
  const [path, parameters] =
    kind === 'pandalab'
      ? [`join/${encode(roomName)}`, { token: jwtToken, name: libelle }]
      : ['', { roomName, libelleUser: libelle, tokenVisio: jwtToken, server, keepAliveRate }];
  const query = Object.entries(parameters).map(([name, value]) => `${name}=${encode(value ?? '')}`);
  return `${encodeURI(page)}${path}?${query.join('&')}`;
}
