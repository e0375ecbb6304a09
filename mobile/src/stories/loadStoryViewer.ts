/** Fetches the viewer: on first use, or ahead while a story is being prepared. */
export const loadStoryViewer = () => import('./viewer/Story').then(({ Story }) => Story);
