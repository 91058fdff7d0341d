/** Names an API that applications offer each other; the same text is the same API. */
export class ApiIdentifier<T extends object = object> {
  /** Never set: ties the identifier to the type of its API. */
  declare protected readonly api?: T;

  constructor(readonly id: string) {}
}
