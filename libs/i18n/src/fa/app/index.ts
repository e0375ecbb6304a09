import { navigator } from './shell';

/** The texts of the app's own screens and components. */
export const mobile = { NAVIGATOR: navigator };

/** The texts of components that several features share. */
export const sharedComponents = { COMPONENTS: {} };
