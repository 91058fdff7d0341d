import type { MessageRecipient, MessageUser } from '../../shared/contract';

/** An avatar names the customer by his first name. */
export function displayName(person: MessageRecipient | undefined, user: MessageUser | undefined): string {
  return person?.name || (person?.customer && user?.firstName) || '';
}

/** A heading names the customer in full. */
export function fullName(person: MessageRecipient | undefined, user: MessageUser | undefined): string {
  return person?.name || (person?.customer && user ? `${user.firstName} ${user.lastName}`.trim() : '');
}
