import { execFile } from 'node:child_process';
import { accessSync, constants, existsSync } from 'node:fs';
import { delimiter, join } from 'node:path';
import { promisify } from 'node:util';

/** Chromium without a user interface: it needs half the time for each page. */
const shell = 'chromium-headless-shell';
const names = [shell, 'chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable', 'chrome'];
const places = [
  ...names.flatMap((name) => (process.env.PATH ?? '').split(delimiter).map((folder) => join(folder, name))),
  '/Applications/Google Chrome.app/Contents/MacOS/Google Chrome',
  '/Applications/Chromium.app/Contents/MacOS/Chromium',
];

function isProgram(path) {
  try {
    accessSync(path, constants.X_OK);
    return true;
  } catch {
    return false;
  }
}

/** The path of the browser for tests: `CHROME_PATH`, or the first one found on the PATH. */
export const findChromium = () => process.env.CHROME_PATH ?? places.find(isProgram);

/**
 * Installs `chromium-headless-shell` on Debian and Ubuntu if that is allowed. Returns the browser's path, or undefined.
 */
export async function provideChromium() {
  const found = findChromium();
  if (process.env.CHROME_PATH || found?.endsWith(shell) || !existsSync('/etc/debian_version')) return found;
  const asRoot = process.getuid() === 0 ? [] : ['sudo', '-n'];
  const aptGet = (...words) => {
    const [program, ...more] = [...asRoot, 'apt-get', '-qq', ...words];
    return promisify(execFile)(program, more, { env: { ...process.env, DEBIAN_FRONTEND: 'noninteractive' } });
  };
  try {
    console.log('Installing Chromium …');
    await aptGet('update');
    await aptGet('install', '-y', '--no-install-recommends', shell);
  } catch (error) {
    console.error(error.message);
  }
  return findChromium();
}
