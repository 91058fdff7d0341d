import { api } from './api/feature';
import type { ContactFeature } from './feature';
import { inbox } from './inbox/feature';
import { messages } from './messages/feature';
import { shared } from './shared/feature';

/**
 * The parts of all folders. The inbox comes first, because otherwise its empty path would match the route of a message.
 */
export const features: readonly ContactFeature[] = [inbox, messages, shared, api];
