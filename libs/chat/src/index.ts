export { MattermostProvider, useMattermost } from './session';
