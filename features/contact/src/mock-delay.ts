/** Delays an answer, so that the loading state is visible. */
export const later = (milliseconds: number, body: unknown): Promise<Response> =>
  new Promise((resolve) => setTimeout(() => resolve(Response.json(body)), milliseconds));
