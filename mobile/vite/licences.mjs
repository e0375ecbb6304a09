import { noticesOf } from '../notices.mjs';

/** Lays the notices of all libraries that are in the bundle beside the app. */
export const licences = {
  name: 'licences',
  apply: 'build',
  generateBundle(_, bundle) {
    const files = Object.values(bundle).flatMap(({ moduleIds = [] }) => moduleIds);
    this.emitFile({ type: 'asset', fileName: 'licences.txt', source: noticesOf(files) });
  },
};
