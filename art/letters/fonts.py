"""Script that makes both fonts. Capitals are half an em high, so text with capitals of height h needs font size 2h."""
from pathlib import Path

from fontTools.fontBuilder import FontBuilder
from fontTools.pens.ttGlyphPen import TTGlyphPen
from shapely.geometry import LineString
from shapely.geometry.polygon import orient
from shapely.ops import unary_union

from .glyphs import FINE, GLYPHS, SPACING
from .lines import strokes

FONTS = Path(__file__).resolve().parents[2] / "content" / "art" / "Font"
EM, CAPITAL, ASCENT, DESCENT = 2000, 1000, 1550, 450
WEIGHTS = {"Title": 0.23, "Text": 0.175}
TIGHTER = {  # (left, right): reduced side bearings of letters with open or slanted sides
    "A": (0.01, 0.01),
    "C": (0, 0.02),
    "F": (0, 0.05),
    "J": (0.04, 0),
    "K": (0, 0.03),
    "L": (0, 0.06),
    "P": (0, 0.03),
    "T": (0.05, 0.05),
    "V": (0.04, 0.04),
    "W": (0.03, 0.03),
    "X": (0.02, 0.02),
    "Y": (0.05, 0.05),
    "Z": (0.01, 0.01),
    "c": (0, 0.02),
    "f": (0, 0.03),
    "j": (0.04, 0),
    "k": (0, 0.02),
    "r": (0, 0.05),
    "t": (0.01, 0.03),
    "v": (0.03, 0.03),
    "w": (0.02, 0.02),
    "x": (0.02, 0.02),
    "y": (0.03, 0.03),
    "4": (0.02, 0.01),
    "7": (0, 0.05),
    "/": (0.04, 0.04),
    ".": (0.02, 0.02),
    ",": (0.02, 0.02),
    "'": (0.01, 0.01),
    "-": (0.02, 0.02),
}


def outline(path, pen_width, left):
    """Return the TrueType glyph of a path drawn with a round pen."""
    marks = [LineString(points).buffer(pen_width / 2, 10) for points in strokes(path)]
    pen = TTGlyphPen(None)
    shape = unary_union(marks).simplify(0.0012)
    for part in getattr(shape, "geoms", [shape]):
        if part.is_empty:
            continue
        part = orient(part, sign=-1)
        for ring in (part.exterior, *part.interiors):
            points = [(round((x + left) * CAPITAL), round((1 - y) * CAPITAL)) for x, y in ring.coords[:-1]]
            pen.moveTo(points[0])
            for point in points[1:]:
                pen.lineTo(point)
            pen.closePath()
    return pen.glyph()


def build(style, pen_width):
    names = {character: f"uni{ord(character):04X}" for character in sorted(GLYPHS)}
    shapes = {".notdef": outline("M0 0 L.5 0 L.5 1 L0 1 Z", pen_width / 2, 0.15)}
    advances = {".notdef": 800}
    for character, name in names.items():
        width, path = GLYPHS[character]
        left, right = (SPACING / 2 + pen_width / 2 - trim for trim in TIGHTER.get(character, (0, 0)))
        shapes[name] = outline(path, pen_width * FINE.get(character, 1), left)
        advances[name] = round((left + width + right) * CAPITAL)
    font = FontBuilder(EM, isTTF=True)
    font.setupGlyphOrder(list(shapes))
    font.setupCharacterMap({ord(character): name for character, name in names.items()})
    font.setupGlyf(shapes)
    table = font.font["glyf"]
    font.setupHorizontalMetrics({name: (advance, getattr(table[name], "xMin", 0)) for name, advance in advances.items()})
    font.setupHorizontalHeader(ascent=ASCENT, descent=-DESCENT)
    font.setupOS2(
        sTypoAscender=ASCENT,
        sTypoDescender=-DESCENT,
        sTypoLineGap=0,
        usWinAscent=ASCENT,
        usWinDescent=DESCENT,
        sCapHeight=CAPITAL,
        sxHeight=round(0.64 * CAPITAL),
    )
    font.setupNameTable(
        {
            "familyName": f"Swingvale {style}",
            "styleName": "Regular",
            "fullName": f"Swingvale {style}",
            "psName": f"Swingvale{style}-Regular",
            "version": "Version 1.000",
        }
    )
    font.setupPost()
    font.font["head"].created = font.font["head"].modified = 0  # fixed dates, so that an unchanged font gives an identical file
    font.font.recalcTimestamp = False
    FONTS.mkdir(parents=True, exist_ok=True)
    font.save(FONTS / f"Swingvale{style}.ttf")
    print(f"Swingvale{style}.ttf: {len(names)} characters")


if __name__ == "__main__":
    for name, weight in WEIGHTS.items():
        build(name, weight)
