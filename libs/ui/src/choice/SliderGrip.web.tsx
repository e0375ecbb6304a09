import { useEffect, useLayoutEffect, useRef } from 'react';
import { addPageStyle } from '../theme/pageStyle';
import { useTheme } from '../theme/useTheme';
import type { SliderGripProps } from './sliderGripProps';

const [INPUT, CHROMIUM, FIREFOX] = ['', '::-webkit-slider-', '::-moz-range-'].map(
  (part) => `input[data-slider]${part}`,
);
addPageStyle(
  'slider',
  `${INPUT},${CHROMIUM}thumb{-webkit-appearance:none;appearance:none}` +
    `${INPUT}{position:absolute;top:0;height:100%;margin:0;background:none;border-radius:22px;cursor:pointer;touch-action:pan-y}` +
    `${CHROMIUM}runnable-track{height:100%}` +
    `${CHROMIUM}thumb{width:var(--thumb);height:100%}` +
    `${FIREFOX}track{background:none}` +
    `${FIREFOX}thumb{width:var(--thumb);height:100%;border:0;background:none}`,
);

/** The browser's own slider: every screen reader knows how to move it. */
export function SliderGrip(props: SliderGripProps) {
  const { tokens } = useTheme();
  const { value, min, max, step, startsAt, thumbWidth, touchWidth } = props;
  const input = useRef<HTMLInputElement>(null);
  const latest = useRef(props);
  const stage = useRef<'free' | 'touched' | 'pressed' | 'sliding'>('free');

  // Not by React: it would take the thumb out of her hand.
  useLayoutEffect(() => {
    latest.current = props;
    if (input.current && stage.current === 'free') input.current.value = String(value);
  });

  useEffect(() => {
    const release = ({ type }: Event) => {
      const { current: last } = stage;
      const { onStart, onMove, onEnd, value: before } = latest.current;
      if (last === 'free' || !input.current) return;
      stage.current = 'free';
      const now = Number(input.current.value);
      if (last === 'sliding') return onEnd(now);
      if (now === before) return;
      // The browser scrolls with the finger that touched the slider on its way.
      if (type === 'pointercancel') {
        input.current.value = String(before);
        return;
      }
      onStart();
      onMove(now);
      onEnd(now);
    };
    // She may let go anywhere.
    for (const event of RELEASES) window.addEventListener(event, release);
    return () => {
      for (const event of RELEASES) window.removeEventListener(event, release);
    };
  }, []);

  const beyond = (touchWidth - thumbWidth) / 2;
  return (
    <input
      ref={input}
      data-slider
      type="range"
      dir={startsAt === 'left' ? 'ltr' : 'rtl'}
      min={min}
      max={max}
      step={step || 'any'}
      defaultValue={value}
      aria-label={props['aria-label']}
      aria-valuetext={props['aria-valuetext']}
      style={
        {
          left: -beyond,
          width: `calc(100% + ${2 * beyond}px)`,
          outlineColor: tokens.PRIMARY.REGULAR,
          '--thumb': `${touchWidth}px`,
        } as object
      }
      onPointerDown={({ pointerType }) => {
        stage.current = pointerType === 'mouse' ? 'pressed' : 'touched';
      }}
      onPointerMove={() => {
        if (stage.current === 'touched') stage.current = 'pressed';
      }}
      onInput={({ currentTarget }) => {
        // Nobody knows yet whether she slides or scrolls.
        if (stage.current === 'touched') return;
        const next = Number(currentTarget.value);
        if (stage.current !== 'sliding') props.onStart();
        if (stage.current === 'pressed') stage.current = 'sliding';
        props.onMove(next);
        // A key moves it at once.
        if (stage.current === 'free') props.onEnd(next);
      }}
    />
  );
}

const RELEASES = ['pointerup', 'pointercancel'];
