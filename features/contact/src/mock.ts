import type { MockHandlers } from '@tx-q7700/corvelle-sdk/micro-frontend';
import { mockHandlers as api } from './api/mock';
import { mockDocuments, mockHandlers as documents } from './documents/mock';
import { mockHandlers as forms } from './forms/mock';
import { mockCorrespondences, mockHandlers as messages } from './messages/mock';
import { later } from './mock-delay';

const unread = (items: readonly { read: boolean }[]) => items.filter(({ read }) => !read).length;

/**
 * The application's answers in mock mode. If two answers match an address, the first one is used. Called once for each
 * session; what the customer has read is stored inside the call.
 */
export const mockHandlers: MockHandlers = (props) => {
  const {
    baseUrl,
    mockApi: { rest },
  } = props;
  const letters = mockDocuments(props);
  const correspondences = mockCorrespondences(props);
  return [
    ...api(props),
    ...messages(props, correspondences),
    ...documents(props, letters),
    rest.get(`${baseUrl}cvx/general/inbox/common/beacon`, () =>
      later(500, { numberOfUnreadMessages: unread(correspondences), numberOfUnreadDocuments: unread(letters) }),
    ),
    ...forms(props),
  ];
};
