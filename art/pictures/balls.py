"""Pictures of the balls that players bring along."""
from .atlas import picture
from .motifs import marks, shape
from .palette import shade
from .parts import ROUND_A_DRAWING, SIDE_TO_SIDE, baseball, star

RADIUS = 60


def rubber(canvas):
    for turn in (0, 60, 120):
        with canvas.placed(turn=turn):
            canvas.path("M-64 0 C-30 -18 30 -18 64 0").stroke(shade("coral"), 7)


def feather(canvas):
    with canvas.placed(0, 4, -38):
        shape(canvas, "M-44 8 C-26 -22 16 -28 40 -8 C28 14 -10 24 -30 16 Z", "white", 3)
        marks(canvas, "M-50 12 C-20 0 10 -6 32 -8 M-8 -16 L-2 -4 M10 -18 L14 -7 M-12 14 L-2 0 M8 12 L14 -4", "sky", 3.5)


def arrow(canvas):
    for x in (-28, 2):
        shape(canvas, f"M{x} -26 L{x + 30} 0 L{x} 26 L{x + 6} 0 Z", "white", 3)


def bubbles(canvas):
    for x, y, radius in ((-26, 14, 15), (20, -20, 18), (22, 26, 11), (-14, -30, 9), (0, 6, 7)):
        canvas.circle(x, y, radius).fill("white", 0.45).stroke("white", 3.5)
        canvas.circle(x - radius * 0.35, y - radius * 0.35, radius * 0.2).fill("white")


def melon(canvas):
    for x in (-44, -22, 0, 22, 44):
        canvas.path(f"M{x * 0.5} -64 C{x * 1.5 - 8} -30 {x * 1.5 + 8} 20 {x * 0.5} 64").stroke("wall", 8)


def drum(canvas):
    canvas.box(-76, -36, 152, 72).fill("coral")
    marks(canvas, "M-75 26 L-50 -26 L-25 26 L0 -26 L25 26 L50 -26 L75 26", "sun", 6)
    for y in (-48, 36):
        canvas.box(-76, y, 152, 12).fill("sun")


def cloud(canvas):
    shape(canvas, "M-30 20 C-50 20 -48 -8 -28 -6 C-28 -32 6 -34 10 -14 C24 -26 40 -12 34 2 C50 4 46 20 32 20 Z", "sky", 3)


def rocket(canvas):
    with canvas.placed(0, -2, 8):
        shape(canvas, "M-10 22 L0 50 L10 22 Z", "tangerine", 3)
        shape(canvas, "M-14 -2 L-32 20 L-32 38 L-11 24 Z M14 -2 L32 20 L32 38 L11 24 Z", "coral", 3)
        shape(canvas, "M0 -46 C18 -28 18 6 12 25 L-12 25 C-18 6 -18 -28 0 -46 Z", "white", 3)
        canvas.circle(0, -9, 8).outlined("sky", 3)


def one_star(canvas):
    star(canvas, 0, 2, 36, "sun", 3)


def moon(canvas):
    for x, y, radius in ((-26, -22, 19), (24, 14, 14), (-18, 36, 10), (26, -40, 9), (-48, 14, 8)):
        canvas.circle(x, y, radius).fill("#E8C46A")


def comet(canvas):
    for colour, thickness in (("tangerine", 30), ("sun", 16)):
        canvas.path("M-52 -44 C-24 -34 0 -18 14 6").stroke(colour, thickness)
    star(canvas, 16, 12, 24, "white", 3)


def crown(canvas):
    shape(canvas, "M-32 26 L-38 -20 L-17 -3 L0 -32 L17 -3 L38 -20 L32 26 Z", "sun", 3)
    for x, gem in ((-17, "mint"), (0, "coral"), (17, "rival")):
        canvas.circle(x, 13, 5).fill(gem)


BALLS = {  # colour, thread of the seam, drawing on the ball
    "BasicBall": ("cream", "coral", None),
    "Rubber": ("coral", None, rubber),
    "Feather": ("sky", "white", feather),
    "Arrow": ("mint", "white", arrow),
    "Bubble": ("violet", None, bubbles),
    "Melon": ("leaf", None, melon),
    "Drum": ("cream", None, drum),
    "Cloud": ("white", None, cloud),
    "Rocket": ("rival", "sun", rocket),
    "Star": ("coral", "sun", one_star),
    "Moon": ("#FFE9A8", None, moon),
    "Comet": ("#4B3A9C", "sun", comet),
    "Crown": ("#C2284F", "sun", crown),
}


def ball(canvas, name):
    """Draw a ball around (0, 0). The seam runs around the drawing, or from side to side on a plain ball."""
    colour, thread, decorate = BALLS[name]
    baseball(canvas, 0, 0, RADIUS, colour, thread, 5, view=ROUND_A_DRAWING if decorate else SIDE_TO_SIDE)
    if decorate:
        canvas.circle(0, 0, RADIUS)
        with canvas.clipped():
            with canvas.placed(scale=0.82):
                decorate(canvas)
            canvas.path("M-60 60 C10 64 60 20 56 -50 L90 -50 L90 90 L-60 90 Z").fill(shade(colour), 0.30)


def build(atlas):
    for name in BALLS:
        for path, size in ((f"BallThumnail/Thu_Ball_{name}", 176), (f"BallTimeline/Ball_{name}", 112)):

            def draw(canvas):
                with canvas.placed(size / 2, size / 2, scale=size / 134):
                    ball(canvas, name)

            picture(f"Texture/{path}", size, size, draw)
