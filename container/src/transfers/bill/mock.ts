/*
 * Maps requests about bills, by method and URL pattern, to mock answers, with other answers for
 * particular user ids. The default answers to a payment depend on each other: validation stores an
 * order, preparation reads it, and the status request pays and removes it. The fixed answers skip
 * those functions, so a user with a fixed status answer never has the stored order paid. The
 * patterns end with `$`, so the one for the whole list of saved recipients doesn't match a URL
 * that goes on with an id.
 */
import type { MockData, MockResponse } from '../../mock/contract';
import { payingAccounts } from '../transfer/mock/accounts';
import { transferStatusMocks } from '../transfer/mock/transfers';
import * as bills from './mock/bills';
import * as savedRecipients from './mock/saved-recipients';

/**
 * Shared by all the users whose requests fail. "Transfer - Answer Lost" spreads it and adds a
 * delay of 5000 ms, so there the failure comes late, after the bill was validated and prepared as
 * usual.
 */
const fails: MockResponse = {
  status: 500,
  body: { messageId: 'tmq.error.fatal', status: 500, detail: 'Oh no!' },
};

/** Mock answers for bills. Mock users whose transfers fail have the same problem with bills. */
export const billMockData: MockData = {
  GET: [
    {
      urlPatternRegEx: 'micro/paybill/accounts$',
      defaultResponse: { create: (info) => ({ body: payingAccounts(info) }) },
      specificResponses: [
        { userid: 'Pay Bill - No Accounts', response: { body: [] } },
        { userid: 'Pay Bill - Accounts Fail', response: fails },
      ],
    },
    {
      urlPatternRegEx: 'micro/paybill/defaultvalues$',
      defaultResponse: { create: () => ({ body: bills.payBillDefaultValuesMock() }) },
      specificResponses: [{ userid: 'Pay Bill - Default Values Fail', response: fails }],
    },
    {
      urlPatternRegEx: 'micro/paybill/creditor/\\d+/\\d+$',
      defaultResponse: { create: bills.lookUpCreditor },
      specificResponses: [{ userid: 'Pay Bill - Creditor Lookup Fails', response: fails }],
    },
    {
      urlPatternRegEx: 'micro/paybill/savedrecipients$',
      defaultResponse: { create: savedRecipients.readSavedRecipients },
      specificResponses: [
        { userid: 'Pay Bill - No Saved Recipients', response: { body: [] } },
        { userid: 'Pay Bill - Saved Recipients Fail', response: fails },
      ],
    },
  ],
  POST: [
    { urlPatternRegEx: 'micro/paybill/savedrecipients$', defaultResponse: { create: savedRecipients.saveRecipient } },
    {
      urlPatternRegEx: 'micro/paybill/validate$',
      defaultResponse: { create: bills.validatePayBill },
      specificResponses: [
        {
          userid: 'Transfer - Overdraft',
          response: {
            // Runs the normal validation first, because that stores the order and gives the answer
            // its `orderId`. Only two fields are then replaced. `isBlocking` keeps its computed
            // value, so a bill within the available amount gets an error that doesn't block.
            create: (info) => ({
              body: { ...bills.validatePayBill(info).body, hasError: true, messageEnum: 'OVERDRAFT' },
            }),
          },
        },
        { userid: 'Transfer - Validation Fails', response: fails },
      ],
    },
    {
      urlPatternRegEx: 'micro/paybill/prepare$',
      defaultResponse: { create: bills.preparePayBill },
      specificResponses: [{ userid: 'Transfer - Cannot Be Signed', response: fails }],
    },
    {
      urlPatternRegEx: 'micro/paybill/status$',
      defaultResponse: { create: bills.readPayBillStatus },
      specificResponses: [
        { userid: 'Transfer - Daily Limit Exceeded', response: { body: transferStatusMocks[6] } },
        { userid: 'Transfer - Pending', response: { body: transferStatusMocks[5] } },
        { userid: 'Transfer - Awaiting Bank', response: { body: transferStatusMocks[7] } },
        { userid: 'Transfer - Awaiting SMS Approval', response: { body: transferStatusMocks[8] } },
        { userid: 'Transfer - Answer Lost', response: { ...fails, delayInMs: 5000 } },
      ],
    },
  ],
  DELETE: [
    {
      urlPatternRegEx: 'micro/paybill/savedrecipients/.*$',
      defaultResponse: {
        create: savedRecipients.deleteSavedRecipient,
        delayInMs: 2000,
        mockInfo: { description: 'Pay Bill, Saved Recipients delete' },
      },
    },
  ],
};
