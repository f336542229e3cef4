export interface Point {
  x: number;
  y: number;
}

const slopeBetween = (from?: Point, to?: Point) =>
  from && to && to.x !== from.x ? (to.y - from.y) / (to.x - from.x) : 0;

/**
 * A smooth curve through points that are sorted by x. It is horizontal at each highest and lowest point, so that it
 * never shows values beyond those of its points.
 */
export function smoothPath(points: readonly Point[]): string {
  const slopeAt = (index: number) => {
    const before = slopeBetween(points[index - 1], points[index]);
    const after = slopeBetween(points[index], points[index + 1]);
    return before * after > 0 ? (2 * before * after) / (before + after) : 0;
  };
  const write = (...numbers: number[]) => numbers.map((number) => number.toFixed(1)).join(' ');
  return points
    .map(({ x, y }, index) => {
      const last = points[index - 1];
      if (!last) return `M ${write(x, y)}`;
      const reach = (x - last.x) / 3;
      const leaving = write(last.x + reach, last.y + reach * slopeAt(index - 1));
      return `C ${leaving} ${write(x - reach, y - reach * slopeAt(index), x, y)}`;
    })
    .join(' ');
}
