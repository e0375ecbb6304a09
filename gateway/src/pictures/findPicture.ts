import { PICTURE_TABLE, type PictureContent } from './pictureTable.ts';

export type Picture = {
  content: PictureContent;
  /** A second entry of the table, whose icon is shown beside the main thing. */
  addition?: PictureContent;
  /** Distinguishes people, and several pictures of the same thing. 0 is the first one. */
  variant: number;
  isNight: boolean;
};

const UNKNOWN_CONTENT: PictureContent = { colour: 'cream', icon: 'line:photo' };

const findContent = (name: string) => (Object.hasOwn(PICTURE_TABLE, name) ? PICTURE_TABLE[name] : undefined);

/** If the table doesn't contain the whole name, a number at its end is the variant. */
function findContentAndVariant(name: string) {
  const content = findContent(name);
  if (content) return { content, variant: content.variant ?? 0 };
  const [, nameWithoutNumber = '', number = 0] = /^(.*?)-?(\d{1,6})$/.exec(name) ?? [];
  return { content: findContent(nameWithoutNumber), variant: Number(number) };
}

/** Finds out what a picture shows. `name` has no size and no file extension. "soap_rose" combines two entries. */
export function findPicture(name: string): Picture {
  const [mainName = '', additionalName = ''] = name.split('_');
  const main = findContentAndVariant(mainName);
  const addition = findContentAndVariant(additionalName);
  return {
    content: main.content ?? UNKNOWN_CONTENT,
    addition: addition.content,
    variant: main.variant || addition.variant,
    isNight: name.includes('night'),
  };
}
