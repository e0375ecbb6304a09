import { Button } from '@mirvela/ui/src/basics/Button';
import { List } from '@mirvela/ui/src/lists/List';
import { type ListHandle, STICK_TO_BOTTOM } from '@mirvela/ui/src/lists/listProps';
import { SectionHandler } from '@mirvela/ui/src/sections/SectionHandler';
import { Text } from '@mirvela/ui/src/theme/Text';
import { ThemeProvider } from '@mirvela/ui/src/theme/ThemeProvider';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { memo, useRef, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';

type Post = { id: number; lines: number };

const posts = (from: number, count: number): Post[] =>
  Array.from({ length: count }, (_, index) => ({
    id: from + index,
    lines: 1 + ((((from + index) * 7919) % 101) % 5),
  }));
const keyOf = ({ id }: Post) => String(id);

const Row = memo(function Row({ id, lines }: Post) {
  const { tokens } = useTheme();
  return (
    <View
      testID={`post ${id}`}
      style={[
        styles.post,
        id % 2 ? styles.hers : styles.theirs,
        { backgroundColor: tokens.BACKGROUND.WHITE },
      ]}
    >
      <Text>{`پست ${id}${'\nیک خط دیگر'.repeat(lines - 1)}`}</Text>
    </View>
  );
});

/** A thousand posts, the newest at the end. */
function Conversation() {
  const list = useRef<ListHandle>(null);
  const [all, setAll] = useState(() => posts(1000, 1000));
  const first = all[0]?.id ?? 0;
  const last = all.at(-1)?.id ?? 0;
  return (
    <>
      <View style={styles.bar}>
        <Button label="700" onPress={() => list.current?.scrollToIndex({ index: 699, viewOffset: -20 })} />
        <Button
          label="نخستین"
          onPress={() => list.current?.scrollToKey({ key: String(first), animated: true })}
        />
        <Button label="قدیمی‌ها" onPress={() => setAll([...posts(first - 40, 40), ...all])} />
        <Button label="تازه" onPress={() => setAll([...all, ...posts(last + 1, 1)])} />
      </View>
      <List
        ref={list}
        testID="list"
        data={all}
        keyExtractor={keyOf}
        renderItem={({ item }) => <Row {...item} />}
        maintainVisibleContentPosition={STICK_TO_BOTTOM}
      />
    </>
  );
}

const PAGE_SIZE = 40;
/** Two posts as high as the first two before them. */
const others = (all: Post[]) => all.slice(0, 2).map((post) => ({ ...post, id: post.id + 1000 }));

/** Posts at the end of a longer page. Its next page comes, and what stands above them grows, at a press. */
function LongerPage({ isAround }: { isAround: boolean }) {
  const { tokens } = useTheme();
  const [height, setHeight] = useState(1000);
  const [all, setAll] = useState(() => posts(1, PAGE_SIZE));
  const [asked, setAsked] = useState(0);
  const [place, setPlace] = useState(0);
  const above = (
    <>
      <View testID="above" style={{ height, backgroundColor: tokens.PRIMARY.LIGHT }} />
      <SectionHandler id="posts" register={(_, y) => setPlace(y)}>
        <Text testID="section">{place}</Text>
      </SectionHandler>
    </>
  );
  const list = (
    <List
      testID="list"
      useWindowScroll={isAround}
      data={all}
      keyExtractor={keyOf}
      renderItem={({ item }) => <Row {...item} />}
      ListHeaderComponent={isAround ? null : above}
      onEndReached={() => setAsked((count) => count + 1)}
    />
  );
  return (
    <>
      <View style={styles.bar}>
        <Button label="بلندتر" onPress={() => setHeight(height + 500)} />
        <Button label="صفحه‌ی بعد" onPress={() => setAll([...all, ...posts(all.length + 1, PAGE_SIZE)])} />
        <Button label="دو پست دیگر" onPress={() => setAll(others)} />
        <Text testID="asked">{asked}</Text>
      </View>
      {isAround ? (
        <ScrollView>
          {above}
          {list}
        </ScrollView>
      ) : (
        list
      )}
    </>
  );
}

const VIEWS = {
  گفتگو: <Conversation />,
  صفحه: <LongerPage isAround={false} />,
  'درون صفحه': <LongerPage isAround />,
};

function Views() {
  const { tokens } = useTheme();
  const [view, setView] = useState<keyof typeof VIEWS>('گفتگو');
  return (
    <View role="main" style={[styles.page, { backgroundColor: tokens.BACKGROUND.CANVAS }]}>
      <View style={styles.bar}>
        <Text role="heading" {...level}>
          lists
        </Text>
        {(Object.keys(VIEWS) as (keyof typeof VIEWS)[]).map((name) => (
          <Button key={name} type="outlined" label={name} onPress={() => setView(name)} />
        ))}
      </View>
      <View key={view} style={styles.page}>
        {VIEWS[view]}
      </View>
    </View>
  );
}

// The browser's own property, which phones don't know.
const level = { 'aria-level': 1 };

export default function Lists() {
  return (
    <ThemeProvider>
      <Views />
    </ThemeProvider>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  bar: { flexDirection: 'row-reverse', alignItems: 'center', gap: 8, padding: 8 },
  post: { width: '75%', marginHorizontal: 12, marginVertical: 4, padding: 12, borderRadius: 12 },
  hers: { alignSelf: 'flex-end' },
  theirs: { alignSelf: 'flex-start' },
});
