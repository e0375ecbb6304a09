import { memo } from 'react';
import { Circle, G, Path, Rect } from 'react-native-svg';
import { arePropsEqual } from './arePropsEqual';
import { shapeColors, shapeOpacity } from './dayStyles';
import { type CalendarMode, DIMENSIONS } from './dimensions';
import type { GridDay } from './gridDays';
import type { DayPalette } from './palette';

type Props = Omit<GridDay, 'row' | 'col' | 'api' | 'dayNumber'> & {
  isSelected: boolean;
  isFocused: boolean;
  mode: CalendarMode;
  dayCircleDiameter: number;
  colors: DayPalette;
};

const DASHES = '3 3';
const TICK =
  'M26.4 7.2a2.4 2.4 0 0 1 .2 3.4L14.4 24.2a2.4 2.4 0 0 1-3.5.1l-5.5-5.5a2.4 2.4 0 1 1 3.4-3.4l3.7 3.7L23 7.4a2.4 2.4 0 0 1 3.4-.2Z';
const TICK_BOX = 32;

/** The shapes of a day on the month's one canvas. */
export const DayShapes = memo(
  function DayShapes(day: Props) {
    const { x, y, date, iso, mode, isFuture, isSelectable, hasSymptoms, colors } = day;
    if (!date) return null;
    const width = DIMENSIONS.NUMBER_CONTAINER.WIDTH;
    const center = x + width / 2;
    const top = y + DIMENSIONS.TODAY.HEIGHT + DIMENSIONS.MARGIN.TOP;
    const place = { cx: center, cy: top + width / 2 };
    const inner = width / 2 - DIMENSIONS.NUMBER_CONTAINER_PADDING;
    const { focus, fill, ring } = shapeColors(day, colors);
    const mark = mode === 'period' && hasSymptoms;
    const tickable = mode === 'edit-period' && isSelectable;
    if (!focus && !fill && !ring && !mark && !tickable) return null;
    return (
      <G opacity={shapeOpacity(day)} testID={`day-${iso}`}>
        {focus && <Circle {...place} r={width / 2} fill={focus} />}
        {fill && <Circle {...place} r={inner - DIMENSIONS.NUMBER_CONTAINER_BORDER / 2} fill={fill} />}
        {ring && (
          <Circle
            {...place}
            r={inner}
            fill="none"
            stroke={ring}
            strokeWidth={1}
            strokeDasharray={isFuture ? DASHES : undefined}
          />
        )}
        {mark && <SymptomMark center={center} top={top + width} color={colors.primary} />}
        {tickable && <TickCircle {...day} center={center} top={top} />}
      </G>
    );
  },
  arePropsEqual<Props>(['divider', 'period', 'info', 'primary', 'onCycle', 'textLight']),
);

function SymptomMark({ center, top, color }: { center: number; top: number; color: string }) {
  const { WIDTH, HEIGHT } = DIMENSIONS.SYMPTOM_INDICATOR;
  return (
    <Rect
      x={center - WIDTH / 2}
      y={top + (DIMENSIONS.SYMPTOM_INDICATOR_CONTAINER.HEIGHT - HEIGHT) / 2}
      width={WIDTH}
      height={HEIGHT}
      rx={HEIGHT / 2}
      fill={color}
    />
  );
}

function TickCircle({
  center,
  top,
  dayCircleDiameter,
  isSelected,
  isFuture,
  colors,
}: Props & { center: number; top: number }) {
  const { SELECT_BOX, SELECT_BOX_CONTAINER, CHECK_ICON_SIZE } = DIMENSIONS;
  const middle = top + dayCircleDiameter + SELECT_BOX_CONTAINER.HEIGHT / 2;
  const isFilled = isSelected && !isFuture;
  const corner = `translate(${center - CHECK_ICON_SIZE / 2} ${middle - CHECK_ICON_SIZE / 2})`;
  return (
    <>
      <Circle
        cx={center}
        cy={middle}
        r={SELECT_BOX.HEIGHT / 2}
        fill={isFilled ? colors.period : 'none'}
        stroke={isFilled ? undefined : isSelected ? colors.period : colors.textLight}
        strokeWidth={1}
        strokeDasharray={isFuture ? DASHES : undefined}
      />
      {isSelected && (
        <Path
          d={TICK}
          transform={`${corner} scale(${CHECK_ICON_SIZE / TICK_BOX})`}
          fill={isFuture ? colors.period : colors.onCycle}
        />
      )}
    </>
  );
}
