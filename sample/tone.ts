/** Four seconds of sound as a WAV file in Base64. */
export function tone(): string {
  const rate = 8000;
  const samples = 4 * rate;
  const text = (value: string) => [...value].map((letter) => letter.charCodeAt(0));
  // Lowest byte first, as WAV wants it: 8000 in four bytes is 64, 31, 0, 0.
  const number = (value: number, size: number) => Array.from({ length: size }, (_, at) => (value >> (8 * at)) & 255);
  // Eight-bit samples are unsigned, so silence is 128 and this wave swings from 68 to 188.
  const wave = Array.from(
    { length: samples },
    (_, at) => 128 + Math.round(60 * Math.sin((at * 440 * 2 * Math.PI) / rate)),
  );
  const format = [
    ...number(1, 2),
    ...number(1, 2),
    ...number(rate, 4),
    ...number(rate, 4),
    ...number(1, 2),
    ...number(8, 2),
  ];
  const chunks = [...text('WAVEfmt '), ...number(16, 4), ...format, ...text('data'), ...number(samples, 4), ...wave];
  // The RIFF size omits its own first eight bytes: 36 + 32000 = 32036.
  return btoa(String.fromCharCode(...text('RIFF'), ...number(chunks.length, 4), ...chunks));
}
