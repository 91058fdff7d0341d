import { businessOutline, carOutline } from 'ionicons/icons';

/** Beside the debts that the bank does not know as loans. */
export const icons: Readonly<Record<string, string>> = { business: businessOutline, car: carOutline };
