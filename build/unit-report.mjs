import { writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { root } from './packages.mjs';

export const reportFile = join(root, 'node_modules/.cache/unit-tests.json');

/** Leaves for the whole run how many unit tests have passed, and what each failure says. */
export default class UnitReport {
  onTestRunEnd(modules, unhandledErrors) {
    let passed = 0;
    const failures = unhandledErrors.map(({ stack, message }) => `outside of the tests: ${stack ?? message}`);
    for (const module of modules) {
      const add = (name, errors) =>
        failures.push([`${module.relativeModuleId} > ${name}`, ...errors.map(({ message }) => message)].join('\n'));
      // A file that could not even be read has no tests to count.
      if (module.errors().length) add('the file', module.errors());
      for (const test of module.children.allTests()) {
        const { state, errors } = test.result();
        if (state === 'passed') passed++;
        if (state === 'failed') add(test.fullName, errors);
      }
    }
    writeFileSync(reportFile, JSON.stringify({ passed, failures }));
  }
}
