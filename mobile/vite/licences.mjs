import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';

const FOLDER = /^.*\/node_modules\/(?:@[^/]+\/)?[^/]+(?=\/)/;
const NOTICE = /^(licen[cs]e|copying|notice|ofl)/i;

/** What a package says of itself, and the notices that it asks to be passed on. */
function noticeOf(folder) {
  const { name, version, license, author, repository } = JSON.parse(
    readFileSync(join(folder, 'package.json'), 'utf8'),
  );
  const files = readdirSync(folder, { withFileTypes: true }).filter(
    (entry) => entry.isFile() && NOTICE.test(entry.name),
  );
  const texts = files.map((file) => readFileSync(join(folder, file.name), 'utf8').trim());
  const holder = typeof author === 'string' ? author : author?.name;
  // A few packages name their licence and nothing more.
  const source = repository?.url ?? repository;
  const text = texts.join('\n\n') || [license?.type ?? license, holder, source].filter(Boolean).join(', ');
  return { title: `${name} ${version}`, text };
}

/** Lays the notices of all libraries that are in the bundle beside the app. */
export const licences = {
  name: 'licences',
  apply: 'build',
  generateBundle(_, bundle) {
    const modules = Object.values(bundle).flatMap(({ moduleIds = [] }) => moduleIds);
    const folders = new Set(modules.flatMap((id) => id.match(FOLDER) ?? []));
    const titles = new Map();
    for (const { title, text } of [...folders].sort().map(noticeOf))
      titles.set(text, [...(titles.get(text) ?? []), title]);
    const source = [...titles].map(([text, named]) => `${named.join('\n')}\n\n${text}\n`);
    this.emitFile({
      type: 'asset',
      fileName: 'licences.txt',
      source: source.join(`\n${'-'.repeat(80)}\n\n`),
    });
  },
};
