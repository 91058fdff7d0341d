/*
 * Exports the micro-frontend package with `appModuleProviders` for the `legacySdk` differences; a
 * local export wins over `export *`.
 */
import { appModuleProvidersOf } from '../micro-frontend/app-module-providers';
import { majors } from './differences';

export * from '../micro-frontend';

export const appModuleProviders = appModuleProvidersOf(majors.legacySdk);
