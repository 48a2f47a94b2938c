"""Coins and gems as flat drawings, for small icons and for coins that spin through the air."""
import math

from .motifs import shape
from .palette import light, shade
from .parts import pinwheel

SPIN_FRAMES = 8


def coin(canvas, radius=40.0, turn=0.0, line=4.0):
    """Draw a coin around (0, 0). turn: degrees about the vertical axis."""
    face = abs(math.cos(math.radians(turn)))
    edge = radius * 0.16 * abs(math.sin(math.radians(turn)))

    def oval(x, reach, colour, outline=0.0):
        canvas.pen.new_path()
        canvas.pen.save()
        canvas.pen.translate(x, 0)
        canvas.pen.scale(max(reach * face, 0.5) / reach, 1)
        canvas.pen.arc(0, 0, reach, 0, 2 * math.pi)
        canvas.pen.close_path()
        canvas.pen.restore()
        if outline:
            canvas.stroke("ink", outline * 2)
        canvas.fill(colour)

    for x in (edge, -edge):
        oval(x, radius, shade("sun"), line)
    canvas.box(-edge, -radius, 2 * edge, 2 * radius).stroke("ink", line * 2).fill(shade("sun"))
    for x, colour in ((edge, shade("sun")), (-edge, "sun")):
        oval(x, radius, colour)
    if face < 0.2:
        return
    oval(-edge, radius * 0.78, "tangerine")
    oval(-edge, radius * 0.70, light("sun", 0.25))
    canvas.pen.save()
    canvas.pen.translate(-edge, 0)
    canvas.pen.scale(face, 1)
    pinwheel(canvas, 0, 0, radius * 0.56, ("tangerine",), line=0, hub="cream")
    canvas.path("M-.62 -.66 C-.78 -.5 -.88 -.3 -.9 -.1", size=radius).stroke("white", radius * 0.1, 0.9)
    canvas.pen.restore()


def gem(canvas, size=1.0, colour="mint"):
    """Draw a cut gem from the side, 84 x 72 units."""
    pale, deep = light(colour, 0.55), shade(colour)
    with canvas.placed(scale=size):
        shape(canvas, "M-24 -34 L24 -34 L42 -12 L0 38 L-42 -12 Z", colour, 4)
        canvas.path("M-24 -34 L24 -34 L16 -12 L-16 -12 Z").fill(light(colour, 0.8))
        canvas.path("M-24 -34 L-16 -12 L-42 -12 Z").fill(pale)
        canvas.path("M24 -34 L42 -12 L16 -12 Z").fill(light(colour, 0.25))
        canvas.path("M-16 -12 L16 -12 L0 38 Z").fill(light(colour, 0.3))
        canvas.path("M16 -12 L42 -12 L0 38 Z").fill(deep, 0.75)
        canvas.path("M-30 -16 L-24 -24").stroke("white", 4)


def build(atlas):
    def small_coin(canvas):
        with canvas.placed(22, 22):
            coin(canvas, 20, line=3)

    def small_gem(canvas):
        with canvas.placed(22, 21):
            gem(canvas, 0.5)

    atlas.sprite("icons", "ico_gold", 44, 44, small_coin, 2)
    atlas.sprite("icons", "ico_dia", 44, 42, small_gem, 2)

    def large_coin(canvas):
        with canvas.placed(40, 40):
            coin(canvas, 38)

    def large_gem(canvas):
        with canvas.placed(42, 38):
            gem(canvas, 0.92)

    atlas.sprite("icons", "tm_gold", 80, 80, large_coin, 4)
    atlas.sprite("icons", "tm_jewel", 84, 76, large_gem, 4)
    for name, colour in (("ico_bang", "coral"), ("ico_bang_green", "mint")):

        def dot(canvas):
            canvas.circle(17, 17, 15).outlined(colour, 3)

        atlas.sprite("icons", name, 34, 34, dot, 2)
    for frame in range(SPIN_FRAMES):

        def spinning(canvas):
            with canvas.placed(26, 26):
                coin(canvas, 22, frame * 180 / SPIN_FRAMES, line=3)

        atlas.sprite("effects", f"coin_spin{frame}", 52, 52, spinning)

    def piece(canvas):
        with canvas.placed(22, 21):
            gem(canvas, 0.46)

    atlas.sprite("effects", "gem_piece", 44, 42, piece)
