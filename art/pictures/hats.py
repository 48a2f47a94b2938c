"""Hats of the batters with goggles on them, for flat heads."""
from .motifs import shape
from .palette import light, shade

DOME = "M-45 -14 C-46 -50 -22 -60 0 -60 C22 -60 46 -50 45 -14 C24 -22 -24 -22 -45 -14 Z"
BRIM = "M-48 -12 C-30 -26 30 -26 48 -12 C52 -4 44 -1 36 -5 C16 -13 -16 -13 -36 -5 C-44 -1 -52 -4 -48 -12 Z"


def gleam(canvas, colour):
    canvas.path("M-36 -48 C-26 -56 -14 -58 -4 -58").stroke(light(colour, 0.5), 4)


def dome(canvas, colour, strap):
    """Draw the crown of a hat with the strap of the goggles."""
    shape(canvas, DOME, colour)
    canvas.path(DOME)
    with canvas.clipped():
        canvas.path("M-60 -34 C-20 -44 20 -44 60 -34 L60 -25 C20 -35 -20 -35 -60 -25 Z").fill(strap)
        gleam(canvas, colour)


def cap(canvas, colour, trim, strap):
    dome(canvas, colour, strap)
    shape(canvas, BRIM, trim)


def backwards(canvas, colour, trim, strap):
    dome(canvas, colour, strap)
    shape(canvas, "M-46 -15 C-24 -23 24 -23 46 -15 L45 -8 C24 -16 -24 -16 -45 -8 Z", trim, 3)


def beanie(canvas, colour, trim, strap):
    canvas.circle(0, -64, 9).outlined(trim, 3)
    dome(canvas, colour, strap)
    shape(canvas, "M-48 -20 C-24 -30 24 -30 48 -20 L47 -5 C24 -15 -24 -15 -47 -5 Z", trim)
    for x in range(-36, 37, 12):
        canvas.line((x, -21 + abs(x) * 0.12), (x, -14 + abs(x) * 0.12)).stroke(shade(trim), 3)


def visor(canvas, colour, trim, strap):
    shape(canvas, "M-46 -20 C-24 -30 24 -30 46 -20 L46 -30 C24 -42 -24 -42 -46 -30 Z", colour)
    shape(canvas, BRIM, trim)


def straw(canvas, colour, trim, strap):
    dome(canvas, colour, trim)
    shape(canvas, "M0 -30 C40 -30 74 -20 74 -11 C74 -4 40 -11 0 -11 C-40 -11 -74 -4 -74 -11 C-74 -20 -40 -30 0 -30 Z", colour)
    canvas.path("M-56 -17 C-30 -23 30 -23 56 -17").stroke(shade(colour), 3, dash=(8, 8))


def bandana(canvas, colour, trim, strap):
    shape(canvas, "M42 -22 L62 -32 L58 -18 L66 -8 L46 -12 Z", colour, 3)
    dome(canvas, colour, strap)
    canvas.path("M-44 -15 C-24 -22 24 -22 44 -15").stroke(trim, 4)
    for x, y in ((-28, -44), (28, -46), (0, -54)):
        canvas.circle(x, y, 3).fill(trim)


SHAPES = {hat.__name__: hat for hat in (cap, backwards, beanie, visor, straw, bandana)}


def wear(canvas, look):
    hat, colour, trim = look.hat
    rim, lens, strap = look.goggles
    SHAPES[hat](canvas, colour, trim, strap)
    height = {"straw": -45, "beanie": -41, "visor": -37}.get(hat, -37)
    for x in (-15, 15):
        canvas.circle(x, height, 13.5).outlined(rim, 3)
        canvas.circle(x, height, 9.5).fill(lens)
        canvas.circle(x - 3.5, height - 4, 3).fill("white", 0.85)
