/*
 * Opens a page that uses two applications built with different SDKs, and checks that they work
 * without errors on one shared framework. Afterwards it measures the scripts in the release,
 * because a bundled framework would show in their size.
 */
import assert from 'node:assert/strict';
import { readdirSync, statSync } from 'node:fs';
import { join, resolve } from 'node:path';
import { test } from 'node:test';
import { startApp } from '../helpers/app.mjs';

// The development server has only the current SDK, so this can be tested only with the release.
const skip = !!process.env.APP_URL;
test(
  'applications built for SDK 35 and 39 run side by side, and neither brings a framework of its own',
  { skip },
  async () => {
    const app = await startApp({ testPages: true });
    try {
      const page = await app.openPage();
      const errors = [];
      // Both listeners are added before the navigation, so that errors during loading count too.
      page.on('pageerror', (error) => errors.push(error.message));
      page.on('console', (message) => message.type() === 'error' && errors.push(message.text()));
      await page.goto(`${app.url}e2e/other`);
      await page.getByText('Klokken på 21').waitFor();
      await page.getByText('Plan-kort').waitFor();
      assert.deepEqual(errors, []);
      // Angular writes its version on each root element, so one distinct value means that all of
      // them run on the same version.
      const frameworks = await page.evaluate(() =>
        [...document.querySelectorAll('[ng-version]')].map((element) => element.getAttribute('ng-version')),
      );
      assert.equal(new Set(frameworks).size, 1);
    } finally {
      await app.stop();
    }
    const release = resolve(import.meta.dirname, '../dist');
    const scripts = readdirSync(release, { recursive: true }).filter((file) => file.endsWith('.js'));
    for (const name of ['planner', 'clock']) {
      // The trailing slash keeps a folder whose name only begins with "clock" out of the sum.
      const own = scripts.filter((file) => file.includes(join('micro-frontends', name, '/')));
      // Without any files the sum would be 0 and the size check would pass for nothing.
      assert.notEqual(own.length, 0);
      const bytes = own.reduce((sum, file) => sum + statSync(join(release, file)).size, 0);
      assert.ok(bytes < 100_000, `${name} has ${bytes} bytes of script`);
    }
  },
);
