import type { MessageRecipient, MessageUser } from '../../shared/contract';

/** The name for an avatar. For the customer himself this is his first name. */
export function displayName(person: MessageRecipient | undefined, user: MessageUser | undefined): string {
  return person?.name || (person?.customer && user?.firstName) || '';
}

/** The name for a heading. For the customer himself this is his full name. */
export function fullName(person: MessageRecipient | undefined, user: MessageUser | undefined): string {
  return person?.name || (person?.customer && user ? `${user.firstName} ${user.lastName}`.trim() : '');
}
