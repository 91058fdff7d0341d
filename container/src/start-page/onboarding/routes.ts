/*
 * Maps the onboarding addresses to their pages: the empty path shows the splash for the web, and
 * `app` the page for the app. The components are imported statically, so they load together with
 * these routes.
 */
import type { Routes } from '@angular/router';
import { MobileOnboardingComponent } from './app/mobile-onboarding.component';
import { NewUserOnboardingAppSplashComponent } from './app/new-user-onboarding-app-splash.component';
import { NewUserOnboardingWebSplashComponent } from './splash/new-user-onboarding-web-splash.component';
import { OnboardingSplashComponent } from './splash/onboarding-splash.component';

export const onboardingRoutes: Routes = [
  { path: '', pathMatch: 'full', component: OnboardingSplashComponent },
  { path: 'app', component: MobileOnboardingComponent },
];

export const newUserOnboardingRoutes: Routes = [
  { path: '', pathMatch: 'full', component: NewUserOnboardingWebSplashComponent },
  { path: 'app', component: NewUserOnboardingAppSplashComponent },
];
