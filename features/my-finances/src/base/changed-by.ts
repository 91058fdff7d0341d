/** A customer's id is shaped like a time, in the marks of either database. */
const CUSTOMER_ID = /\d{4}-\d\d-\d\d[-T ]\d\d[:.]\d\d[:.]\d\d\.\d{6}/;

/** Whether an item's `changedBy` names a customer; any other text means the bank. */
export const isChangedByCustomer = (changedBy: string) => CUSTOMER_ID.test(changedBy);
