/** How a record shows in a log: `CarInfo [carNo=奥A12345, carType=null]`. The names are parted by spaces. */
export function logText(record: object, title: string, names: string): string {
  const values = record as Record<string, unknown>;
  const shown = names.split(' ').map((name) => `${name}=${values[name]}`);
  return `${title} [${shown.join(', ')}]`;
}
