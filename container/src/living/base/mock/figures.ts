/** A number as the bank writes it. */
const written = (value: number, decimals: number): string => {
  const [whole = '', fraction] = value.toFixed(decimals).split('.');
  const grouped = whole.replace(/\B(?=(\d{3})+$)/g, '.');
  return fraction ? `${grouped},${fraction}` : grouped;
};
export const kroner = (value: number): string => `${written(value, 0)} kr.`;
export const percent = (value: number): string => `${written(value, 2)} %`;
export const price = (value: number): string => written(value, 2);

/** What a loan costs each month; `rate` in percent a year, and free of instalments in its first years. */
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
