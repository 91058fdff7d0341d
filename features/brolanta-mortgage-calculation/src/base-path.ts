/** The partner's gateway for calculations, behind the bank's own. */
export const basePathOf = (baseUrl: string) => `${baseUrl}mortgage/v1/brolanta-mortgage-calculation-bff`;
