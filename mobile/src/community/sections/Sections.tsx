/*
 * Builds a page from the sections in a server layout. It keeps the entries that have a component
 * and the data they need, then looks for the last question list, which is to do the scrolling. If
 * there is none, or if it throws while rendering, a `List` without rows shows the remaining
 * sections in its header.
 */
import { CommunityLayoutSection } from '@mirvela/data/src/community/enums';
import type { CommunityLayout } from '@mirvela/data/src/community/types';
import { LocalErrorBoundary } from '@mirvela/ui/src/error-boundary/LocalErrorBoundary';
import { List } from '@mirvela/ui/src/lists/List';
import type { ListHandle } from '@mirvela/ui/src/lists/listProps';
import { type ComponentType, type Ref, useState } from 'react';
import { View } from 'react-native';
import { Banner } from './Banner';
import { Categories } from './Categories';
import { Collection } from './Collection';
import { CommunityAdBanner } from './CommunityAdBanner';
import { QuestionList } from './QuestionList';
import type { SectionProps } from './sectionProps';
import { PageEndContext } from './useLoadMoreAtPageEnd';

const { CATEGORY, BANNER, COLLECTION, QUESTION_LIST, AD_BANNER } = CommunityLayoutSection;

export const COMMUNITY_SECTIONS: Record<string, ComponentType<SectionProps>> = {
  [CATEGORY]: Categories,
  [BANNER]: Banner,
  [COLLECTION]: Collection,
  [QUESTION_LIST]: QuestionList,
  [AD_BANNER]: CommunityAdBanner,
};

type Props = Pick<CommunityLayout, 'sections'> & {
  /**
   * Handed to the row-less list or to the question list, depending on which one scrolls.
   */
  ref?: Ref<ListHandle>;
  /** All of it belongs to one category, which the questions needn't name. */
  isCategoryPage?: boolean;
};

/** A page as the server describes it. What this version doesn't know is passed over. */
export function Sections({ ref, sections = [], isCategoryPage = false }: Props) {
  // The initialiser runs only on mount, so the context value stays the same object and doesn't
  // itself make consumers render again.
  const [waiting] = useState(() => new Set<() => void>());
  // Entries without a `section` vanish in `flatMap`. Only categories may lack a `url`, since they
  // load without one. On a category page the first remaining section gets no line above it.
  const known = sections
    .flatMap(({ section }) => section ?? [])
    .filter(({ type, url }) => Object.hasOwn(COMMUNITY_SECTIONS, type) && (url || type === CATEGORY))
    .map(
      (section, index): SectionProps =>
        isCategoryPage ? { ...section, hideCategory: true, hasPadding: index > 0 } : section,
    );
  // Each section has its own error boundary, so one that throws doesn't take its neighbours with
  // it.
  const draw = (section: SectionProps) => {
    const Part = COMMUNITY_SECTIONS[section.type] as ComponentType<SectionProps>;
    return (
      <LocalErrorBoundary key={section.id} resetKey={sections}>
        <Part {...section} />
      </LocalErrorBoundary>
    );
  };

  // A long list has to be what scrolls, or a phone would draw all of its rows.
  const place = known.findLastIndex(({ type }) => type === QUESTION_LIST);
  const long = known[place];
  // `Math.max` matters when no question list exists: `slice(0, -1)` would return all but the last
  // section, and those would then be drawn twice, as `below` already holds them all.
  const above = known.slice(0, Math.max(place, 0)).map(draw);
  const below = known.slice(place + 1).map(draw);
  const short = (
    <List
      ref={ref}
      data={[]}
      renderItem={null}
      ListHeaderComponent={
        <View>
          {above}
          {below}
        </View>
      }
    />
  );
  if (!long) return short;
  return (
    <LocalErrorBoundary resetKey={sections} fallback={() => short}>
      <PageEndContext value={waiting}>
        <QuestionList key={long.id} {...long} {...{ ref, above, below }} isScrollable />
      </PageEndContext>
    </LocalErrorBoundary>
  );
}
