import { businessOutline, carOutline } from 'ionicons/icons';

/** Icons of business loans and car loans. */
export const icons: Readonly<Record<string, string>> = { business: businessOutline, car: carOutline };
