// Copies the big typefaces with only the signs in daily use. The old character sets list just these first, before the rare ones.
import { mkdir, readFile, writeFile } from 'node:fs/promises';
import subset from 'subset-font';

// Each set by its first and last row, and its first column: what browsers' tables have before that was added later.
const typefaces = {
    'm-plus-rounded-1c/700Bold/MPLUSRounded1c': ['euc-jp', 0xa1, 0xcf, 0xa1],
    'noto-sans-sc/700Bold/NotoSansSC': ['gb2312', 0xa1, 0xd7, 0xa1],
    'noto-sans-tc/700Bold/NotoSansTC': ['big5', 0xa1, 0xc6, 0x40],
};
const packages = new URL('../node_modules/', import.meta.url);
const latin = Array.from({ length: 95 }, (_, i) => String.fromCharCode(32 + i)).join('');

await mkdir(new URL('.cache/fonts/', packages), { recursive: true });
for (const [path, [characterSet, first, last, left]] of Object.entries(typefaces)) {
    const decoder = new TextDecoder(characterSet);
    let signs = latin;
    for (let row = first; row <= last; row++)
        for (let column = left; column <= 0xfe; column++) signs += decoder.decode(new Uint8Array([row, column]));
    const [, weight, face] = path.split('/');
    const whole = await readFile(new URL(`@expo-google-fonts/${path}_${weight}.ttf`, packages));
    await writeFile(new URL(`.cache/fonts/${face}.ttf`, packages), await subset(whole, signs, { targetFormat: 'truetype' }));
}
