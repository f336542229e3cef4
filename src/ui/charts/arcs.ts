function pointAt(radius: number, degrees: number): string {
  const angle = (degrees * Math.PI) / 180;
  return `${(radius * Math.sin(angle)).toFixed(2)} ${(-radius * Math.cos(angle)).toFixed(2)}`;
}

/** A clockwise arc around the origin, between two angles counted from the top. */
export function arcPath(radius: number, from: number, to: number): string {
  // In two halves, because a single SVG arc can't close a circle.
  const arcTo = (degrees: number) => `A ${radius} ${radius} 0 0 1 ${pointAt(radius, degrees)}`;
  return `M ${pointAt(radius, from)} ${arcTo((from + to) / 2)} ${arcTo(to)}`;
}
