"""Flat heads of the batters, about 100 units across, around (0, 0)."""
from .motifs import shape
from .palette import light, shade

HEAD = "M0 44 C-32 44 -44 24 -43 0 C-42 -30 -24 -44 0 -44 C24 -44 42 -30 43 0 C44 24 32 44 0 44 Z"
CAP = "M-45 -14 C-46 -50 -22 -60 0 -60 C22 -60 46 -50 45 -14 C24 -22 -24 -22 -45 -14 Z"
BRIM = "M-48 -12 C-30 -26 30 -26 48 -12 C52 -4 44 -1 36 -5 C16 -13 -16 -13 -36 -5 C-44 -1 -52 -4 -48 -12 Z"
BEHIND = {
    "tail": ["M30 -18 C66 -34 70 14 56 34 C50 18 44 8 30 6 Z"],
    "bob": ["M-46 -20 C-58 10 -54 38 -40 44 L40 44 C54 38 58 10 46 -20 Z"],
    "long": ["M-45 -20 C-62 20 -58 52 -44 62 L-16 48 L16 48 L44 62 C58 52 62 20 45 -20 Z"],
    "curls": ["M-40 -22 C-60 -24 -62 -4 -52 2 C-64 10 -58 28 -46 26 C-40 36 40 36 46 26 C58 28 64 10 52 2 C62 -4 60 -24 40 -22 Z"],
    "braids": [
        "M-40 -10 C-60 -4 -62 12 -52 20 C-62 28 -58 44 -48 52 C-40 44 -38 30 -42 22 C-34 14 -32 0 -40 -10 Z",
        "M40 -10 C60 -4 62 12 52 20 C62 28 58 44 48 52 C40 44 38 30 42 22 C34 14 32 0 40 -10 Z",
    ],
    "short": [],
    "spikes": ["M-40 -20 L-60 -8 L-48 0 L-58 14 L-44 14 L44 14 L58 14 L48 0 L60 -8 L40 -20 Z"],
}
SIDES = "M-43 -14 C-46 4 -44 10 -40 14 C-36 2 -34 -6 -24 -14 Z"


def head(canvas, look, mood):
    """A head with cap and goggles; `mood` draws eyes and mouth."""
    for path in BEHIND[look.style]:
        shape(canvas, path, look.hair)
    for side in (-1, 1):
        canvas.circle(side * 43, 6, 9).outlined(look.skin, 3.5)
    shape(canvas, HEAD, look.skin)
    canvas.path(HEAD)
    with canvas.clipped():
        canvas.path("M60 -60 L60 60 L-20 60 C24 50 38 20 30 -40 Z").fill(shade(look.skin), 0.45)
        for side in (-1, 1):
            canvas.path(SIDES, mirror=side > 0).fill(look.hair)
            with canvas.placed(side * 27, 20, stretch=0.7):
                canvas.circle(0, 0, 8).fill(look.blush, 0.75)
    mood(canvas)
    cap(canvas, look)


def cap(canvas, look):
    shape(canvas, CAP, look.cap)
    canvas.path(CAP)
    with canvas.clipped():
        canvas.path("M-60 -34 C-20 -44 20 -44 60 -34 L60 -25 C20 -35 -20 -35 -60 -25 Z").fill("ink")
        canvas.path("M-36 -48 C-26 -56 -14 -58 -4 -58").stroke(light(look.cap, 0.5), 4)
    shape(canvas, BRIM, shade(look.cap))
    for x in (-15, 15):
        canvas.circle(x, -36, 13.5).outlined("white", 3)
        canvas.circle(x, -36, 9.5).fill(look.lens)
        canvas.circle(x - 3.5, -40, 3).fill("white", 0.85)
