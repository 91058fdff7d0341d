/*
 * Adds the signing API module's providers to the container as one feature.
 */
import { importProvidersFrom } from '@angular/core';
import type { Feature } from '../../core/contract';
import { SignApiModule } from './sign-api.module';

export const signing: Feature = { providers: [importProvidersFrom(SignApiModule)] };
