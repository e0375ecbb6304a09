import { getModalHiddenStyle, type ModalAnimation } from './getModalHiddenStyle';

test.each<[ModalAnimation, object]>([
  ['fadeIn', { opacity: 0 }],
  ['zoomOut', { opacity: 0, scale: 0.94 }],
  ['slideInUp', { translateY: '100%' }],
  ['slideOutUp', { translateY: '-100%' }],
  ['slideInDown', { translateY: '-100%' }],
  ['slideOutDown', { translateY: '100%' }],
  ['slideInRight', { translateX: '100%' }],
  ['slideOutLeft', { translateX: '-100%' }],
  ['fadeInUp', { opacity: 0, translateY: '10%' }],
  ['flipInX' as ModalAnimation, { opacity: 0, scale: 0.94 }],
])('a modal with the animation "%s" is hidden with %j', (animation, hiddenStyle) => {
  expect(getModalHiddenStyle(animation)).toEqual(hiddenStyle);
});
