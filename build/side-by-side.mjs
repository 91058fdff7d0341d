import { spawn } from 'node:child_process';
import { once } from 'node:events';
import { availableParallelism } from 'node:os';
import { text } from 'node:stream/consumers';
import { root } from './packages.mjs';

/**
 * Runs Node.js scripts in parallel. Prints the output of the failed ones, each in one piece, and returns whether all
 * succeeded.
 */
export async function runSideBySide(scripts) {
  const waiting = [...scripts];
  let wentWell = true;
  const work = async () => {
    while (waiting.length > 0) {
      const script = spawn(process.execPath, waiting.shift(), { cwd: root });
      const [out, errors, [status]] = await Promise.all([
        text(script.stdout),
        text(script.stderr),
        once(script, 'exit'),
      ]);
      if (status === 0) continue;
      process.stderr.write(out + errors);
      wentWell = false;
    }
  };
  await Promise.all(Array.from({ length: Math.ceil(availableParallelism() / 2) }, work));
  return wentWell;
}
