import type { AlertConfig } from './configs';

/** What a modal answers when the customer wants to close it; an alert is shown, and its OK closes the modal. */
export type DismissAnswer = boolean | AlertConfig;

/** Handle of one modal: its opener gets it back, its content injects it, optionally: null outside a modal. */
export abstract class ModalRef<R = unknown> {
  /** As given by the opener. */
  abstract readonly componentProps: unknown;
  /** On screen. Rejects when the modal cannot open. */
  abstract readonly presented: Promise<void>;
  /** Every way of closing, before the animation. */
  abstract readonly willClose: Promise<R | undefined>;
  /** Gone from the page; undefined when the customer dismissed it. */
  abstract readonly closed: Promise<R | undefined>;
  /** Set by the content, replaceable at any time. Asked before the customer's own attempts to close, never by `close`. */
  canDismiss?: () => DismissAnswer | Promise<DismissAnswer>;
  /** Resolves when the modal is gone. */
  abstract close(result?: R): Promise<void>;
}
