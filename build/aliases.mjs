import { sources } from './packages.mjs';

/** Maps the names of our packages to their sources, for tools that resolve imports as a bundler does. */
export default {
  resolve: { alias: Object.fromEntries(Object.entries(sources).map(([name, file]) => [`${name}$`, file])) },
};
