/** The gateway of the partner's home portal. Its requests go through the bank's gateway. */
export const basePathOf = (baseUrl: string) => `${baseUrl}mortgage/v1/brolanta-mit-hjem-bff`;
