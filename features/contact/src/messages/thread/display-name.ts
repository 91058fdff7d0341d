import type { MessageRecipient, MessageUser } from '../../shared/contract';

/** As an avatar has it: of the customer the first name. */
export function displayName(person: MessageRecipient | undefined, user: MessageUser | undefined): string {
  return person?.name || (person?.customer && user?.firstName) || '';
}

/** As a heading has it. */
export function fullName(person: MessageRecipient | undefined, user: MessageUser | undefined): string {
  return person?.name || (person?.customer && user ? `${user.firstName} ${user.lastName}`.trim() : '');
}
