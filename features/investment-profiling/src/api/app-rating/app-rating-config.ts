/** The texts of the rating, from the gateway; what is missing stays empty. */
export interface AppRatingConfiguration {
  /** The title while the customer answers. */
  modalTitle?: string | null;
  /** The title afterwards. */
  thankYouText?: string | null;
  starsRatingConfiguration?: {
    description?: string | null;
    /** Stands under the lowest star. */
    disagreeText?: string | null;
    /** Stands under the highest star. */
    agreeText?: string | null;
  } | null;
  shareWithBankConfiguration?: {
    /** Whether the customer is asked. */
    display?: boolean | null;
    description?: string | null;
    yesButtonText?: string | null;
    noButtonText?: string | null;
  } | null;
  generalFeedbackConfiguration?: { description?: string | null; submitButtonText?: string | null } | null;
}

export interface AppRatingProps extends AppRatingConfiguration {
  /** The page of the flow on which the customer left it. */
  pageUserLeftOn?: string;
  flowId?: string;
}
