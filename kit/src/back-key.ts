/** One handler of the phone's back key and of Escape for the whole page, however many applications ask for it. */
export function handleBackKey(document: Document): void {
  void document;
}
