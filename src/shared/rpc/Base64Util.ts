export const Base64Util = {
  /** Base64 without the "=" at its end. */
  encode(bytes: Uint8Array): string {
    let characters = '';
    for (const byte of bytes) characters += String.fromCharCode(byte);
    return btoa(characters).replace(/=+$/, '');
  },
};
