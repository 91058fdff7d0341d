/** The texts of the rating, from the gateway. Missing texts are shown empty. */
export interface AppRatingConfiguration {
  /** The title until the rating is sent. */
  modalTitle?: string | null;
  /** The title after the rating is sent. */
  thankYouText?: string | null;
  starsRatingConfiguration?: {
    description?: string | null;
    /** Shown below the lowest star. */
    disagreeText?: string | null;
    /** Shown below the highest star. */
    agreeText?: string | null;
  } | null;
  shareWithBankConfiguration?: {
    /** Whether to ask the customer if the bank may see his answers. */
    display?: boolean | null;
    description?: string | null;
    yesButtonText?: string | null;
    noButtonText?: string | null;
  } | null;
  generalFeedbackConfiguration?: { description?: string | null; submitButtonText?: string | null } | null;
}

export interface AppRatingProps extends AppRatingConfiguration {
  /** The page on which the customer left the flow. */
  pageUserLeftOn?: string;
  flowId?: string;
}
