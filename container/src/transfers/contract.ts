// The exports of transfers for other folders.
export { getSuspiciousPaymentInfoUrl } from './transfer/contract';
