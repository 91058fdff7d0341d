/*
 * Installs the libraries before importing the build, whose failure gives exit code 1.
 */
import { installLibraries } from './install.mjs';
import './options.mjs';

installLibraries();
const { build } = await import('./build.mjs');
process.exitCode = (await build()) ? 0 : 1;
