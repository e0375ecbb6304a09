export { usePage } from '../basics/PageContext';
export { PAGE } from '../basics/page';
export { ErrorState, ErrorStateMode } from './ErrorState';
export { Page, type PageProps } from './Page';
