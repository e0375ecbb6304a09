import { SCREEN_WIDTH } from '@mirvela/core';
import { Press } from '@mirvela/ui/src/basics/Press';
import { PAGE } from '@mirvela/ui/src/basics/page';
import { Chips } from '@mirvela/ui/src/choice/Chips';
import { AdaptiveText } from '@mirvela/ui/src/media/AdaptiveText';
import { Carousel } from '@mirvela/ui/src/media/Carousel';
import { Image } from '@mirvela/ui/src/media/Image';
import { ZoomableImage } from '@mirvela/ui/src/media/ZoomableImage';
import { TagsScroller } from '@mirvela/ui/src/sections/TagsScroller';
import { StepProgress } from '@mirvela/ui/src/steps/StepProgress';
import { Stepper } from '@mirvela/ui/src/steps/Stepper';
import { Text } from '@mirvela/ui/src/theme/Text';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import Animated, { useAnimatedScrollHandler, useSharedValue } from 'react-native-reanimated';
import { Row, Section } from '../basics/Section';

const QUESTIONS = ['درد پیش از پریودی', 'آب در بدن', 'خواب و هورمون‌ها', 'ورزش در پریودی'];
const TAGS = ['ویژگی‌ها', 'معرفی کالا', 'نوع مشاوره', 'دیدگاه کاربران', 'پرسش‌ها', 'کالاهای مشابه'];
const STEPS = [
  { icon: 'ECommerceBorder', text: 'سبد خرید' },
  { icon: 'Location', text: 'اطلاعات ارسال سفارش و زمان تحویل' },
  { icon: 'Wallet', text: 'پرداخت' },
];
const CARD_WIDTH = 280;
const GALLERY_SIZE = Math.min(350, SCREEN_WIDTH - 2 * PAGE.PADDING.HORIZONTAL);

export function MediaAndSteps() {
  const { tokens } = useTheme();
  const [activeTag, setActiveTag] = useState(0);
  const [isSelected, setIsSelected] = useState(false);
  const offset = useSharedValue(0);
  const updateOffset = useAnimatedScrollHandler(({ contentOffset }) => offset.set(contentOffset.y));
  const border = { borderColor: tokens.DIVIDER };
  return (
    <>
      <Section title="Carousel">
        <View style={styles.wide}>
          <Carousel
            data={QUESTIONS}
            itemWidth={CARD_WIDTH + 20}
            renderItem={({ item, index }) => (
              <Press role="link" style={[styles.card, border]}>
                <Image source={`/pictures/question-${index}.png`} style={styles.cover} />
                <Text>{item}</Text>
              </Press>
            )}
          />
        </View>
      </Section>
      <Section title="ZoomableImage">
        <ScrollView horizontal pagingEnabled tabIndex={0} testID="gallery" style={styles.square}>
          {['zoom-1', 'zoom-2'].map((name) => (
            <View key={name} testID={name} style={styles.square}>
              <ZoomableImage imageUri={`/pictures/${name}-700x700.png`} imageStyle={styles.square} />
            </View>
          ))}
        </ScrollView>
      </Section>
      <Section title="Chips">
        <Row>
          <Chips
            label="بنفش"
            icon="/pictures/violet.png"
            isSelected={isSelected}
            onPress={() => setIsSelected(!isSelected)}
          />
          <Chips label="۵۰ میلی‌لیتر" />
          <Chips label="ناموجود" disabled onPress={() => {}} />
        </Row>
      </Section>
      <Section title="TagsScroller">
        <View style={styles.wide}>
          <TagsScroller
            items={TAGS.map((label, id) => ({ id, label }))}
            activeItem={activeTag}
            onItemPress={setActiveTag}
            show={activeTag < TAGS.length - 1}
          />
        </View>
      </Section>
      <Section title="Stepper">
        <Stepper steps={STEPS} currentStep={2} customOffsetY={offset} />
        <Animated.ScrollView
          testID="below steps"
          scrollEventThrottle={16}
          onScroll={updateOffset}
          style={styles.below}
        >
          <Text style={styles.long}>سبد خرید شما</Text>
        </Animated.ScrollView>
        <StepProgress
          width={300}
          stepNames={['ثبت', 'ارسال', 'تحویل']}
          iconArray={['Done', 'Location', 'Star']}
        />
      </Section>
      <Section title="AdaptiveText">
        <AdaptiveText as="h2">زنان و زایمان</AdaptiveText>
        {/* biome-ignore lint/security/noDangerouslySetInnerHtml: AdaptiveText removes unsafe HTML */}
        <AdaptiveText dangerouslySetInnerHTML={UNSAFE_HTML} />
        <Image testID="far" source="/pictures/far.png" style={styles.far} />
      </Section>
    </>
  );
}

// Sellers can enter HTML. This sample contains scripts and styles that `AdaptiveText` must remove.
const UNSAFE_HTML =
  '<b>گارانتی</b> ۱۸ ماهه، <a href="https://shop.test/">فروشنده</a><img src="x" onerror="document.title=1">' +
  '<a href="javascript:document.title=2">بیشتر</a><style>*{display:none}</style>';

const styles = StyleSheet.create({
  wide: { marginHorizontal: -PAGE.PADDING.HORIZONTAL },
  card: { width: CARD_WIDTH, marginLeft: 20, padding: 12, gap: 8, borderWidth: 1, borderRadius: 12 },
  cover: { width: '100%', height: 100, borderRadius: 8 },
  square: { width: GALLERY_SIZE, height: GALLERY_SIZE },
  below: { height: 80 },
  far: { height: 100 },
  long: { height: 400 },
});
