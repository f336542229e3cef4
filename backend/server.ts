import { startBackend } from './backend';
import { takenPortMessage } from './http/ports';

async function main(): Promise<void> {
  const taken = await takenPortMessage({ 4001: "the stand-in's API", 8011: "the stand-in's web host" });
  if (taken) {
    console.error(taken);
    process.exitCode = 1;
    return;
  }
  await startBackend();
  console.log(
    'The stand-in answers on http://localhost:4001 and http://localhost:8011. See backend/README.md.',
  );
}

main().catch((error: unknown) => {
  console.error(error);
  process.exitCode = 1;
});
