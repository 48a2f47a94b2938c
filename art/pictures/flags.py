"""Flags of the world in simple shapes, from the patterns in flag_patterns.txt."""
from pathlib import Path

from .atlas import picture
from .parts import star_points

WIDTH, HEIGHT = 150, 100
PATTERNS = Path(__file__).with_name("flag_patterns.txt")


def build(atlas):
    for line in PATTERNS.read_text().splitlines():
        if line and not line.startswith("#"):
            code, layers = line.split(":")
            picture(f"Texture/WorldFlags/{code}", 120, 82, lambda canvas: flag(canvas, layers))


def flag(canvas, layers):
    """Draw a flag with round corners and an outline."""
    with canvas.placed(4, 4, scale=112 / WIDTH):
        canvas.box(0, 0, WIDTH, HEIGHT, 11).stroke("ink", 10)
        with canvas.clipped():
            for layer in layers.split(";"):
                kind, *words = layer.split()
                LAYERS[kind](canvas, *(word if kind in STRIPES or is_colour(word) else float(word) for word in words))


def is_colour(word):
    return len(word) == 6 and "." not in word and not word.startswith("-")


def stripes(canvas, colours, upright):
    shares = [(f"#{word.split('*')[0]}", float(word.split("*")[1]) if "*" in word else 1.0) for word in colours]
    length = WIDTH if upright else HEIGHT
    place = 0.0
    for colour, share in shares:
        thickness = length * share / sum(share for _, share in shares)
        canvas.box(*((place, 0, WIDTH - place, HEIGHT) if upright else (0, place, WIDTH, HEIGHT - place))).fill(colour)
        place += thickness


def rows(canvas, *colours):
    stripes(canvas, colours, upright=False)


def columns(canvas, *colours):
    stripes(canvas, colours, upright=True)


def box(canvas, x, y, width, height, colour):
    canvas.box(x, y, width, height).fill(f"#{colour}")


def disc(canvas, x, y, radius, colour):
    canvas.circle(x, y, radius).fill(f"#{colour}")


def ring(canvas, x, y, radius, width, colour):
    canvas.circle(x, y, radius - width / 2).stroke(f"#{colour}", width)


def line(canvas, x, y, to_x, to_y, width, colour):
    canvas.line((x, y), (to_x, to_y)).stroke(f"#{colour}", width)


def star(canvas, x, y, radius, colour):
    canvas.polygon(star_points(x, y, radius, inner=0.40)).fill(f"#{colour}")


def sun(canvas, x, y, radius, colour):
    canvas.polygon(star_points(x, y, radius * 1.6, points=12, inner=0.6)).fill(f"#{colour}")


def crescent(canvas, x, y, radius, colour, behind):
    canvas.circle(x, y, radius).fill(f"#{colour}")
    canvas.circle(x + radius * 0.28, y, radius * 0.8).fill(f"#{behind}")


def triangle(canvas, reach, colour):
    """Draw a triangle at the hoist."""
    canvas.polygon([(0, 0), (reach, HEIGHT / 2), (0, HEIGHT)]).fill(f"#{colour}")


def hoist(canvas, reach, colour):
    canvas.polygon([(0, 0), (reach, HEIGHT / 3), (reach, HEIGHT * 2 / 3), (0, HEIGHT)]).fill(f"#{colour}")


def polygon(canvas, *places):
    *numbers, colour = places
    canvas.polygon(list(zip(numbers[::2], numbers[1::2]))).fill(f"#{colour}")


def rhombus(canvas, x, y, width, height, colour):
    canvas.polygon([(x - width, y), (x, y - height), (x + width, y), (x, y + height)]).fill(f"#{colour}")


def nordic(canvas, colour, width):
    canvas.box(52 - width / 2, 0, width, HEIGHT).fill(f"#{colour}")
    canvas.box(0, HEIGHT / 2 - width / 2, WIDTH, width).fill(f"#{colour}")


def plus(canvas, x, y, size, colour):
    canvas.box(x - size * 0.3, y - size, size * 0.6, size * 2).fill(f"#{colour}")
    canvas.box(x - size, y - size * 0.3, size * 2, size * 0.6).fill(f"#{colour}")


def shield(canvas, x, y, size, colour):
    canvas.path("M-.8 -1 L.8 -1 L.8 .1 C.8 .7 .3 .9 0 1.1 C-.3 .9 -.8 .7 -.8 .1 Z", x, y, size).fill(f"#{colour}")


def checks(canvas, x, y, size, colour):
    canvas.box(x, y, size * 5, size * 6, size).fill("white")
    for row in range(6):
        for column in range(5):
            if (row + column) % 2 == 0:
                canvas.box(x + column * size, y + row * size, size, size).fill(f"#{colour}")


def teeth(canvas, x, count, colour):
    """Draw a serrated edge between hoist and fly."""
    step = HEIGHT / count
    for tooth in range(int(count)):
        canvas.polygon([(x, tooth * step), (x + 14, (tooth + 0.5) * step), (x, (tooth + 1) * step)]).fill(f"#{colour}")


def eagle(canvas, x, y, size, colour):
    canvas.path(
        "M0 -.9 L.2 -.6 L.25 -.35 L1 -.75 L.85 0 L.45 .35 L.3 .3 L.2 .6 L.35 .9 L0 .75 L-.35 .9 L-.2 .6 L-.3 .3 L-.45 .35 L-.85 0 "
        "L-1 -.75 L-.25 -.35 L-.2 -.6 Z",
        x,
        y,
        size,
    ).fill(f"#{colour}")


