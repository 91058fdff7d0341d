import { execFileSync, spawnSync } from 'node:child_process';
import { accessSync, constants, existsSync } from 'node:fs';
import { delimiter, join } from 'node:path';

const names = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable', 'chrome'];
const places = [
  ...(process.env.PATH ?? '').split(delimiter).flatMap((folder) => names.map((name) => join(folder, name))),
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

/** The browser for the tests: `CHROME_PATH`, else one on the PATH. */
export const findChromium = () => process.env.CHROME_PATH ?? places.find(isProgram);

/** Installs Debian's package where that is allowed; gives the browser's path, or nothing. */
export function provideChromium() {
  const found = findChromium();
  if (found) return found;
  const asRoot = process.getuid?.() === 0 ? [] : ['sudo', '-n'];
  const mayInstall =
    existsSync('/etc/debian_version') && spawnSync([...asRoot, 'true'][0], [...asRoot, 'true'].slice(1)).status === 0;
  if (mayInstall) {
    console.log('Installing Chromium …');
    const aptGet = (...words) => {
      const [program, ...more] = [...asRoot, 'apt-get', ...words];
      execFileSync(program, more, {
        stdio: ['ignore', 'ignore', 'inherit'],
        env: { ...process.env, DEBIAN_FRONTEND: 'noninteractive' },
      });
    };
    try {
      aptGet('update', '-qq');
      aptGet('install', '-y', '-qq', '--no-install-recommends', 'chromium');
    } catch (error) {
      console.error(error.message);
    }
  }
  return findChromium();
}
