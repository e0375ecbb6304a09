import { type KeyboardEvent, useEffect, useLayoutEffect, useRef } from 'react';
import { addGlobalCss } from '../theme/addGlobalCss';
import { useTheme } from '../theme/useTheme';
import type { SliderInputLayerProps } from './sliderInputLayerProps';

const [INPUT, CHROMIUM_PREFIX, FIREFOX_PREFIX] = ['', '::-webkit-slider-', '::-moz-range-'].map(
  (part) => `input[data-slider]${part}`,
);
addGlobalCss(
  'slider',
  `${INPUT},${CHROMIUM_PREFIX}thumb{-webkit-appearance:none;appearance:none}` +
    `${INPUT}{position:absolute;top:0;height:100%;margin:0;background:none;border-radius:22px;cursor:pointer;touch-action:pan-y}` +
    `${CHROMIUM_PREFIX}runnable-track{height:100%}` +
    `${CHROMIUM_PREFIX}thumb{width:var(--thumb);height:100%}` +
    `${FIREFOX_PREFIX}track{background:none}` +
    `${FIREFOX_PREFIX}thumb{width:var(--thumb);height:100%;border:0;background:none}`,
);

/** An invisible `<input type="range">`, because all screen readers and keyboards can operate one. */
export function SliderInputLayer(props: SliderInputLayerProps) {
  const { tokens } = useTheme();
  const { value, min, max, step, lowestValueSide, thumbWidth, touchAreaWidth } = props;
  const inputRef = useRef<HTMLInputElement>(null);
  const latestProps = useRef(props);
  /**
   * - `touchedWithoutMoving`: a finger that hasn't moved yet and may still start to scroll the page
   * - `readyToSlide`: a mouse or a moving finger that hasn't changed the value yet
   * - `sliding`: the user is changing the value
   */
  const pointerState = useRef<'none' | 'touchedWithoutMoving' | 'readyToSlide' | 'sliding'>('none');

  // Don't use React's `value` prop: a render during a drag would move the thumb away from the user's finger.
  useLayoutEffect(() => {
    latestProps.current = props;
    if (inputRef.current && pointerState.current === 'none') inputRef.current.value = String(value);
  });

  useEffect(() => {
    const release = ({ type }: Event) => {
      const previousState = pointerState.current;
      const { onSlidingStart, onValueChange, onSlidingComplete, value: oldValue } = latestProps.current;
      if (previousState === 'none' || !inputRef.current) return;
      pointerState.current = 'none';
      const newValue = Number(inputRef.current.value);
      if (previousState === 'sliding') return onSlidingComplete(newValue);
      if (newValue === oldValue) return;
      // The touch was the start of a page scroll. Undo the value that the browser set on first contact.
      if (type === 'pointercancel') {
        inputRef.current.value = String(oldValue);
        return;
      }
      onSlidingStart();
      onValueChange(newValue);
      onSlidingComplete(newValue);
    };
    // Listen on the window, because the user can lift the finger or release the mouse outside the slider.
    for (const event of RELEASE_EVENTS) window.addEventListener(event, release);
    return () => {
      for (const event of RELEASE_EVENTS) window.removeEventListener(event, release);
    };
  }, []);

  /** Safari ignores `dir` for the arrow keys, so they would move the thumb to the opposite side. */
  const handleArrowKey = (event: KeyboardEvent<HTMLInputElement>) => {
    const { key, currentTarget: input } = event;
    const hasModifier = event.altKey || event.ctrlKey || event.metaKey;
    if ((key !== 'ArrowLeft' && key !== 'ArrowRight') || hasModifier) return;
    event.preventDefault();
    const oldValue = input.value;
    const change = step || (max - min) / 100;
    // The browser keeps the new value between `min` and `max`.
    input.value = String(Number(oldValue) + (key === 'ArrowLeft' ? change : -change));
    if (input.value !== oldValue) input.dispatchEvent(new Event('input', { bubbles: true }));
  };

  const extraTouchWidth = (touchAreaWidth - thumbWidth) / 2;
  return (
    <input
      ref={inputRef}
      data-slider
      type="range"
      dir={lowestValueSide === 'left' ? 'ltr' : 'rtl'}
      min={min}
      max={max}
      step={step || 'any'}
      defaultValue={value}
      aria-label={props['aria-label']}
      aria-valuetext={props['aria-valuetext']}
      style={
        {
          left: -extraTouchWidth,
          width: `calc(100% + ${2 * extraTouchWidth}px)`,
          outlineColor: tokens.PRIMARY.REGULAR,
          '--thumb': `${touchAreaWidth}px`,
        } as object
      }
      onKeyDown={(event) => lowestValueSide === 'right' && handleArrowKey(event)}
      onPointerDown={({ pointerType }) => {
        pointerState.current = pointerType === 'mouse' ? 'readyToSlide' : 'touchedWithoutMoving';
      }}
      onPointerMove={() => {
        if (pointerState.current === 'touchedWithoutMoving') pointerState.current = 'readyToSlide';
      }}
      onInput={({ currentTarget }) => {
        // A touch that hasn't moved yet can still become a page scroll.
        if (pointerState.current === 'touchedWithoutMoving') return;
        const newValue = Number(currentTarget.value);
        if (pointerState.current !== 'sliding') props.onSlidingStart();
        if (pointerState.current === 'readyToSlide') pointerState.current = 'sliding';
        props.onValueChange(newValue);
        // The change came from a key, so there is no pointer release that would call `onSlidingComplete`.
        if (pointerState.current === 'none') props.onSlidingComplete(newValue);
      }}
    />
  );
}

const RELEASE_EVENTS = ['pointerup', 'pointercancel'];
