import { Button } from '@mirvela/ui/src/basics/Button';
import { Text } from '@mirvela/ui/src/theme/Text';
import { Avatar } from '@mirvela/ui/src/values/Avatar';
import { AvatarSelector } from '@mirvela/ui/src/values/AvatarSelector';
import { Chart } from '@mirvela/ui/src/values/Chart';
import { PercentageBar } from '@mirvela/ui/src/values/PercentageBar';
import { Price } from '@mirvela/ui/src/values/Price';
import { ProgressBar } from '@mirvela/ui/src/values/ProgressBar';
import { Rating } from '@mirvela/ui/src/values/Rating';
import { RatingSelector } from '@mirvela/ui/src/values/RatingSelector';
import { useState } from 'react';
import { View } from 'react-native';
import { Row, Section } from '../basics/Section';

const SARA = '/pictures/sara-300x300.png';
const AVATARS = Array.from({ length: 12 }, (_, index) => ({
  avatarId: index + 1,
  fullUrl: `/pictures/avatar${index + 1}-140x140.png`,
}));

export function Values() {
  const [rating, setRating] = useState(0);
  const [percent, setPercent] = useState(40);
  const [avatar, setAvatar] = useState(0);
  return (
    <>
      <Section title="Price">
        <Row>
          <Price value={120_000} discountedValue={90_000} />
          <Price value={80} discountPercent={20} />
          <Price value={0} showFree />
          <Price hasPriceRange priceRange={{ start: 1000, stop: 5000 }} hideCurrency />
        </Row>
        <Price alignment="left" value={2_450_000} discountPercent={15} />
      </Section>
      <Section title="Rating">
        <Row>
          <Rating rating={4.3} />
          <Rating bordered outlinedIcon rating={4} />
          <Rating flip rating={4.5} />
        </Row>
        <View testID="stars">
          <Rating mode="multi" rating={3.96} />
        </View>
        <Rating flip mode="multi" rating={2.5} iconSize={24} />
        <RatingSelector rating={rating} setRating={setRating} />
      </Section>
      <Section title="Avatar">
        <Avatar isManAvatar size={70} isOnline />
        <Row>
          <Avatar />
          <Avatar source={SARA} alt="سارا" width={60} height={60} onPress={() => {}} />
          <Avatar source={SARA} alt="سارا" size={60} rounded={false} />
        </Row>
        <AvatarSelector avatars={AVATARS} avatar={AVATARS[10]?.fullUrl} setAvatar={setAvatar} />
        <Text testID="avatar">{avatar}</Text>
      </Section>
      <Section title="Bars and rings">
        <ProgressBar percent={percent} />
        <PercentageBar percentage={percent} />
        <Row>
          <Button label="بیشتر" onPress={() => setPercent((percent + 30) % 130)} />
          <Chart length={12} unit="روز" progressPercent={percent} />
        </Row>
      </Section>
    </>
  );
}
