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

const show = (change: Partial<DoctorListItem>) =>
  render(<DoctorCard {...doctor} {...change} onPress={() => undefined} />, { wrapper: ThemeProvider });

test.each([
  [4.5, '4.5'],
  ['4.5', '4.5'],
  [0, 'جدید'],
  ['', 'جدید'],
  [undefined, 'جدید'],
])('a rating of %p shows as %s', (averageRating, text) => {
  show({ statistics: { averageRating, visitCount: 12 } });
  expect(screen.getByText(text)).toBeTruthy();
  expect(screen.queryAllByText('جدید')).toHaveLength(text === 'جدید' ? 1 : 0);
});

test.each([
  [4, null],
  [5, '+1'],
  [6, '+2'],
])('%i tags', (count, more) => {
  show({ tagNames: Array.from({ length: count }, (_, index) => `tag ${index}`) });
  expect(screen.getAllByText(/^tag/)).toHaveLength(4);
  expect(screen.queryByText(/^\+/)?.textContent ?? null).toBe(more);
});

test('only a visit at once shows its name', () => {
  const visit = (type: 'chat' | 'instant', title: string) => ({ type, title, icon: '/icon.png' });
  show({ availableVisitTypes: [visit('chat', 'متنی'), visit('instant', 'فوری')] });
  expect(screen.queryByText('متنی')).toBeNull();
  expect(screen.getByText('فوری')).toBeTruthy();
});
