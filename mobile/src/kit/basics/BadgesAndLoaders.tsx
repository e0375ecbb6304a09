/*
 * Shows badges, notices, spinners, skeletons and empty states with fixed sample data. Nothing here
 * has state or handlers; the only input is the theme, whose tokens colour the components that take
 * a colour as a prop. Variants that differ in a single prop come from the lists at the top, the
 * others are written out.
 */
import { Badge } from '@mirvela/ui/src/basics/Badge';
import { Divider } from '@mirvela/ui/src/basics/Divider';
import { EmojiChip } from '@mirvela/ui/src/basics/EmojiChip';
import { EmptyState } from '@mirvela/ui/src/basics/EmptyState';
import { Notice } from '@mirvela/ui/src/basics/Notice';
import { OnlineBadge } from '@mirvela/ui/src/basics/OnlineBadge';
import { Skeleton, SkeletonContainer } from '@mirvela/ui/src/basics/Skeleton';
import { Spinner } from '@mirvela/ui/src/basics/Spinner';
import { StatusBadge } from '@mirvela/ui/src/basics/StatusBadge';
import { Text } from '@mirvela/ui/src/theme/Text';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { StyleSheet, View } from 'react-native';
import { Row, Section } from './Section';

/**
 * `as const` keeps the literal types, so TypeScript can check each name against the `type` prop
 * instead of seeing a plain string. The name is also the React key and must stay unique.
 */
const NOTICES = ['info', 'error', 'success', 'warning'] as const;
/**
 * Each name gets its own `SkeletonContainer` around the same placeholder. `none` gives a
 * motionless one to compare with the others.
 */
const PASSES = ['wave', 'pulse', 'none'] as const;

/**
 * The samples cover the extremes: a circle badge with text, one with only a size, a count of 1234
 * beside a count of 3, and an online badge on and off. The vertical divider stands between two
 * words in a row because it needs neighbours to separate.
 */
export function BadgesAndLoaders() {
  const { tokens } = useTheme();
  return (
    <>
      <Section title="Badges and notices">
        <Row>
          <Badge isCircle text="12" />
          <Badge isCircle size={8} />
          <Badge text="جدید" />
          <Badge isCircle size={16} text="3" color={tokens.PRIMARY.REGULAR} />
          <StatusBadge
            status="ارسال شد"
            backgroundColor={tokens.SEMANTIC.SUCCESS.LIGHT}
            textColor={tokens.SEMANTIC.SUCCESS.REGULAR}
          />
          <EmojiChip count={1234} emojiUnicode="U+1F49C" selected />
          <EmojiChip count={3} emojiUnicode="U+1F44D" />
        </Row>
        <Row>
          <View style={[styles.face, { backgroundColor: tokens.DEACTIVE.LIGHT }]}>
            <OnlineBadge />
          </View>
          <View style={[styles.face, { backgroundColor: tokens.DEACTIVE.LIGHT }]}>
            <OnlineBadge isOnline={false} />
          </View>
          <Text>یک</Text>
          <Divider vertical />
          <Text>دو</Text>
        </Row>
        <Divider />
        {NOTICES.map((type) => (
          <Notice
            key={type}
            type={type}
            message="ارسال سفارش شما به دلیل تعطیلات رسمی با یک روز تأخیر انجام می‌شود."
          />
        ))}
      </Section>
      <Section title="Loaders">
        <Row>
          <Spinner color={tokens.PRIMARY.REGULAR} />
          <Spinner color={tokens.PRIMARY.REGULAR} size={32} />
        </Row>
        {PASSES.map((animation) => (
          <SkeletonContainer key={animation} animation={animation} speed={1200}>
            <Row>
              <Skeleton style={styles.round} />
              <View style={styles.lines}>
                <Skeleton style={styles.line} />
                <Skeleton style={styles.shortLine} />
              </View>
            </Row>
          </SkeletonContainer>
        ))}
        <EmptyState text="هنوز پیامی ندارید" />
        <EmptyState size="small" text="هنوز پیامی ندارید" />
      </Section>
    </>
  );
}

/**
 * `face` is a circle of 48 that stands in for an avatar behind the online badge. The line widths
 * are percentages of `lines`, which takes the space left beside the round placeholder; without
 * `flex: 1` there they would have no definite width to refer to.
 */
const styles = StyleSheet.create({
  face: { width: 48, height: 48, borderRadius: 24 },
  round: { width: 56, height: 56, borderRadius: 28 },
  lines: { flex: 1, alignItems: 'flex-end', gap: 10 },
  line: { width: '100%', height: 14, borderRadius: 7 },
  shortLine: { width: '60%', height: 14, borderRadius: 7 },
});
