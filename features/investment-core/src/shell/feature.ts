/*
 * Contributes the application's own icons as its part of the app.
 */
import type { AppPart } from '@tx-q7700/corvelle-sdk/micro-frontend';
import { customIconSettings } from './icons';

export const core: AppPart = { icons: customIconSettings };