def leaf(canvas, x, y, size, colour):
    canvas.path(
        "M0 -1 L.2 -.62 L.42 -.74 L.32 -.2 L.56 -.44 L.64 -.28 L.95 -.34 L.84 -.02 L.98 .08 L.5 .44 L.56 .64 L.07 .56 L.07 1 L-.07 1 "
        "L-.07 .56 L-.56 .64 L-.5 .44 L-.98 .08 L-.84 -.02 L-.95 -.34 L-.64 -.28 L-.56 -.44 L-.32 -.2 L-.42 -.74 L-.2 -.62 Z",
        x,
        y,
        size,
    )
    canvas.fill(f"#{colour}")


def tree(canvas, x, y, size, colour):
    canvas.path(
        "M0 -1 L.3 -.55 L.18 -.55 L.6 -.05 L.3 -.05 L.95 .6 L.1 .55 L.1 .95 L-.1 .95 L-.1 .55 L-.95 .6 L-.3 -.05 L-.6 -.05 L-.18 -.55 "
        "L-.3 -.55 Z",
        x,
        y,
        size,
    ).fill(f"#{colour}")


def castle(canvas, x, y, colour):
    canvas.path("M-28 0 L-28 -8 L-22 -8 L-18 -22 L-14 -8 L-5 -8 L0 -32 L5 -8 L14 -8 L18 -22 L22 -8 L28 -8 L28 0 Z", x, y).fill(f"#{colour}")


def petals(canvas, x, y, size, colour):
    for petal in range(5):
        with canvas.placed(x, y, petal * 72):
            canvas.path("M0 0 C-.42 -.3 -.4 -.95 .1 -1 C.4 -.7 .3 -.3 0 0 Z", size=size).fill(f"#{colour}")


def hexagram(canvas, x, y, size, colour):
    for turn in (0, 180):
        with canvas.placed(x, y, turn):
            canvas.polygon([(0, -size), (size * 0.87, size / 2), (-size * 0.87, size / 2)]).stroke(f"#{colour}", 4)


def pentagram(canvas, x, y, size, colour):
    points = star_points(x, y, size)[::2]
    canvas.polygon([points[i * 2 % 5] for i in range(5)]).stroke(f"#{colour}", 5)


def arc(canvas, x, y, colour):
    canvas.line((x - 19, y - 4))
    canvas.pen.curve_to(x - 6, y - 10, x + 10, y - 4, x + 18, y + 8)
    canvas.stroke(f"#{colour}", 4)


def stars(canvas, width, height, colour):
    """Draw rows of small stars in the corner."""
    for row in range(5):
        for column in range(6 - row % 2):
            star(canvas, width / 6 * (column + 0.5 + row % 2 * 0.5), height / 5 * (row + 0.5), 4.2, colour)


def taegeuk(canvas, x, y, radius):
    with canvas.placed(x, y, 32):
        canvas.circle(0, 0, radius).fill("#0047A0")
        canvas.path("M-1 0 A0 0 1 180 360 Z", size=radius).fill("#CD2E3A")
        canvas.circle(-radius / 2, 0, radius / 2).fill("#CD2E3A")
        canvas.circle(radius / 2, 0, radius / 2).fill("#0047A0")


def trigrams(canvas):
    """Draw three bars in each corner. Broken bars have a gap."""
    for x, y, turn, broken in ((28, 22, -56, ()), (122, 22, 56, (0, 2)), (28, 78, 56, (1,)), (122, 78, -56, (0, 1, 2))):
        with canvas.placed(x, y, turn):
            for bar in range(3):
                canvas.box(-11, bar * 7 - 9.5, 22, 4.6).fill("#000000")
                if bar in broken:
                    canvas.box(-1.5, bar * 7 - 10, 3, 5.6).fill("white")


def union(canvas, x, y, width, height):
    """Draw three crosses on top of each other."""
    canvas.box(x, y, width, height)
    with canvas.clipped(), canvas.placed(x, y, scale=width / WIDTH):
        canvas.box(0, 0, WIDTH, HEIGHT).fill("#012169")
        for colour, thickness in (("white", 20), ("#C8102E", 7)):
            canvas.line((0, 0), (WIDTH, HEIGHT)).stroke(colour, thickness)
            canvas.line((0, HEIGHT), (WIDTH, 0)).stroke(colour, thickness)
        for colour, thickness in (("white", 33), ("#C8102E", 20)):
            canvas.box(WIDTH / 2 - thickness / 2, 0, thickness, HEIGHT).fill(colour)
            canvas.box(0, HEIGHT / 2 - thickness / 2, WIDTH, thickness).fill(colour)


def pall(canvas):
    """Draw a lying Y from the corners of the hoist to the fly."""
    for colour, thickness in (("white", 34), ("#007749", 20)):
        canvas.line((-10, -8), (58, 50), (170, 50)).stroke(colour, thickness)
        canvas.line((-10, 108), (58, 50)).stroke(colour, thickness)


STRIPES = ("rows", "columns")
SHAPES = (
    rows,
    columns,
    box,
    disc,
    ring,
    line,
    star,
    sun,
    crescent,
    triangle,
    hoist,
    polygon,
    rhombus,
    nordic,
    plus,
    shield,
    checks,
    teeth,
    eagle,
    leaf,
    tree,
    castle,
    petals,
    hexagram,
    pentagram,
    arc,
    stars,
    taegeuk,
    trigrams,
    union,
    pall,
)
LAYERS = {shape.__name__: shape for shape in SHAPES}
