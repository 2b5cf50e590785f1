export const SpeedUtil = {
  /** The colour of a road on which the traffic moves at this speed, in km/h. */
  getSpeedColor(speed: number) {
    if (speed <= 8) return '#e50000';
    if (speed <= 15) return '#ff325e';
    if (speed <= 22) return '#ffb700';
    return '#a5d581';
  },
};
