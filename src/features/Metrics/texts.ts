/**
 * Gives the English wording for the metrics texts: one notice for missing data and one message for
 * each card or graph that couldn't be fetched. The object is flat, so the dots are part of each
 * key and don't stand for nesting.
 */
export const metricsTexts = {
  'mobile.dashboard.metric.noDataAvailable': 'No data available',
  'mobile.metrics.forecast.errors.unableToFetchB2BOSATCard': 'Unable to fetch B2B OSAT card data',
  'mobile.metrics.forecast.errors.unableToFetchOSATCard': 'Unable to fetch OSAT card data',
  'mobile.metrics.forecast.errors.unableToFetchOXACard': 'Unable to fetch OXA card data',
  'mobile.metrics.forecast.errors.unableToFetchPLEKCard': 'Unable to fetch PLEK card data',
  'mobile.metrics.forecast.errors.unableToFetchSalesByChannel':
    'Unable to fetch Sales by Channel graph data',
  'mobile.metrics.forecast.errors.unableToFetchSalesForecastCard':
    'Unable to fetch Sales Forecast card data',
  'mobile.metrics.forecast.errors.unableToFetchSalesForecastChart':
    'Unable to fetch Sales Forecast chart data',
};
