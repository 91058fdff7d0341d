/*
 * Varies the everyday view by removing mortgages, giving vehicle items a negative appraisal and
 * adding an error message. The inherited history still counts the full list of items.
 */
import type { BffResponse } from '../contract/views';
import { EverydayViewMock } from './everyday-view-mock';

/** The mortgages can't be loaded, and there is a car loan without a car. */
export class IncompleteViewMock extends EverydayViewMock {
  protected override readonly viewId = 'incomplete-mock-view-id';

  override getDefaultResponse(): BffResponse {
    const { wealthItemResponse, ...answer } = super.getDefaultResponse();
    // filter and map produce a new array with copies of the changed items, so the list held by the
    // base class stays intact.
    const data = wealthItemResponse.data
      .filter(({ classType }) => classType !== 'MortgageWealthItem')
      .map((item) =>
        item.category === 'VEHICLE'
          ? { ...item, description: 'Billån', appraisals: [{ value: { amount: -95_000, currencyCode: 'DKK' } }] }
          : item,
      );
    const message = { message: '', category: 'REAL_ESTATE', type: 'ERROR', reference: '' } as const;
    const messages = [{ ...message, messageCode: 'MORTGAGE_UNAVAILABLE' }];
    return { ...answer, wealthItemResponse: { ...wealthItemResponse, data, messages } };
  }
}
