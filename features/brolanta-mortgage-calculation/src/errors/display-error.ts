export enum ErrorType {
  INFO,
  WARNING,
}

interface ErrorMessage {
  readonly title: string;
  readonly message: string;
  readonly retryEnabled: boolean;
  readonly contactAdvisorEnabled: boolean;
}

/** The error that all services of this application throw. */
export interface DisplayErrorMessage {
  readonly errorType: ErrorType;
  readonly errorMessage: ErrorMessage;
}
