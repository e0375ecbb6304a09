/*
 * Turns the server's list of sections into one scrolling page. Entries that can't be drawn are
 * dropped first, then the rest is split around the last question list, which becomes the scroll
 * container and receives its neighbours as content above and below. Without a question list, or
 * when it fails to render, an empty `List` carries the other sections in its header.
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
import { LoadMoreCallbacksContext } from './useLoadMoreAtPageEnd';

const { CATEGORY, BANNER, COLLECTION, QUESTION_LIST, AD_BANNER } = CommunityLayoutSection;

/**
 * A new section type needs an entry here; without one it is filtered out below.
 */
export const COMMUNITY_SECTIONS: Record<string, ComponentType<SectionProps>> = {
  [CATEGORY]: Categories,
  [BANNER]: Banner,
  [COLLECTION]: Collection,
  [QUESTION_LIST]: QuestionList,
  [AD_BANNER]: CommunityAdBanner,
};

type Props = Pick<CommunityLayout, 'sections'> & {
  /**
   * Goes to whichever list scrolls the page, so a caller can use it with or without a question
   * list.
   */
  ref?: Ref<ListHandle>;
  /** All questions belong to the same category, so their cards don't show it. */
  isCategoryPage?: boolean;
};

/** Renders the sections that the server lists for a page. Types that this app version doesn't know are skipped. */
export function CommunitySections({ ref, sections = [], isCategoryPage = false }: Props) {
  // Created once per mounted page. A new set on a later render would lose the callbacks already in
  // it.
  const [loadMoreCallbacks] = useState(() => new Set<() => void>());
  // `Object.hasOwn` keeps a type such as "toString" from matching an inherited property. The
  // filter runs before the map, so `index` counts only drawable sections: if the first entry is
  // unknown, the second gets index 0 and no line above it.
  const supportedSections = sections
    .flatMap(({ section }) => section ?? [])
    .filter(({ type, url }) => Object.hasOwn(COMMUNITY_SECTIONS, type) && (url || type === CATEGORY))
    .map(
      (section, index): SectionProps =>
        isCategoryPage ? { ...section, hideCategory: true, hasPadding: index > 0 } : section,
    );
  const renderSection = (section: SectionProps) => {
    const SectionComponent = COMMUNITY_SECTIONS[section.type] as ComponentType<SectionProps>;
    return (
      <LocalErrorBoundary key={section.id} resetKey={sections}>
        <SectionComponent {...section} />
      </LocalErrorBoundary>
    );
  };

  // The last question list is the scroll container. Inside another scroll view, phones would render all its rows.
  const questionListIndex = supportedSections.findLastIndex(({ type }) => type === QUESTION_LIST);
  // For banner, question list, collection the index is 1, so the banner goes above and the
  // collection below. Without a question list it is -1: nothing is above, and `slice(0)` puts
  // every section below.
  const questionList = supportedSections[questionListIndex];
  const contentAbove = supportedSections.slice(0, Math.max(questionListIndex, 0)).map(renderSection);
  const contentBelow = supportedSections.slice(questionListIndex + 1).map(renderSection);
  const pageWithoutQuestionList = (
    <List
      ref={ref}
      data={[]}
      renderItem={null}
      ListHeaderComponent={
        <View>
          {contentAbove}
          {contentBelow}
        </View>
      }
    />
  );
  if (!questionList) return pageWithoutQuestionList;
  return (
    <LocalErrorBoundary resetKey={sections} fallback={() => pageWithoutQuestionList}>
      <LoadMoreCallbacksContext value={loadMoreCallbacks}>
        <QuestionList
          key={questionList.id}
          {...questionList}
          {...{ ref, contentAbove, contentBelow }}
          isScrollable
        />
      </LoadMoreCallbacksContext>
    </LocalErrorBoundary>
  );
}
