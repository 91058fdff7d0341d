/** The partner's gateway for its home portal, behind the bank's own. */
export const basePathOf = (baseUrl: string) => `${baseUrl}mortgage/v1/brolanta-mit-hjem-bff`;
