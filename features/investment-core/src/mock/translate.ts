/** Returns the text in the customer's language. */
export type Translate = (danish: string, english: string) => string;
