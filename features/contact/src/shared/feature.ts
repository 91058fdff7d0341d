/*
 * Offers the avatar component to other applications as a custom element.
 */
import type { ContactFeature } from '../feature';
import { AdvisorAvatarComponent } from './advisor-avatar.component';

export const shared: ContactFeature = {
  elements: { 'cx1-mf-contact-advisor-avatar': AdvisorAvatarComponent },
};
