/*
 * Renders `DoctorCard` to the DOM and checks how it displays ratings, tags and visit types. The
 * tests share one complete doctor, and each test replaces just the fields that it is about.
 */
import type { DoctorListItem } from '@mirvela/data/src/telehealth/types';
import { ThemeProvider } from '@mirvela/ui/src/theme/ThemeProvider';
import { render, screen } from '@testing-library/react';
import { DoctorCard } from './DoctorCard';

const doctor: DoctorListItem = {
  id: 5,
  firstName: 'سارا',
  lastName: 'محمدی',
  isOnline: true,
  degree: 'متخصص زنان',
  statistics: { averageRating: 4.5, visitCount: 12 },
  availableVisitTypes: [],
  profilePicture: '/sara.png',
  onlinePrescription: false,
};

/**
 * The overrides replace whole top-level fields. A test that sets `statistics` must therefore also
 * pass `visitCount`, because the nested objects are not merged.
 */
const renderCard = (overrides: Partial<DoctorListItem>) =>
  render(<DoctorCard {...doctor} {...overrides} onPress={() => undefined} />, { wrapper: ThemeProvider });

test.each([
  [4.5, '4.5'],
  ['4.5', '4.5'],
  [0, 'جدید'],
  ['', 'جدید'],
  [undefined, 'جدید'],
])('a rating of %p is shown as %s', (averageRating, expectedText) => {
  renderCard({ statistics: { averageRating, visitCount: 12 } });
  expect(screen.getByText(expectedText)).toBeTruthy();
  // The label for new doctors must appear once if there is no usable rating, and must be absent
  // next to a real one.
  expect(screen.queryAllByText('جدید')).toHaveLength(expectedText === 'جدید' ? 1 : 0);
});

test.each([
  [4, null],
  [5, '+1'],
  [6, '+2'],
])('a card with %i tags shows four of them and %p for the others', (tagCount, expectedCounter) => {
  renderCard({ tagNames: Array.from({ length: tagCount }, (_, index) => `tag ${index}`) });
  expect(screen.getAllByText(/^tag/)).toHaveLength(4);
  // With six tags, four are shown and the counter reads `+2`. With four there is no counter
  // element, and `?? null` turns the missing text into the expected `null`.
  expect(screen.queryByText(/^\+/)?.textContent ?? null).toBe(expectedCounter);
});

test('only the instant visit type shows its title, the others show just an icon', () => {
  const createVisitType = (type: 'chat' | 'instant', title: string) => ({ type, title, icon: '/icon.png' });
  renderCard({ availableVisitTypes: [createVisitType('chat', 'متنی'), createVisitType('instant', 'فوری')] });
  expect(screen.queryByText('متنی')).toBeNull();
  expect(screen.getByText('فوری')).toBeTruthy();
});
