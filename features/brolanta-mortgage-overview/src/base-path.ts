/** The gateway of the partner's loans and homes. Its requests go through the bank's gateway. */
export const basePathOf = (baseUrl: string) => `${baseUrl}mortgage/v1/brolanta-mortgage-overview-bff`;
