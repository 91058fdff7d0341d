import type { AlertConfig } from './configs';

/** What a modal answers when the customer wants to close it; an alert is shown, and its OK closes the modal. */
export type DismissAnswer = boolean | Omit<AlertConfig, 'closeOn'>;

/** Handle of one modal: its opener gets it back, its content injects it, optionally: null outside a modal. */
export abstract class ModalRef<R = unknown> {
  /** The `componentProps` that the opener has given. */
  abstract readonly componentProps: unknown;
  /** Resolves when the modal is on screen; rejects when it cannot open. */
  abstract readonly presented: Promise<void>;
  /** Resolves when the modal begins to close, whoever closes it. */
  abstract readonly willClose: Promise<R | undefined>;
  /** Resolves when the modal is gone from the page; undefined when the customer dismissed it. */
  abstract readonly closed: Promise<R | undefined>;
  /** Set by the content, replaceable at any time. Asked before the customer's own attempts to close, never by `close`. */
  canDismiss?: () => DismissAnswer | Promise<DismissAnswer>;
  /** Resolves when the modal is gone. */
  abstract close(result?: R): Promise<void>;
}
