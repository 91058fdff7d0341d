/*
 * Wraps two pension modules with importProvidersFrom, because a Background takes providers and not
 * NgModules.
 */
import { importProvidersFrom } from '@angular/core';
import type { Background } from '../core/contract';
import { PensionHostApiModule } from './pensions-info/pensions-info-modal-api';
import { WealthModule } from './portals/wealth.module';

export const pension: Background = { providers: [importProvidersFrom(PensionHostApiModule, WealthModule)] };
