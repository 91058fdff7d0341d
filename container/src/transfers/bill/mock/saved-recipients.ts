/*
 * Answers requests to read, save and delete saved recipients from a list kept in mock state. The
 * handlers get that list through `recipients(info)`, so a change shows in later reads of the same
 * state. Refusals are thrown by the class and become answers with status 500 in `orRefuse`.
 */
import type { CreatedMockResponse, MockRequestInfo } from '../../../mock/contract';
import { mockState } from '../../../mock/contract';
import type { PayBillSavedRecipient } from '../contract';

const saved = (id: string, name: string, cardType: string, creditorId: string): PayBillSavedRecipient => ({
  id,
  name,
  cardType,
  creditorId,
});

/** The creditors that the customer has saved. */
export class PayBillSavedRecipientsMock {
  readonly savedRecipientsTemplate: readonly PayBillSavedRecipient[] = [
    saved('H', 'Hydrogen (01)', '01', '23456789'),
    saved('Be', 'Beryllium (04)', '04', '23456789'),
    saved('P', 'Phosphorus (15)', '15', '98765432'),
    saved('Lu', 'Lutetium (71)', '71', '12345678'),
    saved('Ta', 'Tantalum (73)', '73', '98765432'),
    saved('Re', 'Rhenium (75)', '75', '87654321'),
    saved('ID_FAIL', 'Cannot be deleted (71)', '71', '76543210'),
  ];
  /**
   * A deep copy, so that the template stays as it is and `reset` can return to it.
   */
  savedRecipients: readonly PayBillSavedRecipient[] = structuredClone(this.savedRecipientsTemplate);

  reset(): void {
    this.savedRecipients = structuredClone(this.savedRecipientsTemplate);
  }

  getCopy(): readonly PayBillSavedRecipient[] {
    return structuredClone(this.savedRecipients);
  }

  add(recipient: Omit<PayBillSavedRecipient, 'id'>): PayBillSavedRecipient {
    if (recipient.name === '666') throw new Error('This recipient cannot be saved');
    // The new id comes after the spread, so it replaces any id that the request body contains.
    const added = { ...recipient, id: `${Date.now()}` };
    this.savedRecipients = [...this.savedRecipients, added];
    return added;
  }

  delete(id: string): void {
    if (id === 'ID_FAIL') throw new Error('This recipient cannot be deleted');
    // An unknown id changes nothing and doesn't throw, so deleting the same recipient twice
    // succeeds both times.
    this.savedRecipients = this.savedRecipients.filter((each) => each.id !== id);
  }
}

const recipients = mockState(() => new PayBillSavedRecipientsMock());

export const readSavedRecipients = (info: MockRequestInfo): CreatedMockResponse => ({
  body: recipients(info).getCopy(),
});

export const saveRecipient = (info: MockRequestInfo): CreatedMockResponse =>
  orRefuse(() => recipients(info).add(info.req.body as Omit<PayBillSavedRecipient, 'id'>));

export const deleteSavedRecipient = (info: MockRequestInfo): CreatedMockResponse =>
  orRefuse(() => {
    // Decodes only after splitting, so an encoded slash stays part of the id.
    recipients(info).delete(decodeURIComponent(info.url.split('?')[0].split('/').pop() ?? ''));
    return '';
  });

function orRefuse(change: () => unknown): CreatedMockResponse {
  try {
    // `change` must run inside the `try`, or its error would not become a 500.
    return { status: 200, body: change() };
  } catch {
    return { status: 500, body: '' };
  }
}
