import type { XmlAST } from 'react-native-svg';
import { recolorSvg } from './recolorSvg';

const createNode = (props: XmlAST['props'], ...children: XmlAST[]) =>
  ({ tag: 'g', props, children, parent: null }) as unknown as XmlAST;

test('the new colour replaces every fill and stroke except none', () => {
  const drawing = createNode(
    { viewBox: '0 0 1 1' },
    createNode({ fill: '#f00', stroke: 'none' }),
    createNode({ style: { fill: 'url(#a)', opacity: '0.5' } }, createNode({ stroke: 'black' })),
  );
  recolorSvg(drawing, 'violet');
  expect(drawing.props).toEqual({ viewBox: '0 0 1 1', fill: 'violet' });
  expect(drawing.children).toMatchObject([
    { props: { fill: 'violet', stroke: 'none' } },
    { props: { style: { fill: 'violet', opacity: '0.5' } }, children: [{ props: { stroke: 'violet' } }] },
  ]);
});
