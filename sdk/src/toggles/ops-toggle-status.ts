/** A notice about problems with a feature, in the customer's language. */
export interface OpsToggleStatus {
  /** Whether the feature is closed. */
  blocking: boolean;
  title: string;
  message: string;
}

export interface OpsToggleCheck {
  featureKey: string;
  /** Whether the customer can close the notice of a closed feature. The default is true. */
  blockingModalDismissible?: boolean;
}
