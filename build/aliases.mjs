import { sources } from './packages.mjs';

/** Leads tools that read imports as a bundler does from the names of our packages to their sources. */
export default {
  resolve: { alias: Object.fromEntries(Object.entries(sources).map(([name, file]) => [`${name}$`, file])) },
};
