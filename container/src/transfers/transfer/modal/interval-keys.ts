// The text keys end in the bank's codes.
export const intervalTypeKey = (id: string) => `transfer.select-interval.type.labels.${id}`;
export const intervalOptionKey = (id: string) => `transfer.select-interval.option.labels.${id}`;
