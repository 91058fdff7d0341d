/** Gives the text that the customer reads. */
export type Translate = (danish: string, english: string) => string;
