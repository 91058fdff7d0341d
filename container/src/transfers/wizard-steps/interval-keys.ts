// The bank's codes lead to their texts.
export const intervalTypeKey = (id: string) => `transfer.select-interval.type.labels.${id}`;
export const intervalOptionKey = (id: string) => `transfer.select-interval.option.labels.${id}`;
