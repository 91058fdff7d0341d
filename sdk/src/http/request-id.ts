/** A browser repeats a request whose connection breaks: by its id the gateway knows what it has made, sent or ordered already. */
export const withRequestId = <Body extends object>(body: Body): Body & { readonly requestId: string } => ({
  ...body,
  requestId: crypto.randomUUID(),
});
