/** An answer that lets the customer see the waiting too. */
export const later = (milliseconds: number, body: unknown): Promise<Response> =>
  new Promise((resolve) => setTimeout(() => resolve(Response.json(body)), milliseconds));
