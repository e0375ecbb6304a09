export { MattermostProvider, useMattermost, WebsocketEvents } from './session';
