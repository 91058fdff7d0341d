import type { AlertConfig } from './configs';

/**
 * Whether the customer may close the modal. If it is an alert's config, the alert is shown, and OK closes the modal.
 */
export type DismissAnswer = boolean | Omit<AlertConfig, 'closeOn'>;

/**
 * Controls one modal. `showModal` returns it, and the modal's content can inject it. Inject it optionally if the
 * component is also used outside a modal.
 */
export abstract class ModalRef<R = unknown> {
  /** The `componentProps` from the modal's config. */
  abstract readonly componentProps: unknown;
  /** Resolves when the modal is visible. Rejects if it can't be opened. */
  abstract readonly presented: Promise<void>;
  /** Resolves when the modal starts to close, for any reason. */
  abstract readonly willClose: Promise<R | undefined>;
  /** Resolves when the modal has been removed. Undefined if the customer closed it without a result. */
  abstract readonly closed: Promise<R | undefined>;
  /**
   * The content can set it at any time. It is called when the customer tries to close the modal, but not by `close`.
   */
  canDismiss?: () => DismissAnswer | Promise<DismissAnswer>;
  /** Resolves when the modal has been removed. */
  abstract close(result?: R): Promise<void>;
}
