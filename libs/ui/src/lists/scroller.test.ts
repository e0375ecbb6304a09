import { patchScrollTo } from './scroller';

test('a scroller knows how to glide, also after the toolkit has had its way with it again', () => {
  const scroll = jest.fn();
  const toolkit = jest.fn();
  const element = { scroll, scrollTo: toolkit } as unknown as HTMLElement;
  const glide = { top: 100, behavior: 'smooth' } as const;
  patchScrollTo(element);
  patchScrollTo(element);
  element.scrollTo(glide);
  element.scrollTo = toolkit;
  patchScrollTo(element);
  element.scrollTo(glide);
  expect(scroll.mock.calls).toEqual([[glide], [glide]]);
  expect(toolkit).not.toHaveBeenCalled();
});
