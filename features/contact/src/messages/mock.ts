import type { MockHandlers } from '@tx-q7700/corvelle-sdk/micro-frontend';

type Props = Parameters<MockHandlers>[0];

/** What the customer and the bank have written; the inbox counts those that are not `read`. */
export const mockCorrespondences = (_props: Props): { read: boolean }[] => [];

export const mockHandlers = (
  _props: Props,
  _correspondences: ReturnType<typeof mockCorrespondences>,
): ReturnType<MockHandlers> => [];
