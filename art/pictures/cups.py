"""The three cups of the tournament."""
from . import motifs
from .atlas import picture
from .motifs import shape
from .palette import light, shade
from .parts import pinwheel

CUPS = {"Ace": ("sky", 1), "Veteran": ("tangerine", 2), "Masters": ("violet", 3)}


def cup(canvas, colour, stars):
    """Gold, with an enamel band, a lid for higher ones, on a stand in the cup's colour."""
    for side in (-1, 1):
        canvas.path("M30 -40 C66 -50 66 2 24 8", mirror=side < 0).stroke("ink", 17).stroke(shade("sun"), 10)
        canvas.path("M30 -41 C64 -50 64 0 24 6", mirror=side < 0).stroke("sun", 6)
    canvas.box(-9, 22, 18, 26, 3).outlined(shade("sun"), 4)
    shape(canvas, "M-38 -54 L38 -54 C40 -4 24 24 0 27 C-24 24 -40 -4 -38 -54 Z", "sun", 4)
    with canvas.group():
        canvas.path("M-38 -54 L38 -54 C40 -4 24 24 0 27 C-24 24 -40 -4 -38 -54 Z")
        with canvas.clipped():
            canvas.box(8, -60, 40, 100).fill(shade("sun"), 0.45)
            canvas.box(-44, -36, 88, 40).fill(colour)
            canvas.box(8, -36, 40, 40).fill(shade(colour), 0.5)
            canvas.path("M-44 -32 L44 -32 M-44 0 L44 0").stroke("white", 1.8, dash=(5, 5))
    canvas.path("M-30 -46 C-31 -30 -27 -8 -20 4").stroke("white", 5, 0.75)
    canvas.box(-42, -61, 84, 11, 5.5).outlined(light("sun", 0.35), 4)
    pinwheel(canvas, 0, -16, 17, line=2.2)
    shape(canvas, "M-24 44 L24 44 L30 56 L-30 56 Z", shade("sun"), 4)
    canvas.box(-36, 54, 72, 22, 6).outlined(colour, 4)
    canvas.box(-36, 67, 72, 9, 5).fill(shade(colour))
    for k in range(stars):
        with canvas.placed((k - (stars - 1) / 2) * 19, 64):
            motifs.star(canvas, 6.5)


def build(atlas):
    for name, (colour, stars) in CUPS.items():

        def draw(canvas):
            with canvas.placed(180, 172, scale=2.1):
                cup(canvas, colour, stars)

        picture(f"Texture/Cup/Cup_{name}", 360, 360, draw)
