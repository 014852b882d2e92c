import { buildKit, serveKit } from './page';

/** `node --import tsx e2e/kit/main.ts [port]` builds the page of components and prints its address. */
async function main(): Promise<void> {
  await buildKit();
  const { address } = await serveKit(Number(process.argv[2]) || 0);
  console.log(address);
}

void main();
