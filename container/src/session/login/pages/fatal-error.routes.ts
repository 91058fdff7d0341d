import type { Routes } from '@angular/router';
import { provideEffects } from '@ngrx/effects';
import { FrontpageEffects } from '../pin-login/frontpage.effects';
import { FatalErrorComponent } from './fatal-error.component';

/** This page is outside the login pages and their providers, so it registers the effects that its button needs. */
export const fatalErrorRoutes: Routes = [
  { path: '', component: FatalErrorComponent, providers: [provideEffects(FrontpageEffects)] },
];
