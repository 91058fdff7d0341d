/*
 * Shows the site page at whatever path mounts these routes.
 */
import type { Routes } from '@angular/router';
import { LivingSitePageComponent } from './living-site-page.component';

export const livingSiteRoutes: Routes = [{ path: '', component: LivingSitePageComponent }];
