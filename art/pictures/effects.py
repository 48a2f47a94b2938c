"""Particles and flashes. The white ones are there to be tinted; what has an ink line belongs to the drawn world of the players."""

import math

from .atlas import picture
from .motifs import bolt, bubble, cloud, drop, heart, marks, shape, spiral, target
from .palette import light, shade
from .parts import burst, star, star_points

CONFETTI = ("coral", "sun", "mint", "sky", "tangerine", "cream", "violet")


def build(atlas):
    lights(atlas)
    impacts(atlas)
    smoke(atlas)
    pieces(atlas)
    ink(atlas)
    weather(atlas)
    trails()


def lights(atlas):
    """Soft white light: sparks, glows and rings."""

    def spark(canvas):
        canvas.polygon(star_points(32, 32, 31, points=4, inner=0.2)).fill("white")

    atlas.sprite("effects", "spark", 64, 64, spark)

    def flare(canvas):
        canvas.circle(48, 48, 30).fill_round(48, 48, 30, ((0, "white", 1), (0.35, "white", 0.5), (1, "white", 0)))
        canvas.polygon(star_points(48, 48, 47, points=4, inner=0.1)).fill_round(48, 48, 47, ((0, "white", 1), (1, "white", 0.1)))

    atlas.sprite("effects", "flare", 96, 96, flare)

    def glow(canvas):
        canvas.circle(64, 64, 64).fill_round(64, 64, 64, ((0, "white", 1), (0.25, "white", 0.62), (0.55, "white", 0.2), (1, "white", 0)))

    atlas.sprite("effects", "glow", 128, 128, glow)

    def ring(canvas):
        canvas.circle(64, 64, 64).fill_round(
            64, 64, 64, ((0.6, "white", 0), (0.84, "white", 0.5), (0.90, "white", 1), (0.94, "white", 0.4), (1, "white", 0))
        )

    atlas.sprite("effects", "ring", 128, 128, ring)

    atlas.sprite("effects", "dot", 24, 24, lambda canvas: canvas.circle(12, 12, 11.5).fill("white"))

    def shadow(canvas):
        canvas.circle(32, 32, 32).fill_round(32, 32, 32, ((0, "ink", 0.42), (0.7, "ink", 0.34), (1, "ink", 0)))

    atlas.sprite("effects", "ground_shadow", 64, 64, shadow)


def impacts(atlas):
    """The bang of the bat, by how well the ball was met, and its parts for animation."""

    def bang(canvas, outer, inner, core):
        burst(canvas, 96, 96, 79, 44, 11, outer, 9, line=5)
        burst(canvas, 96, 96, 63, 35, 11, inner, 9)
        burst(canvas, 96, 96, 43, 25, 9, core, 29)

    for name, colours in {
        "hit_great": ("tangerine", "sun", "white"),
        "hit_good": ("rival", "sky", "white"),
        "hit_bad": ("stone_deep", "stone", "white"),
        "hit_critical": ("coral", "sun", "white"),
    }.items():
        atlas.sprite("effects", name, 192, 192, lambda canvas: bang(canvas, *colours))
    atlas.sprite("effects", "burst_outer", 144, 144, lambda canvas: burst(canvas, 72, 72, 62, 34, 11, "white", 9))
    for name, colour in (("star_sun", "sun"), ("star_coral", "coral"), ("star_mint", "mint"), ("star_sky", "sky")):

        def flying(canvas):
            star(canvas, 26, 27, 21, colour, 3)
            star(canvas, 26, 27.5, 11, light(colour, 0.5), line=0)

        atlas.sprite("effects", name, 52, 52, flying)

    atlas.sprite("effects", "star_piece", 40, 40, lambda canvas: star(canvas, 20, 21, 16, "white", line=2.5))


