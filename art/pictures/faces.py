"""Flat heads of the batters, about 100 units wide, around (0, 0)."""
from .cast import BLUSH
from .hats import wear
from .motifs import marks, shape
from .palette import shade

HEAD = "M0 44 C-32 44 -44 24 -43 0 C-42 -30 -24 -44 0 -44 C24 -44 42 -30 43 0 C44 24 32 44 0 44 Z"
SIDES = "M-43 -14 C-46 4 -44 10 -40 14 C-36 2 -34 -6 -24 -14 Z"
CROWN = "M-46 6 C-50 -44 -24 -58 0 -58 C24 -58 50 -44 46 6 C38 4 35 -4 31 -9 C22 0 12 1 5 -7 C-5 2 -18 2 -26 -8 C-32 -4 -36 4 -46 6 Z"


def back_hair(canvas, look):
    """Draw the hair behind the head."""
    style, colour, tie = look.hair
    for side in (-1, 1):
        with canvas.placed(side * 44, 0):
            canvas.pen.scale(side, 1)
            if style == "puffs":
                canvas.circle(6, -4, 19).outlined(colour, 3.5)
                canvas.circle(2, -12, 5).fill(tie)
            elif style == "buns":
                canvas.circle(5, -30, 15).outlined(colour, 3.5)
            elif style == "braids":
                for down, size in ((44, 8), (32, 10), (18, 11)):
                    canvas.circle(4, down, size).outlined(colour, 3.5)
                canvas.circle(4, 43, 4.5).fill(tie)
            elif style == "tufts":
                shape(canvas, "M-10 -22 L16 -12 L6 -4 L18 6 L4 10 L-10 14 Z", colour)
            elif style == "locks":
                for x, down, turn in ((12, 30, -14), (4, 36, -6)):
                    with canvas.placed(x, 0, turn):
                        canvas.box(-6, -18, 12, down + 18, 6).outlined(colour, 3.5)
                        canvas.box(-6, down - 14, 12, 5).fill(tie)
    whole = {
        "ponytail": "M30 -18 C66 -34 70 14 56 34 C50 18 44 8 30 6 Z",
        "long_tail": "M30 4 C56 0 66 30 54 58 C46 50 40 38 26 30 Z",
        "bob": "M-48 -20 C-60 8 -56 34 -42 40 L42 40 C56 34 60 8 48 -20 Z",
        "curtain": "M-46 -20 C-56 8 -56 34 -50 50 L-40 42 L-32 50 L32 50 L40 42 L50 50 C56 34 56 8 46 -20 Z",
        "waves": "M-44 -20 C-62 4 -48 18 -58 34 C-62 50 -44 60 -30 50 L30 50 C44 60 62 50 58 34 C48 18 62 4 44 -20 Z",
        "mane": "M-42 -24 C-58 -18 -56 -4 -62 2 C-56 8 -62 20 -64 24 C-54 28 -52 42 -40 44 C-30 54 30 54 40 44 C52 42 54 28 64 24 C62 20 56 8 62 2 C56 -4 58 -18 42 -24 Z",
        "headscarf": "M-46 -20 C-58 16 -50 50 -30 60 L30 60 C50 50 58 16 46 -20 Z",
    }
    if style in whole:
        shape(canvas, whole[style], colour)
    if style in ("ponytail", "long_tail"):
        canvas.circle(45, -10 if style == "ponytail" else 14, 5).outlined(tie, 2.5)


def front_hair(canvas, look):
    """Draw the hair that frames the face."""
    style, colour, _ = look.hair
    if style == "headscarf":
        canvas.path(
            "M-60 -60 L60 -60 L60 60 L-60 60 Z M0 36 C26 36 33 16 33 -2 C32 -22 20 -34 0 -34 C-20 -34 -32 -22 -33 -2 C-33 16 -26 36 0 36 Z"
        )
        canvas.fill(colour)
        canvas.path("M0 36 C26 36 33 16 33 -2 M0 36 C-26 36 -33 16 -33 -2").stroke(shade(colour), 3)
    elif look.hat[0] != "visor":
        for side in (-1, 1):
            canvas.path(SIDES, mirror=side > 0).fill(colour)


def beard(canvas, look):
    colour = look.hair[1]
    if look.beard == "full":
        shape(canvas, "M-42 4 C-30 16 -20 16 -12 17 C-4 12 4 12 12 17 C20 16 30 16 42 4 C46 38 26 58 0 58 C-26 58 -46 38 -42 4 Z", colour)
    elif look.beard == "moustache":
        shape(canvas, "M0 16 C8 9 20 13 25 24 C16 25 8 25 0 21 C-8 25 -16 25 -25 24 C-20 13 -8 9 0 16 Z", colour, 2.5)


def head(canvas, look, eyes, mouth):
    """Draw a head with hat and goggles. `eyes` and `mouth` are functions that draw the expression."""
    back_hair(canvas, look)
    if look.hair[0] not in ("headscarf", "bob"):
        for side in (-1, 1):
            canvas.circle(side * 43, 6, 9).outlined(look.skin, 3.5)
    shape(canvas, HEAD, look.skin)
    canvas.path(HEAD)
    with canvas.clipped():
        canvas.path("M60 -60 L60 60 L-20 60 C24 50 38 20 30 -40 Z").fill(shade(look.skin), 0.45)
        for side in (-1, 1):
            with canvas.placed(side * 27, 20, stretch=0.7):
                canvas.circle(0, 0, 8).fill(BLUSH[look.skin], 0.75)
            if look.freckles:
                for x, y in ((22, 14), (28, 12), (25, 18)):
                    canvas.circle(side * x, y, 1.5).fill("#C9774A")
        front_hair(canvas, look)
    if look.hat[0] == "visor":  # a visor leaves the top of the head open
        shape(canvas, CROWN, look.hair[1])
        canvas.path("M-30 -44 C-22 -50 -12 -53 -2 -53").stroke("white", 4, 0.6)
    beard(canvas, look)
    mouth(canvas)
    eyes(canvas)
    if look.glasses:
        for x in (-16, 16):
            canvas.circle(x, 6, 13).stroke(look.glasses, 3.5)
        marks(canvas, "M-4 4 C-2 2 2 2 4 4", look.glasses, 3.5)
    wear(canvas, look)
