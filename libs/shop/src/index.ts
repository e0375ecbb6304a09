export { SaleorFetchApi } from './client';
