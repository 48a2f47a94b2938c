"""Symbols in one colour, in a box from -1 to 1. Their sprites are white, so that the game can tint them."""
import math

from .parts import star_points

STROKES = {  # drawn with one round pen: (its width, paths)
    "back": (0.56, ["M.42 -.8 L-.42 0 L.42 .8"]),
    "next": (0.56, ["M-.42 -.8 L.42 0 L-.42 .8"]),
    "up": (0.56, ["M-.8 .4 L0 -.4 L.8 .4"]),
    "down": (0.56, ["M-.8 -.4 L0 .4 L.8 -.4"]),
    "close": (0.56, ["M-.7 -.7 L.7 .7", "M.7 -.7 L-.7 .7"]),
    "tick": (0.50, ["M-.8 .05 L-.2 .65 L.8 -.6"]),
    "plus": (0.56, ["M-.74 0 L.74 0", "M0 -.74 L0 .74"]),
    "minus": (0.56, ["M-.74 0 L.74 0"]),
    "question": (0.40, ["M-.42 -.36 C-.36 -.94 .48 -.92 .48 -.36 C.48 0 0 -.02 0 .26", "M0 .78 L0 .79"]),
    "arrow": (0.40, ["M-.78 0 L.7 0", "M.18 -.55 L.76 0 L.18 .55"]),
    "search": (0.30, ["M.43 -.2 A-.19 -.2 .62 0 360", "M.30 .28 L.78 .78"]),
    "reload": (0.30, ["M.52 -.52 A0 0 .74 -45 225", "M.66 -.98 L.58 -.48 L.08 -.50"]),
    "link": (
        0.28,
        [
            "M.1 -.5 L.3 -.7 C.7 -1.05 1.05 -.7 .7 -.3 L.4 0 C.2 .2 0 .15 -.1 .05",
            "M-.1 .5 L-.3 .7 C-.7 1.05 -1.05 .7 -.7 .3 L-.4 0 C-.2 -.2 0 -.15 .1 -.05",
        ],
    ),
    "expand": (0.34, ["M.2 -.75 L.75 -.75 L.75 -.2", "M-.2 .75 L-.75 .75 L-.75 .2"]),
    "phone_shake": (0.22, ["M-.72 -.42 L-.92 -.14 L-.72 .14 L-.92 .42", "M.72 -.42 L.92 -.14 L.72 .14 L.92 .42"]),
}


def stroke_sign(canvas, name, x, y, size, colour="white", pen=None):
    width, paths = STROKES[name]
    for path in paths:
        canvas.path(path, x, y, size).stroke(colour, pen or width * size)


def lock(canvas, colour):
    canvas.path("M-.45 .1 L-.45 -.35 A0 -.35 .45 180 360 L.45 .1").stroke(colour, 0.3)
    canvas.box(-0.76, -0.14, 1.52, 1.1, 0.26).fill(colour)
    with canvas.cutting():
        canvas.circle(0, 0.38, 0.2).fill("ink")


def clock(canvas, colour):
    canvas.circle(0, 0, 1).fill(colour)
    with canvas.cutting():
        canvas.path("M0 -.56 L0 .05 L.42 .25").stroke("ink", 0.26)


def music(canvas, colour):
    canvas.circle(-0.55, 0.62, 0.32).fill(colour)
    canvas.circle(0.55, 0.40, 0.32).fill(colour)
    canvas.path("M-.34 .55 L-.34 -.62 L.76 -.86 L.76 .36").stroke(colour, 0.24)


def speaker(canvas, colour):
    canvas.path("M-.85 -.28 L-.5 -.28 L-.02 -.72 L-.02 .72 L-.5 .28 L-.85 .28 Z").stroke(colour, 0.2).fill(colour)
    for radius in (0.42, 0.84):
        canvas.arc(0.02, 0, radius, -43, 43).stroke(colour, 0.2)


def vibration(canvas, colour):
    canvas.box(-0.36, -0.66, 0.72, 1.32, 0.18).fill(colour)
    with canvas.cutting():
        canvas.box(-0.20, -0.44, 0.40, 0.72, 0.06).fill("ink")
    stroke_sign(canvas, "phone_shake", 0, 0, 1, colour)


def smile(canvas, colour):
    canvas.circle(0, 0, 0.82).stroke(colour, 0.2)
    canvas.arc(0, 0.05, 0.42, 12, 168).stroke(colour, 0.2)
    for x in (-0.3, 0.3):
        canvas.circle(x, -0.22, 0.13).fill(colour)


