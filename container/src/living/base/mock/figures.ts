/** Formats a number in Danish, as the bank does. */
const written = (value: number, decimals: number): string => {
  const [whole = '', fraction] = value.toFixed(decimals).split('.');
  const grouped = whole.replace(/\B(?=(\d{3})+$)/g, '.');
  return fraction ? `${grouped},${fraction}` : grouped;
};
export const kroner = (value: number): string => `${written(value, 0)} kr.`;
export const percent = (value: number): string => `${written(value, 2)} %`;
export const price = (value: number): string => written(value, 2);

/** The monthly payment of a loan. `rate` is in percent per year. */
export function monthlyPayment(debt: number, rate: number, years: number, isInstalmentFree = false): number {
  const monthly = rate / 1200;
  return isInstalmentFree ? debt * monthly : (debt * monthly) / (1 - (1 + monthly) ** (-12 * years));
}

interface PlanYear {
  readonly payment: number;
  /** The debt at the end of the year. */
  readonly debt: number;
}
export function paymentPlan(debt: number, rate: number, years: number): PlanYear[] {
  const payment = monthlyPayment(debt, rate, years);
  let rest = debt;
  return Array.from({ length: years }, () => {
    for (let month = 0; month < 12; month++) rest += (rest * rate) / 1200 - payment;
    return { payment: payment * 12, debt: Math.max(0, Math.round(rest)) };
  });
}