def smoke(atlas):
    """Three puffs that are shown one after another as they thin out."""
    lobes = ((0, 0, 26), (-22, 8, 17), (22, 9, 18), (-11, -17, 17), (14, -15, 16), (2, 18, 18))
    for number, (spread, share) in enumerate(((1.0, 1.0), (1.16, 0.74), (1.34, 0.42)), 1):

        def puff(canvas):
            for down, colour in ((3, shade("cream")), (-2, "white")):
                for x, y, radius in lobes:
                    canvas.circle(48 + x * spread, 48 + y * spread + down * share, radius * share).fill(colour)

        atlas.sprite("effects", f"smoke{number}", 96, 96, puff)


def pieces(atlas):
    """Confetti, chips of wood, and what the skills throw about."""
    for colour in CONFETTI:

        def paper(canvas):
            canvas.path("M5 15 L33 9 L35 25 L7 31 Z").fill(colour)
            canvas.path("M5 15 L33 9 L7 31 Z").fill("white", 0.28)

        atlas.sprite("effects", f"confetti_{colour}", 40, 40, paper)
    atlas.sprite(
        "effects", "confetti_curl", 28, 28, lambda canvas: canvas.path("M4 6 C16 0 20 12 12 14 C4 16 10 26 24 22").stroke("white", 4.5)
    )
    atlas.sprite("effects", "wood_chip", 28, 20, lambda canvas: canvas.path("M3 12 L14 3 L25 8 L18 17 Z").outlined("wood", 2.5))

    def piece(name, width, height, draw):
        def centred(canvas):
            with canvas.placed(width / 2, height / 2):
                draw(canvas)

        atlas.sprite("effects", name, width, height, centred)

    piece("bolt_piece", 52, 64, lambda canvas: bolt(canvas, size=0.66))
    piece("heart_piece", 52, 48, lambda canvas: heart(canvas, size=0.5))
    piece("target_piece", 52, 52, lambda canvas: target(canvas, radius=22))
    piece("ink_drop", 48, 56, lambda canvas: drop(canvas, "ink", 0.68))
    piece("glue_drop", 48, 56, lambda canvas: drop(canvas, "sun", 0.68))
    piece("tear_drop", 48, 56, lambda canvas: drop(canvas, "sky", 0.68))
    piece("cloud_piece", 104, 72, lambda canvas: cloud(canvas))
    piece("ice_piece", 48, 48, lambda canvas: shape(canvas, "M-6 -19 L15 -9 L10 15 L-14 17 L-18 -4 Z", "sky_low", 3))
    piece("gust_piece", 56, 56, lambda canvas: spiral(canvas, "white", turns=1.7, radius=20, width=5))

    def boo(canvas):
        bubble(canvas, "white", 0.62)
        marks(canvas, "M-11 -12 L-7 -4 L-3 -12 L1 -4 L5 -12 L9 -4 L13 -12", "coral", 4)

    piece("boo_piece", 64, 52, boo)
    piece("feather", 56, 40, lambda canvas: shape(canvas, "M-24 12 C-16 -12 8 -18 24 -14 C18 4 2 14 -14 10 Z", "white", 2.5))


def ink(atlas):
    """What a prank throws at the strike zone: thick wet ink, with the sky in it."""
    # where it has splashed to: degrees, how far, how wide
    arms = ((8, 30, 0.13), (38, 12, 0.22), (64, 38, 0.10), (90, 58, 0.13), (112, 34, 0.10), (150, 16, 0.24), (186, 40, 0.11), (222, 18, 0.2))
    arms += ((248, 34, 0.10), (283, 14, 0.22), (318, 36, 0.12))
    drops = ((48, 92, 6), (172, 88, 8), (236, 94, 5), (300, 84, 7), (344, 92, 5))

    def at(angle, away):
        return 110 + away * math.cos(angle), 96 + away * math.sin(angle)

    def edge(angle):
        away = 50
        for degrees, far, wide in arms:
            aside = (angle - math.radians(degrees) + math.pi) % math.tau - math.pi
            away += far * math.exp(-((aside / wide) ** 2))
        return at(angle, away)

    def splat(canvas):
        outline = [edge(i * math.tau / 240) for i in range(240)]
        canvas.polygon(outline).stroke("ink", 7).fill_round(96, 80, 96, ((0, "night", 1), (0.5, "ink", 1), (0.85, "ink", 1), (1, "night", 1)))
        for degrees, away, radius in drops:
            x, y = at(math.radians(degrees), away)
            canvas.circle(x, y, radius).fill("ink")
            canvas.circle(x - radius * 0.3, y - radius * 0.3, radius * 0.28).fill("white", 0.9)
        canvas.path("M70 92 C70 66 92 54 116 56 C98 62 86 72 82 92 C80 100 70 100 70 92 Z").fill("white", 0.95)
        canvas.circle(129, 62, 4.5).fill("white", 0.95)
        canvas.path("M96 136 C120 140 142 126 148 104 C154 130 126 152 96 136 Z").fill("rival", 0.75)
        for x, low, high in ((107, 178, 158), (84, 150, 138), (129, 152, 142)):
            canvas.line((x, low), (x, high)).stroke("white", 3.2, 0.8)

    atlas.sprite("effects", "ink_splat", 220, 220, splat)


