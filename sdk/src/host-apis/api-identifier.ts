/** Identifies an API between applications. Identifiers with the same text mean the same API. */
export class ApiIdentifier<T extends object = object> {
  /** Has no value: it only connects the identifier with the type of its API. */
  declare protected readonly api?: T;

  constructor(readonly id: string) {}
}
