"""Four feelings of every batter: 1 cheer, 2 teasing wink, 3 cross, 4 tears. Sent during a match, shown on a bubble."""
from .cast import CAST
from .faces import head
from .motifs import drop, marks, shape

OPEN_EYE = 1.45


def eyes(canvas, look, height=6, wide=1.0):
    for x in (-16, 16):
        with canvas.placed(x, height, stretch=OPEN_EYE):
            canvas.circle(0, 0, 7.6 * wide).fill("ink")
        canvas.circle(x, height + 4, 4).fill(look.lens)
        canvas.circle(x - 2.4, height - 4, 3).fill("white")


def grin(canvas, width=15, top=20, depth=17):
    shape(
        canvas,
        f"M{-width} {top} C{-width / 2} {top + 4} {width / 2} {top + 4} {width} {top} C{width} {top + depth} {-width} {top + depth} {-width} {top} Z",
        "mouth",
        2,
    )
    canvas.box(-width * 0.7, top + 2, width * 1.4, 4, 2).fill("white")


def cheer(canvas, look):
    for x in (-16, 16):
        marks(canvas, f"M{x - 8} 9 C{x - 5} -1 {x + 5} -1 {x + 8} 9", "ink", 5)
    grin(canvas, 17, 17, 24)


def wink(canvas, look):
    with canvas.clip_to(-40, -20, 42, 60):
        eyes(canvas, look)
    marks(canvas, "M22 1 L9 7 L22 12", "ink", 5)
    marks(canvas, "M-12 22 C-4 30 10 28 15 20", "ink", 5)
    shape(canvas, "M-1 27 C-2 38 12 38 10 25 Z", "coral", 2.5)


def cross(canvas, look):
    eyes(canvas, look, 9, 0.92)
    marks(canvas, "M-27 -5 L-9 3 M27 -5 L9 3", "ink", 6)
    marks(canvas, "M-11 31 C-6 23 6 23 11 31", "ink", 5)


def tears(canvas, look):
    for x in (-17, 17):
        marks(canvas, f"M{x - 9} 5 C{x - 4} 11 {x + 4} 11 {x + 9} 5", "ink", 5)
        with canvas.placed(x * 1.25, 25):
            drop(canvas, "sky", 0.34)
    shape(canvas, "M-11 31 C-9 17 9 17 11 31 C4 28 -4 28 -11 31 Z", "mouth", 2)


FEELINGS = (cheer, wink, cross, tears)


def build(atlas):
    for name, look in CAST.items():
        for number, feeling in enumerate(FEELINGS, 1):

            def draw(canvas):
                with canvas.placed(54 if look.style == "tail" else 58, 62, scale=0.82):
                    head(canvas, look, lambda face: feeling(face, look))
                    extras(canvas, feeling)

            atlas.sprite("emoticons", f"Emoticon00{number}_{name}", 116, 120, draw)


def extras(canvas, feeling):
    """What comics put beside a head."""
    if feeling is cross:
        for turn in range(0, 360, 90):
            with canvas.placed(44, -46, turn):
                marks(canvas, "M4 11 C4 5 5 4 11 4", "ink", 8)
                marks(canvas, "M4 11 C4 5 5 4 11 4", "coral", 4)
    elif feeling is cheer:
        for x, turn in ((-54, -30), (54, 30)):
            with canvas.placed(x, -40, turn):
                marks(canvas, "M0 -12 L0 0", "ink", 9)
                marks(canvas, "M0 -12 L0 0", "sun", 4.5)
