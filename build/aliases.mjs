import { sources } from './packages.mjs';

/** For who reads imports as a bundler does: what packages of this house are called leads to their sources. */
export default {
  resolve: { alias: Object.fromEntries(Object.entries(sources).map(([name, file]) => [`${name}$`, file])) },
};
