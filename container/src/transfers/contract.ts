// What others need to know of transfers.
export { getSuspiciousPaymentInfoUrl } from './transfer-data/contract';
