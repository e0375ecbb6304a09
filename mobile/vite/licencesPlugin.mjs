import { getLicenceNotices } from '../getLicenceNotices.mjs';

/** Writes `licences.txt` with the licence notices of all libraries in the bundle. Most licences require this. */
export const licencesPlugin = {
  name: 'licences',
  apply: 'build',
  generateBundle(_, bundle) {
    const bundledFiles = Object.values(bundle).flatMap(({ moduleIds = [] }) => moduleIds);
    this.emitFile({ type: 'asset', fileName: 'licences.txt', source: getLicenceNotices(bundledFiles) });
  },
};
