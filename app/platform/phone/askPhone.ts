/** Asks a service of `demo/phone`, the server that plays the phone for this page. */
export async function askPhone<T>(service: string, question: object = {}): Promise<T> {
  const answer = await fetch(`/~phone/${service}`, {
    method: 'POST',
    headers: { 'Content-Type': 'application/json' },
    body: JSON.stringify(question),
  });
  if (!answer.ok) throw new Error(`The phone answers ${answer.status} to "${service}".`);
  return (await answer.json()) as T;
}
