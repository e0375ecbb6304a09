import type { XmlAST } from 'react-native-svg';
import { recolorSvg } from './recolorSvg';

const node = (props: XmlAST['props'], ...children: XmlAST[]) =>
  ({ tag: 'g', props, children, parent: null }) as unknown as XmlAST;

test('one colour takes the place of every paint, and what is left out stays out', () => {
  const drawing = node(
    { viewBox: '0 0 1 1' },
    node({ fill: '#f00', stroke: 'none' }),
    node({ style: { fill: 'url(#a)', opacity: '0.5' } }, node({ stroke: 'black' })),
  );
  recolorSvg(drawing, 'violet');
  expect(drawing.props).toEqual({ viewBox: '0 0 1 1', fill: 'violet' });
  expect(drawing.children).toMatchObject([
    { props: { fill: 'violet', stroke: 'none' } },
    { props: { style: { fill: 'violet', opacity: '0.5' } }, children: [{ props: { stroke: 'violet' } }] },
  ]);
});
