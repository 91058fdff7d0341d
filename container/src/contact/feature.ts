/*
 * Registers the contact and booking routes, whose code is loaded when they are first visited, and
 * the toggle for the booking section.
 */
import type { Route } from '@angular/router';
import type { Feature } from '../core/contract';

/**
 * Used for two paths, because the page puts its own base path before book-meeting/intro, and the
 * modal needs a route under either base.
 */
const intro = (path: string): Route => ({
  path,
  outlet: 'modal',
  data: { modalConfig: { flavor: 'drawer' } },
  loadComponent: () => import('./book-meeting/book-meeting-intro.component').then((m) => m.BookMeetingIntroComponent),
});

export const contact: Feature = {
  routes: [
    { path: 'contact', loadChildren: () => import('./routes').then((m) => m.contactRoutes) },
    {
      path: 'book-meeting',
      loadChildren: () => import('./book-meeting/book-meeting-feature.module').then((m) => m.BookMeetingFeatureModule),
    },
  ],
  modalRoutes: [intro('tmq/book-meeting/intro'), intro('tmq/menu/book-meeting/intro')],
  toggles: {
    'contact.book-meeting-section': {
      title: 'Book a meeting on the contact page',
      enabled: { staging: true, production: true },
      overridableByUser: true,
    },
  },
};
