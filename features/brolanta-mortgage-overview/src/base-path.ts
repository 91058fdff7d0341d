/** The partner's gateway for loans and homes, behind the bank's own. */
export const basePathOf = (baseUrl: string) => `${baseUrl}mortgage/v1/brolanta-mortgage-overview-bff`;
