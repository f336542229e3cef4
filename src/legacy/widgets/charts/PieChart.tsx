import Svg, { Circle } from 'react-native-svg';

interface PieChartProps {
  size: number;
  /** From 0 to 100. */
  percentage: number;
  color: string;
  emptyColor: string;
  /** A disc in the middle, which makes the pie a donut. */
  center?: { radius: number; color: string };
}

/** A disc that fills clockwise from the top. */
export function PieChart({ size, percentage, color, emptyColor, center }: PieChartProps) {
  const radius = size / 2;
  const middle = { cx: radius, cy: radius };
  // The sector is the dashed stroke of a smaller circle. The circle has half the radius, and its stroke is as wide as
  // the radius.
  const circumference = Math.PI * radius;
  return (
    <Svg aria-hidden height={size} width={size}>
      <Circle {...middle} fill={percentage >= 100 ? color : emptyColor} r={radius} />
      {percentage > 0 && percentage < 100 && (
        <Circle
          {...middle}
          fill="none"
          r={radius / 2}
          stroke={color}
          strokeDasharray={[(circumference * percentage) / 100, circumference]}
          strokeWidth={radius}
          transform={`rotate(-90 ${radius} ${radius})`}
        />
      )}
      {center && <Circle {...middle} fill={center.color} r={center.radius} />}
    </Svg>
  );
}