def weather(atlas):
    """What drifts through the parks."""

    def flake(canvas):
        for turn in range(0, 180, 60):
            with canvas.placed(16, 16, turn):
                canvas.path("M-13 0 L13 0 M-9 -4 L-6 0 L-9 4 M9 -4 L6 0 L9 4").stroke("white", 2.6)

    atlas.sprite("effects", "snowflake", 32, 32, flake)
    atlas.sprite("effects", "petal", 28, 20, lambda canvas: shape(canvas, "M3 12 C5 2 17 1 25 6 C19 15 10 18 3 12 Z", "white", 2))

    def maple(canvas):
        canvas.path(
            "M0 -1 L.2 -.62 L.42 -.74 L.32 -.2 L.56 -.44 L.64 -.28 L.95 -.34 L.84 -.02 L.98 .08 L.5 .44 L.56 .64 L.07 .56 L.07 1 L-.07 1 "
            "L-.07 .56 L-.56 .64 L-.5 .44 L-.98 .08 L-.84 -.02 L-.95 -.34 L-.64 -.28 L-.56 -.44 L-.32 -.2 L-.42 -.74 L-.2 -.62 Z",
            18,
            18,
            16,
        )
        canvas.fill("white")

    atlas.sprite("effects", "maple_leaf", 36, 36, maple)


def trails():
    """Ribbons: the head is at the right, the width runs from edge to edge."""

    def ribbon(path, bands):
        def draw(canvas):
            for thickness, colour, strength in bands:
                canvas.box(0, 32 - thickness, 256, thickness * 2).fill_across(colour, colour, 0, 256, 0, strength)

        picture(f"Texture/Effect/{path}", 256, 64, draw)

    ribbon("Trail_Swing", ((31, "tangerine", 1), (23, "sun", 1), (13, "cream", 1)))
    ribbon("Trail_Hit", ((31, "tangerine", 1), (21, "sun", 1), (10, "white", 1)))
    ribbon("Trail_Ball", ((24, "white", 0.35), (15, "white", 0.6), (7, "white", 1)))
    ribbon("Trail_Flame", ((31, "coral", 0.6), (23, "tangerine", 0.9), (13, "sun", 1), (5, "white", 1)))
    ribbon("Trail_Water", ((31, "rival", 0.5), (22, "sky", 0.9), (11, "sky_low", 1)))
    ribbon("Trail_Leaf", ((31, "leaf", 0.5), (22, "mint", 0.9), (11, "white", 0.9)))
    ribbon("Trail_Night", ((31, "night", 0.8), (22, "violet", 0.9), (9, "cream", 1)))

    def rainbow(canvas):
        for band, colour in enumerate(("coral", "tangerine", "sun", "mint", "sky", "rival", "violet")):
            canvas.box(0, 4 + band * 8, 256, 8.5).fill_across(colour, colour, 0, 256, 0, 0.95)

    picture("Texture/Effect/Trail_Rainbow", 256, 64, rainbow)
