import { Button } from '@mirvela/ui/src/basics/Button';
import { List } from '@mirvela/ui/src/lists/List';
import { type ListHandle, STICK_TO_BOTTOM } from '@mirvela/ui/src/lists/listProps';
import { SectionHandler } from '@mirvela/ui/src/sections/SectionHandler';
import { Text } from '@mirvela/ui/src/theme/Text';
import { ThemeProvider } from '@mirvela/ui/src/theme/ThemeProvider';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { memo, useRef, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';

type Post = { id: number; lineCount: number };

/** The line counts look random but are always the same, so that tests get the same heights. */
const createPosts = (firstId: number, count: number): Post[] =>
  Array.from({ length: count }, (_, index) => ({
    id: firstId + index,
    lineCount: 1 + ((((firstId + index) * 7919) % 101) % 5),
  }));
const getPostKey = ({ id }: Post) => String(id);

const Row = memo(function Row({ id, lineCount }: Post) {
  const { tokens } = useTheme();
  return (
    <View
      testID={`post ${id}`}
      style={[
        styles.post,
        id % 2 ? styles.sent : styles.received,
        { backgroundColor: tokens.BACKGROUND.WHITE },
      ]}
    >
      <Text>{`پست ${id}${'\nیک خط دیگر'.repeat(lineCount - 1)}`}</Text>
    </View>
  );
});

/** A chat with 1,000 posts. Like a real chat it opens at its end, where the newest posts are. */
function Conversation() {
  const list = useRef<ListHandle>(null);
  const [posts, setPosts] = useState(() => createPosts(1000, 1000));
  const firstId = posts[0]?.id ?? 0;
  const lastId = posts.at(-1)?.id ?? 0;
  return (
    <>
      <View style={styles.bar}>
        <Button label="700" onPress={() => list.current?.scrollToIndex({ index: 699, viewOffset: -20 })} />
        <Button
          label="نخستین"
          onPress={() => list.current?.scrollToKey({ key: String(firstId), animated: true })}
        />
        <Button label="قدیمی‌ها" onPress={() => setPosts([...createPosts(firstId - 40, 40), ...posts])} />
        <Button label="تازه" onPress={() => setPosts([...posts, ...createPosts(lastId + 1, 1)])} />
      </View>
      <List
        ref={list}
        testID="list"
        data={posts}
        keyExtractor={getPostKey}
        renderItem={({ item }) => <Row {...item} />}
        maintainVisibleContentPosition={STICK_TO_BOTTOM}
      />
    </>
  );
}

const PAGE_SIZE = 40;
/**
 * Replaces the whole list with two new posts, which are as high as the first two old ones. `List` must notice the
 * change anyway and call `onEndReached` again.
 */
const createReplacements = (posts: Post[]) =>
  posts.slice(0, 2).map((post) => ({ ...post, id: post.id + 1000 }));

/**
 * A page with a list below other content. Buttons load more posts and make the content above the list higher. With
 * `usesPageScroll` the page scrolls, otherwise the list itself scrolls.
 */
function PageWithList({ usesPageScroll }: { usesPageScroll: boolean }) {
  const { tokens } = useTheme();
  const [contentAboveHeight, setContentAboveHeight] = useState(1000);
  const [posts, setPosts] = useState(() => createPosts(1, PAGE_SIZE));
  const [endReachedCount, setEndReachedCount] = useState(0);
  const [listTop, setListTop] = useState(0);
  const contentAbove = (
    <>
      <View testID="above" style={{ height: contentAboveHeight, backgroundColor: tokens.PRIMARY.LIGHT }} />
      <SectionHandler id="posts" register={(_, y) => setListTop(y)}>
        <Text testID="section">{listTop}</Text>
      </SectionHandler>
    </>
  );
  const list = (
    <List
      testID="list"
      useWindowScroll={usesPageScroll}
      data={posts}
      keyExtractor={getPostKey}
      renderItem={({ item }) => <Row {...item} />}
      ListHeaderComponent={usesPageScroll ? null : contentAbove}
      onEndReached={() => setEndReachedCount((count) => count + 1)}
    />
  );
  return (
    <>
      <View style={styles.bar}>
        <Button label="بلندتر" onPress={() => setContentAboveHeight(contentAboveHeight + 500)} />
        <Button
          label="صفحه‌ی بعد"
          onPress={() => setPosts([...posts, ...createPosts(posts.length + 1, PAGE_SIZE)])}
        />
        <Button label="دو پست دیگر" onPress={() => setPosts(createReplacements)} />
        <Text testID="asked">{endReachedCount}</Text>
      </View>
      {usesPageScroll ? (
        <ScrollView>
          {contentAbove}
          {list}
        </ScrollView>
      ) : (
        list
      )}
    </>
  );
}

const LIST_EXAMPLES = {
  گفتگو: <Conversation />,
  صفحه: <PageWithList usesPageScroll={false} />,
  'درون صفحه': <PageWithList usesPageScroll />,
};

function ListExamples() {
  const { tokens } = useTheme();
  const [selectedExample, setSelectedExample] = useState<keyof typeof LIST_EXAMPLES>('گفتگو');
  return (
    <View role="main" style={[styles.page, { backgroundColor: tokens.BACKGROUND.CANVAS }]}>
      <View style={styles.bar}>
        <Text role="heading" {...headingLevelProps}>
          lists
        </Text>
        {(Object.keys(LIST_EXAMPLES) as (keyof typeof LIST_EXAMPLES)[]).map((name) => (
          <Button key={name} type="outlined" label={name} onPress={() => setSelectedExample(name)} />
        ))}
      </View>
      <View key={selectedExample} style={styles.page}>
        {LIST_EXAMPLES[selectedExample]}
      </View>
    </View>
  );
}

// Without a level, screen readers in browsers ignore the heading. React Native ignores this property.
const headingLevelProps = { 'aria-level': 1 };

export default function ListsDemo() {
  return (
    <ThemeProvider>
      <ListExamples />
    </ThemeProvider>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  bar: { flexDirection: 'row-reverse', alignItems: 'center', gap: 8, padding: 8 },
  post: { width: '75%', marginHorizontal: 12, marginVertical: 4, padding: 12, borderRadius: 12 },
  sent: { alignSelf: 'flex-end' },
  received: { alignSelf: 'flex-start' },
});
