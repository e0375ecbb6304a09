import { memo } from 'react';
import { Circle, G, Path, Rect } from 'react-native-svg';
import type { GridDay } from './createGridDays';
import { createPropsComparator } from './createPropsComparator';
import { getShapeColors, getShapeOpacity } from './dayStyles';
import { type CalendarMode, DIMENSIONS } from './dimensions';
import type { DayPalette } from './palette';

type Props = Omit<GridDay, 'row' | 'col' | 'api' | 'dayNumber'> & {
  isSelected: boolean;
  isFocused: boolean;
  mode: CalendarMode;
  dayCircleDiameter: number;
  colors: DayPalette;
};

const FUTURE_DASH_PATTERN = '3 3';
const CHECK_ICON_PATH =
  'M26.4 7.2a2.4 2.4 0 0 1 .2 3.4L14.4 24.2a2.4 2.4 0 0 1-3.5.1l-5.5-5.5a2.4 2.4 0 1 1 3.4-3.4l3.7 3.7L23 7.4a2.4 2.4 0 0 1 3.4-.2Z';
const CHECK_ICON_VIEW_BOX_SIZE = 32;

/** Draws a day into the `<Svg>` of the whole month. The day's number isn't part of it: see `DayNumber`. */
export const DayShapes = memo(
  function DayShapes(day: Props) {
    const { x, y, date, iso, mode, isFuture, isSelectable, hasSymptoms, colors } = day;
    if (!date) return null;
    const width = DIMENSIONS.NUMBER_CONTAINER.WIDTH;
    const centerX = x + width / 2;
    const top = y + DIMENSIONS.TODAY.HEIGHT + DIMENSIONS.MARGIN.TOP;
    const circleCenter = { cx: centerX, cy: top + width / 2 };
    const innerRadius = width / 2 - DIMENSIONS.NUMBER_CONTAINER_PADDING;
    const { openDayCircle, fill, ring } = getShapeColors(day, colors);
    const hasSymptomMark = mode === 'period' && hasSymptoms;
    const hasCheckCircle = mode === 'edit-period' && isSelectable;
    if (!openDayCircle && !fill && !ring && !hasSymptomMark && !hasCheckCircle) return null;
    return (
      <G opacity={getShapeOpacity(day)} testID={`day-${iso}`}>
        {openDayCircle && <Circle {...circleCenter} r={width / 2} fill={openDayCircle} />}
        {fill && (
          <Circle {...circleCenter} r={innerRadius - DIMENSIONS.NUMBER_CONTAINER_BORDER / 2} fill={fill} />
        )}
        {ring && (
          <Circle
            {...circleCenter}
            r={innerRadius}
            fill="none"
            stroke={ring}
            strokeWidth={1}
            strokeDasharray={isFuture ? FUTURE_DASH_PATTERN : undefined}
          />
        )}
        {hasSymptomMark && <SymptomMark centerX={centerX} top={top + width} color={colors.primary} />}
        {hasCheckCircle && <CheckCircle {...day} centerX={centerX} top={top} />}
      </G>
    );
  },
  createPropsComparator<Props>(['divider', 'period', 'info', 'primary', 'onCycle', 'textLight']),
);

function SymptomMark({ centerX, top, color }: { centerX: number; top: number; color: string }) {
  const { WIDTH, HEIGHT } = DIMENSIONS.SYMPTOM_INDICATOR;
  return (
    <Rect
      x={centerX - WIDTH / 2}
      y={top + (DIMENSIONS.SYMPTOM_INDICATOR_CONTAINER.HEIGHT - HEIGHT) / 2}
      width={WIDTH}
      height={HEIGHT}
      rx={HEIGHT / 2}
      fill={color}
    />
  );
}

function CheckCircle({
  centerX,
  top,
  dayCircleDiameter,
  isSelected,
  isFuture,
  colors,
}: Props & { centerX: number; top: number }) {
  const { SELECT_BOX, SELECT_BOX_CONTAINER, CHECK_ICON_SIZE } = DIMENSIONS;
  const centerY = top + dayCircleDiameter + SELECT_BOX_CONTAINER.HEIGHT / 2;
  const isFilled = isSelected && !isFuture;
  const iconPosition = `translate(${centerX - CHECK_ICON_SIZE / 2} ${centerY - CHECK_ICON_SIZE / 2})`;
  return (
    <>
      <Circle
        cx={centerX}
        cy={centerY}
        r={SELECT_BOX.HEIGHT / 2}
        fill={isFilled ? colors.period : 'none'}
        stroke={isFilled ? undefined : isSelected ? colors.period : colors.textLight}
        strokeWidth={1}
        strokeDasharray={isFuture ? FUTURE_DASH_PATTERN : undefined}
      />
      {isSelected && (
        <Path
          d={CHECK_ICON_PATH}
          transform={`${iconPosition} scale(${CHECK_ICON_SIZE / CHECK_ICON_VIEW_BOX_SIZE})`}
          fill={isFuture ? colors.period : colors.onCycle}
        />
      )}
    </>
  );
}