def gear(canvas, colour):
    teeth = [
        (radius * math.cos(angle), radius * math.sin(angle))
        for i in range(32)
        for radius, angle in ((1 if i // 2 % 2 == 0 else 0.76, i * math.pi / 16),)
    ]
    canvas.polygon(teeth).stroke(colour, 0.06).fill(colour)
    with canvas.cutting():
        canvas.circle(0, 0, 0.34).fill("ink")


def mail(canvas, colour):
    canvas.box(-1, -0.7, 2, 1.4, 0.24).fill(colour)
    with canvas.cutting():
        canvas.path("M-.80 -.48 L0 .16 L.80 -.48").stroke("ink", 0.18)


def bolt(canvas, colour):
    canvas.path("M.2 -1 L-.66 .2 L-.1 .2 L-.26 1 L.66 -.26 L.1 -.26 Z").stroke(colour, 0.08).fill(colour)


def person(canvas, colour):
    canvas.circle(0, -0.42, 0.44).fill(colour)
    canvas.path("M-.8 .86 C-.8 -.02 .8 -.02 .8 .86 Z").stroke(colour, 0.14).fill(colour)


def friends(canvas, colour):
    for x, size in ((0.46, 0.72), (-0.36, 0.86)):
        with canvas.placed(x, 0.1 if x > 0 else 0, scale=size):
            with canvas.cutting():
                canvas.circle(0, -0.42, 0.60).fill("ink")
                canvas.path("M-.8 .86 C-.8 -.02 .8 -.02 .8 .86 Z").stroke("ink", 0.44)
            person(canvas, colour)


def globe(canvas, colour):
    canvas.circle(0, 0, 0.86).stroke(colour, 0.2)
    canvas.path("M-.8 0 L.8 0 M0 -.8 C-.56 -.5 -.56 .5 0 .8 C.56 .5 .56 -.5 0 -.8").stroke(colour, 0.16)


def pencil(canvas, colour):
    canvas.path("M-.78 .78 L-.66 .3 L.42 -.78 L.78 -.42 L-.3 .66 Z").stroke(colour, 0.12).fill(colour)
    with canvas.cutting():
        canvas.path("M.16 -.52 L.52 -.16").stroke("ink", 0.12)


def gift(canvas, colour):
    canvas.box(-0.8, -0.1, 1.6, 0.96, 0.14).fill(colour)
    canvas.box(-0.92, -0.46, 1.84, 0.42, 0.12).fill(colour)
    canvas.path("M0 -.5 C-.2 -1.1 -.8 -1 -.5 -.5 M0 -.5 C.2 -1.1 .8 -1 .5 -.5").stroke(colour, 0.18)
    with canvas.cutting():
        canvas.path("M0 -.4 L0 .8 M-.86 -.06 L.86 -.06").stroke("ink", 0.14)


def film(canvas, colour):
    canvas.box(-0.95, -0.7, 1.9, 1.4, 0.26).fill(colour)
    with canvas.cutting():
        canvas.path("M-.26 -.36 L.4 0 L-.26 .36 Z").stroke("ink", 0.1).fill("ink")


def info(canvas, colour):
    canvas.circle(0, 0, 1).fill(colour)
    with canvas.cutting():
        canvas.path("M0 -.02 L0 .52 M0 -.50 L0 -.49").stroke("ink", 0.30)


def warning(canvas, colour):
    canvas.circle(0, 0, 1).fill(colour)
    with canvas.cutting():
        canvas.path("M0 -.52 L0 .02 M0 .49 L0 .50").stroke("ink", 0.30)


def heart(canvas, colour):
    canvas.path("M0 .82 C-1.3 -.1 -.9 -.9 -.44 -.82 C-.2 -.8 -.06 -.6 0 -.42 C.06 -.6 .2 -.8 .44 -.82 C.9 -.9 1.3 -.1 0 .82 Z").fill(colour)


def star(canvas, colour):
    canvas.polygon(star_points(0, 0.06, 0.92)).stroke(colour, 0.16).fill(colour)


def calendar(canvas, colour):
    canvas.box(-0.84, -0.7, 1.68, 1.5, 0.24).fill(colour)
    canvas.path("M-.42 -.9 L-.42 -.6 M.42 -.9 L.42 -.6").stroke(colour, 0.2)
    with canvas.cutting():
        canvas.path("M-.62 -.24 L.62 -.24").stroke("ink", 0.14)
        for x in (-0.42, 0, 0.42):
            canvas.circle(x, 0.12, 0.1).fill("ink")
            canvas.circle(x, 0.46, 0.1).fill("ink")


def play(canvas, colour):
    canvas.path("M-.5 -.7 L.64 0 L-.5 .7 Z").stroke(colour, 0.3).fill(colour)


DRAWN = (
    lock,
    clock,
    music,
    speaker,
    vibration,
    smile,
    gear,
    mail,
    person,
    friends,
    globe,
    pencil,
    gift,
    film,
    info,
    warning,
    heart,
    star,
    calendar,
    play,
)


def build(atlas):
    """Draw the sprites, which measure 32 x 32 units and are named "sign_" and the name of the symbol."""
    for name in STROKES:
        if name not in ("minus", "reload", "phone_shake"):
            atlas.sprite("ui", f"sign_{name}", 32, 32, lambda canvas: stroke_sign(canvas, name, 16, 16, 13))
    for sign in DRAWN:

        def draw(canvas):
            with canvas.placed(16, 16, scale=14.5):
                sign(canvas, "white")

        atlas.sprite("ui", f"sign_{sign.__name__}", 32, 32, draw)
