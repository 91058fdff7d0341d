import { renameSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { root } from './packages.mjs';

export const reportFile = join(root, 'node_modules/.cache/unit-tests.json');

/** Writes for `npm test` how many unit tests have passed and why others failed, after each file: the run may be stopped. */
export default class UnitReport {
  passed = 0;
  failures = [];

  onTestModuleEnd(module) {
    const add = (name, errors) =>
      this.failures.push([`${module.relativeModuleId} > ${name}`, ...errors.map(({ message }) => message)].join('\n'));
    // If the file itself fails, for example at an import, it may have no tests.
    if (module.errors().length) add('the file', module.errors());
    for (const test of module.children.allTests()) {
      const { state, errors } = test.result();
      if (state === 'passed') this.passed++;
      if (state === 'failed') add(test.fullName, errors);
    }
    this.write();
  }

  onTestRunEnd(_modules, unhandledErrors) {
    this.failures.push(...unhandledErrors.map(({ stack, message }) => `outside of the tests: ${stack ?? message}`));
    this.write();
  }

  write() {
    writeFileSync(`${reportFile}.new`, JSON.stringify({ passed: this.passed, failures: this.failures }));
    renameSync(`${reportFile}.new`, reportFile); // never half written when `npm test` reads it
  }
}
