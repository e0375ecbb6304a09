export { Header, type HeaderProps } from './Header';
export { HeaderBanner } from './HeaderBanner';
