"""Four emoticons of every batter, which players send during a match: 1 cheers, 2 winks, 3 is angry, 4 cries."""
from .cast import CAST
from .faces import head
from .motifs import drop, marks, shape

MOUTH = "mouth"


def open_eyes(canvas, look, height=6.0, size=1.0):
    for x in (-16, 16):
        with canvas.placed(x, height, stretch=1.45):
            canvas.circle(0, 0, 7.6 * size).fill("ink")
        canvas.circle(x, height + 4, 4).fill(look.eyes)
        canvas.circle(x - 2.4, height - 4, 3).fill("white")


def happy_eyes(canvas, look):
    for x in (-16, 16):
        marks(canvas, f"M{x - 8} 9 C{x - 5} -1 {x + 5} -1 {x + 8} 9", "ink", 5)


def laugh(canvas):
    shape(canvas, "M-17 19 C-8 23 8 23 17 19 C17 42 -17 42 -17 19 Z", MOUTH, 2)
    canvas.box(-12, 21, 24, 4, 2).fill("white")


def winking_eyes(canvas, look):
    with canvas.clip_to(-40, -20, 42, 60):
        open_eyes(canvas, look)
    marks(canvas, "M22 1 L9 7 L22 12", "ink", 5)


def tongue(canvas):
    marks(canvas, "M-12 24 C-4 32 10 30 15 22", "ink", 5)
    shape(canvas, "M-1 29 C-2 40 12 40 10 27 Z", "coral", 2.5)


def cross_eyes(canvas, look):
    open_eyes(canvas, look, 9, 0.92)
    marks(canvas, "M-27 -5 L-9 3 M27 -5 L9 3", "ink", 6)


def pout(canvas):
    marks(canvas, "M-11 32 C-6 24 6 24 11 32", "ink", 5)


def weeping_eyes(canvas, look):
    for x in (-17, 17):
        marks(canvas, f"M{x - 9} 5 C{x - 4} 11 {x + 4} 11 {x + 9} 5", "ink", 5)
        with canvas.placed(x * 1.25, 25):
            drop(canvas, "sky", 0.34)


def wail(canvas):
    shape(canvas, "M-11 33 C-9 19 9 19 11 33 C4 30 -4 30 -11 33 Z", MOUTH, 2)


FEELINGS = ((happy_eyes, laugh), (winking_eyes, tongue), (cross_eyes, pout), (weeping_eyes, wail))


def build(atlas):
    for name, look in CAST.items():
        for number, (eyes, mouth) in enumerate(FEELINGS, 1):

            def draw(canvas):
                with canvas.placed(58, 64, scale=0.76):
                    head(canvas, look, lambda face: eyes(face, look), mouth)
                    extras(canvas, mouth)

            atlas.sprite("emoticons", f"Emoticon00{number}_{name}", 116, 116, draw)


def extras(canvas, mouth):
    """Draw the comic marks beside a head."""
    if mouth is pout:
        for turn in range(0, 360, 90):
            with canvas.placed(46, -50, turn):
                marks(canvas, "M4 11 C4 5 5 4 11 4", "ink", 8)
                marks(canvas, "M4 11 C4 5 5 4 11 4", "coral", 4)
    elif mouth is laugh:
        for x, turn in ((-60, -32), (60, 32)):
            with canvas.placed(x, -46, turn):
                marks(canvas, "M0 -12 L0 0", "ink", 9)
                marks(canvas, "M0 -12 L0 0", "sun", 4.5)
