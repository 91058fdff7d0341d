import type { Routes } from '@angular/router';
import { provideEffects } from '@ngrx/effects';
import { FrontpageEffects } from '../pin-login/frontpage.effects';
import { FatalErrorComponent } from './fatal-error.component';

/** The page opens without what works behind the others, and brings along what its button needs. */
export const fatalErrorRoutes: Routes = [
  { path: '', component: FatalErrorComponent, providers: [provideEffects(FrontpageEffects)] },
];
