/*
 * Loads the page of one correspondence when its route is opened.
 */
import type { ContactFeature } from '../feature';

export const messages: ContactFeature = {
  routes: [{ path: ':id', loadComponent: () => import('./correspondence.page').then((m) => m.CorrespondencePage) }],
};
