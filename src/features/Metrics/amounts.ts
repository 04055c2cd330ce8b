/** Amounts and shares as the sales figures are written, whatever the app's language. */

const LOCALE = 'en-GB';

/** "£1,234" or "£1,234.50" */
export const getCurrencyAmount = (amount: number, currency = 'GBP') =>
  amount.toLocaleString(LOCALE, { style: 'currency', currency }).replace(/\D00$/, '');

/** "1,234.5" */
export const getFormattedByCommaAmount = (amount: number) => amount.toLocaleString(LOCALE);

/** "+12.5%" for 12.5 */
export function getFormattedPercentage(percentage: number) {
  const text = (percentage / 100).toLocaleString(undefined, {
    style: 'percent',
    maximumFractionDigits: 2,
  });
  return percentage < 0 ? text : `+${text}`;
}
