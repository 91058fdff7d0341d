import { spawnSync } from 'node:child_process';
import { existsSync, statSync, utimesSync } from 'node:fs';
import { join, resolve } from 'node:path';

const root = resolve(import.meta.dirname, '..');
const wanted = join(root, 'package-lock.json');
const installed = join(root, 'node_modules/.package-lock.json');

/** Installs the libraries on a fresh clone, and again after the lock file has changed. */
export function installLibraries() {
  if (existsSync(installed) && statSync(installed).mtimeMs >= statSync(wanted).mtimeMs) return;
  console.log('Installing libraries …');
  const npm = spawnSync('npm', ['install', '--no-audit', '--no-fund'], {
    cwd: root,
    stdio: 'inherit',
    shell: process.platform === 'win32',
  });
  if (npm.status !== 0) {
    console.error('The libraries could not be installed');
    process.exit(1);
  }
  utimesSync(installed, new Date(), new Date()); // npm doesn't update the time of this file if nothing was missing
}
