"""The glyphs of both fonts, including letters with accents."""
import re
import unicodedata

from .signs import ARROWS, CURRENCY, FRACTIONS, MATHS, PUNCTUATION, RAISED, RINGED
from .skeletons import CAPITALS, FIGURES, SMALL

ACCENTS = {  # centred on the accent, with y pointing down
    "\u0300": "M-.09 -.07 L.06 .06",
    "\u0301": "M.09 -.07 L-.06 .06",
    "\u0302": "M-.15 .06 L0 -.07 L.15 .06",
    "\u030c": "M-.15 -.06 L0 .07 L.15 -.06",
    "\u0303": "M-.17 .05 C-.08 -.12 .08 .14 .17 -.03",
    "\u0304": "M-.15 0 L.15 0",
    "\u0306": "M-.16 -.06 C-.12 .10 .12 .10 .16 -.06",
    "\u0307": "M0 0 L0 .01",
    "\u0308": "M-.13 0 L-.13 .01 M.13 0 L.13 .01",
    "\u030a": "M0 -.09 C.12 -.09 .12 .08 0 .08 C-.12 .08 -.12 -.09 0 -.09 Z",
    "\u030b": "M-.02 -.07 L-.15 .06 M.20 -.07 L.07 .06",
}
CEDILLA, OGONEK, COMMA_BELOW, CARON = "\u0327", "\u0328", "\u0326", "\u030c"
BELOW = {
    CEDILLA: "M0 1.02 L0 1.12 C.16 1.12 .14 1.32 -.08 1.28",
    OGONEK: "M0 1 C-.14 1.12 -.10 1.32 .08 1.26",
    COMMA_BELOW: "M.04 1.22 L-.02 1.34",
}
WIDE_ACCENTS = "\u0302\u030c\u0303\u0304\u0306\u0308"
SMALL_ACCENT, CAPITAL_ACCENT = 0.01, -0.335
BARRED = {
    "Ø": ("O", "M.04 1.02 L.60 -.02"),
    "ø": ("o", "M.02 1.04 L.44 .32"),
    "Đ": ("Ð", ""),
    "đ": ("d", "M.24 .17 L.60 .17"),
    "Ħ": ("H", "M-.10 .24 L.68 .24"),
    "ħ": ("h", "M-.12 .17 L.24 .17"),
    "Ł": ("L", "M-.13 .64 L.24 .40"),
    "ł": ("l", "M-.12 .60 L.16 .42"),
    "Ŧ": ("T", "M.08 .52 L.50 .52"),
    "ŧ": ("t", "M-.03 .68 L.26 .68"),
}
PAIRS = {"Ĳ": "IJ", "ĳ": "ij", "Ŀ": "L·", "ŀ": "l·", "ŉ": "’n"}
SPACING = 0.09  # space between two vertical strokes, in capital heights
GAP = 0.32  # distance between the skeletons of a combined pair, including the pen width

NUMBER = re.compile(r"-?\d*\.?\d+")


def moved(path, right=0.0, down=0.0, size=1.0):
    """Return the path scaled and moved."""
    shifts = (right, down)
    count = -1

    def shift(match):
        nonlocal count
        count += 1
        return f"{float(match[0]) * size + shifts[count % 2]:.3f}"

    return NUMBER.sub(shift, path)


def joined(glyphs, first, second, gap=GAP):
    (first_width, first_path), (width, path) = glyphs[first], glyphs[second]
    return first_width + gap + width, f"{first_path} {moved(path, first_width + gap)}"


def accented(glyphs, base, mark):
    """Return the glyph of a base letter with a mark above or below. An accent above i or j replaces the dot."""
    width, path = glyphs[{"i": "ı", "j": "ȷ"}.get(base, base) if mark in ACCENTS else base]
    if mark == CARON and base in "dltL":
        return width + (0.16 if base != "L" else 0), f"{path} {moved('M.05 0 L0 .16', width + 0.22 if base != 'L' else 0.26)}"
    if mark == CEDILLA and base in "GgKkLlNnRr":
        mark = COMMA_BELOW
    if mark == COMMA_BELOW and base == "g":
        return width, f"{path} {moved('M-.02 .10 L.04 -.04', width / 2)}"
    if mark in BELOW:
        place = width - 0.04 if mark == OGONEK and base not in "IiOo" else width / 2
        return width, f"{path} {moved(BELOW[mark], place)}"
    if mark in WIDE_ACCENTS and width < 0.1:  # i and I: widen the glyph to fit the accent
        width, path = width + 0.18, moved(path, 0.09)
    height = CAPITAL_ACCENT if base.isupper() or base in "hl" else SMALL_ACCENT
    middle = {"j": 0.08, "h": 0.0}.get(base, width / 2)
    return width, f"{path} {moved(ACCENTS[mark], middle, height)}"


def all_glyphs():
    """Return {character: (width, path)} for Latin-1, Latin Extended-A and all signs in the game's texts."""
    glyphs = {**CAPITALS, **SMALL, **FIGURES, **PUNCTUATION, **MATHS, **CURRENCY, **ARROWS}
    for character, (base, bar) in BARRED.items():
        glyphs[character] = glyphs[base][0], f"{glyphs[base][1]} {bar}"
    for character, (first, second) in PAIRS.items():
        glyphs[character] = joined(glyphs, first, second)
    for character, base in RAISED.items():
        width, path = glyphs[base]
        lift = -0.24 if base in SMALL else 0
        glyphs[character] = width * 0.6, moved(path, 0, lift, 0.6)
    for character, (above, below) in FRACTIONS.items():
        glyphs[character] = 0.92, f"{moved(glyphs[above][1], 0, 0, .42)} M.62 0 L.26 1 {moved(glyphs[below][1], .66, .58, .42)}"
    for character, inner in RINGED.items():
        ring = "M.46 .04 C1.07 .04 1.07 1 .46 1 C-.15 1 -.15 .04 .46 .04 Z"
        glyphs[character] = 0.92, f"{ring} {moved(glyphs[inner][1], .46 - glyphs[inner][0] * .2, .32, .4)}"
    glyphs["™"] = 0.78, f"{moved(glyphs['T'][1], 0, 0, .42)} {moved(glyphs['M'][1], .46, 0, .42)}"
    for accent, mark in (("`", "\u0300"), ("´", "\u0301"), ("¨", "\u0308"), ("¯", "\u0304"), ("¸", CEDILLA)):
        glyphs[accent] = 0.24, moved(ACCENTS.get(mark) or BELOW[mark], 0.12, 0.08 if mark in ACCENTS else 0)
    for code in (*range(0xC0, 0x180), *range(0x218, 0x21C)):
        character = chr(code)
        if character not in glyphs:
            base, mark = (chr(int(part, 16)) for part in unicodedata.decomposition(character).split())
            glyphs[character] = accented(glyphs, base, mark)
    return glyphs


GLYPHS = all_glyphs()
# Pen width relative to that of other glyphs.
FINE = {**dict.fromkeys([*RAISED, *FRACTIONS, *RINGED, "™"], 0.6), **dict.fromkeys("€¥₩₫$¢§@&æœ", 0.82), "¤": 0.8}
