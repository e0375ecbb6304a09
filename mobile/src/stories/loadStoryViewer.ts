/** Loads the code of the viewer. It is a separate file, so that the app starts faster. */
export const loadStoryViewer = () => import('./viewer/Story').then(({ Story: StoryViewer }) => StoryViewer);
