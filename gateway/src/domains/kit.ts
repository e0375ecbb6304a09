import { defineDomain, paginate } from '../domain.ts';

/** A list of notes. The app's demo pages for components use it to show how data is loaded and saved. */
export const kit = defineDomain({
  name: 'kit',
  createState: () => Array.from({ length: 50 }, (_, index) => ({ id: index + 1, text: `Note ${index + 1}` })),
  routes: {
    'GET v1/kit/notes/': (request, notes) => paginate(request, notes),
    'GET v1/kit/notes/count/': (_request, notes) => ({ count: notes.length }),
    'POST v1/kit/notes/': ({ body }, notes) => {
      const note = { id: notes.length + 1, text: String(body.text) };
      notes.push(note);
      return note;
    },
  },
});
