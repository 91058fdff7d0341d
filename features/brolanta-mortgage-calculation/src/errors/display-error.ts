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

/** What every service of the application fails with. */
export interface DisplayErrorMessage {
  readonly errorType: ErrorType;
  readonly errorMessage: ErrorMessage;
}
