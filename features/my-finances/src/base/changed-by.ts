/** A customer's id looks like a timestamp. Two databases write it with different separators. */
const CUSTOMER_ID = /\d{4}-\d\d-\d\d[-T ]\d\d[:.]\d\d[:.]\d\d\.\d{6}/;

/** Whether a customer made the last change. Any other text in `changedBy` means the bank. */
export const isChangedByCustomer = (changedBy: string) => CUSTOMER_ID.test(changedBy);
