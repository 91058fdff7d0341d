import { api } from './api/feature';
import type { ContactFeature } from './feature';
import { inbox } from './inbox/feature';
import { messages } from './messages/feature';
import { shared } from './shared/feature';

/** What each folder adds. The inbox stands first: its empty path would else be a message's. */
export const features: readonly ContactFeature[] = [inbox, messages, shared, api];
