"""Particles and flashes. The game tints the white ones. Those with an outline belong to the drawn world of the players."""

import math

from .atlas import picture
from .motifs import bolt, bubble, cloud, drop, heart, marks, shape, spiral, target
from .palette import light, shade
from .parts import baseball, burst, star, star_points

CONFETTI = ("coral", "sun", "mint", "sky", "tangerine", "cream", "violet")


def build(atlas):
    lights(atlas)
    impacts(atlas)
    smoke(atlas)
    pieces(atlas)
    ink(atlas)
    frames(atlas)
    weather(atlas)
    trails()


def lights(atlas):
    """Draw soft white light: sparks, glows and rings."""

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
    """Draw the impact on the bat, for different qualities of a hit, and its parts for animations."""

    def blast(canvas, reach, colour, turn, line=0.0):
        """Draw long and short points in turn, so that it looks like a burst and not like a badge."""
        outline = []
        for i in range(28):
            angle = math.tau * i / 28 + math.radians(turn)
            away = reach * (0.47, 1.0, 0.5, 0.72)[i % 4] * (1 + 0.09 * math.sin(i * 2.3))
            outline.append((96 + away * math.cos(angle), 96 + away * math.sin(angle)))
        canvas.polygon(outline)
        if line:
            canvas.stroke("ink", line * 2)
        canvas.fill(colour)

    def bang(canvas, outer, inner, core):
        blast(canvas, 84, outer, 9, line=3.6)
        blast(canvas, 66, inner, 9)
        blast(canvas, 45, core, 9)

    for name, colours in {
        "hit_great": ("tangerine", "sun", "white"),
        "hit_good": ("rival", "sky", "white"),
        "hit_bad": ("stone_deep", "stone", "white"),
        "hit_critical": ("coral", "sun", "white"),
    }.items():
        atlas.sprite("effects", name, 192, 192, lambda canvas: bang(canvas, *colours))

    def homerun(canvas):
        """Draw the same impact in a larger size, because it fills half the picture."""
        with canvas.placed(scale=1.5):
            bang(canvas, "coral", "sun", "white")

    atlas.sprite("effects", "hit_home_run", 288, 288, homerun)
    atlas.sprite("effects", "home_run_ball", 84, 84, lambda canvas: baseball(canvas, 42, 42, 37, line=4.6))
    atlas.sprite("effects", "burst_outer", 144, 144, lambda canvas: burst(canvas, 72, 72, 62, 34, 11, "white", 9))
    for name, colour in (("star_sun", "sun"), ("star_coral", "coral"), ("star_mint", "mint"), ("star_sky", "sky")):

        def flying(canvas):
            star(canvas, 26, 27, 21, colour, 3)
            star(canvas, 26, 27.5, 11, light(colour, 0.5), line=0)

        atlas.sprite("effects", name, 52, 52, flying)

    atlas.sprite("effects", "star_piece", 40, 40, lambda canvas: star(canvas, 20, 21, 16, "white", line=2.5))


def smoke(atlas):
    """Draw three different puffs, so that neighbours don't look alike."""
    lobes = ((0, 0, 26), (-22, 8, 17), (22, 9, 18), (-11, -17, 17), (14, -15, 16), (2, 18, 18))
    for number in range(3):

        def puff(canvas):
            turn = math.radians(100 * number)
            for down, colour in ((3, shade("cream")), (-2, "white")):
                for x, y, radius in lobes:
                    across, along = x * math.cos(turn) - y * math.sin(turn), x * math.sin(turn) + y * math.cos(turn)
                    canvas.circle(48 + across, 48 + along + down, radius).fill(colour)

        atlas.sprite("effects", f"smoke{number + 1}", 96, 96, puff)


def pieces(atlas):
    """Draw confetti, chips of wood, and the particles of skills."""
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
    """Draw the ink that a prank throws at the strike zone: a large splash and a small one."""

    def splash(canvas, x, y, body, arms, runs, drops):
        """Draw ink that runs down and reflects the sky.

        arms: (degrees, length, width). runs: (horizontal offset, length, width).
        drops: (degrees, distance from the middle, radius).
        """

        def edge(angle):
            away = body * (1 + 0.07 * math.sin(2 * angle + 1) + 0.04 * math.sin(5 * angle))
            for degrees, far, wide in arms:
                aside = (angle - math.radians(degrees) + math.pi) % math.tau - math.pi
                away += far * math.exp(-((aside / wide) ** 2))
            return x + away * math.cos(angle), y + away * math.sin(angle)

        outline = [edge(i * math.tau / 360) for i in range(360)]
        for aside, length, width in runs:
            low = y + body * 0.6 + length
            canvas.line((x + aside, y), (x + aside, low)).stroke("ink", width)
            canvas.circle(x + aside, low, width * 0.72).fill("ink")
            # the curve between the splash and the ink that runs down
            flare = f"M{-width * 1.5} 0 C{-width * 0.5} {width} {-width * 0.5} {width * 1.6} {-width * 0.45} {width * 2.4} "
            flare += f"L{width * 0.45} {width * 2.4} C{width * 0.5} {width * 1.6} {width * 0.5} {width} {width * 1.5} 0 Z"
            canvas.path(flare, x + aside, y + math.sqrt(max(0, body**2 - aside**2)) * 0.82).fill("ink")
        canvas.polygon(outline).stroke("ink", 5)
        canvas.fill_round(x - body * 0.3, y - body * 0.4, body * 1.9, ((0, "night", 1), (0.45, "ink", 1), (1, "ink", 1)))
        for degrees, away, radius in drops:
            angle = math.radians(degrees)
            with canvas.placed(x + away * math.cos(angle), y + away * math.sin(angle), degrees, stretch=0.78):
                canvas.circle(0, 0, radius).fill("ink")
            if radius > 5:
                left, up = x + away * math.cos(angle) - radius * 0.3, y + away * math.sin(angle) - radius * 0.3
                canvas.circle(left, up, radius * 0.26).fill("white", 0.9)
        with canvas.placed(x, y, scale=body / 50):
            canvas.path("M-38 -2 C-38 -27 -17 -40 8 -37 C-10 -31 -21 -22 -26 -3 C-28 5 -38 6 -38 -2 Z").fill("white", 0.95)
            canvas.circle(19, -32, 3.8).fill("white", 0.95)
            canvas.path("M-12 37 C14 42 36 28 41 5 C48 31 20 54 -12 37 Z").fill("rival", 0.7)
        for aside, length, width in runs:
            low = y + body * 0.6 + length
            canvas.line((x + aside - width * 0.16, low - length * 0.3), (x + aside - width * 0.16, low)).stroke("white", width * 0.22, 0.85)

    def large(canvas):
        arms = ((12, 34, 0.15), (47, 16, 0.3), (163, 22, 0.26), (196, 46, 0.1), (223, 20, 0.2), (262, 30, 0.13), (300, 24, 0.24), (333, 52, 0.1))
        drops = ((333, 148, 8), (338, 166, 4), (196, 136, 6), (262, 118, 7), (14, 126, 5), (288, 122, 4), (226, 122, 5), (150, 112, 7))
        splash(canvas, 168, 142, 76, arms, ((-34, 58, 13), (6, 104, 17), (39, 38, 11)), drops)

    def small(canvas):
        arms = ((24, 24, 0.2), (150, 14, 0.34), (205, 26, 0.15), (278, 22, 0.2), (322, 12, 0.3))
        splash(canvas, 74, 66, 34, arms, ((7, 42, 10),), ((24, 66, 5), (205, 68, 4), (282, 64, 4)))

    atlas.sprite("effects", "ink_splat", 340, 340, large)
    atlas.sprite("effects", "ink_blot", 150, 150, small)


def frames(atlas):
    """Draw the honey and ice that pranks hang over the strike zone. The middle stays free for the ball."""
    width, height = 330, 360

    def hanging(canvas, runs, end, upper, lower):
        """Draw the hanging part. runs: (x, length). end: function that draws the end of a run, from right to left."""
        edge = "M2 22 C2 6 12 2 26 2 L304 2 C318 2 328 6 328 22 "
        before = 328
        for x, length in reversed(runs):
            half = 9 + length * 0.035
            if before < 328:
                edge += f"C{before} 22 {x + half} 22 {x + half} 34 "
            edge += end(x, half, length)
            before = x - half
        canvas.path(edge + "L2 30 Z").stroke("ink", 6).fill_down(upper, lower, 0, 190)
        for x, length in runs:
            canvas.line((x - 3.5, length * 0.4), (x - 3.5, length * 0.64)).stroke("white", 4, 0.85)
        canvas.line((24, 12), (120, 12)).stroke("white", 4.5, 0.85)

    def fallen(canvas, colour):
        heap = "M4 354 C2 326 26 322 44 330 C60 312 92 314 104 332 C124 338 128 354 120 356 L10 356 Z"
        for place in ({}, {"x": width, "mirror": True}):
            canvas.path(heap, **place).stroke("ink", 6).fill(colour)
        canvas.line((40, 338), (66, 334)).stroke("white", 4, 0.85)

    def drip(x, half, length):
        right, left, low = x + half, x - half, length + half * 1.7
        return f"L{right} 40 C{right - 3} {length * 0.6} {right} {length} {right} {length} C{right} {low} {left} {low} {left} {length} L{left} 34 "

    def icicle(x, half, length):
        right, left, tip = x + half, x - half, length + 22
        return f"L{right} 34 C{x + half * 0.7} {length * 0.5} {x + 5} {length} {x} {tip} C{x - 5} {length} {x - half * 0.7} {length * 0.5} {left} 34 "

    def honey(canvas):
        runs = ((18, 118), (58, 70), (92, 176), (130, 68), (166, 98), (202, 70), (238, 136), (276, 72), (312, 150))
        hanging(canvas, runs, drip, "FFE27A", "FFB01F")
        fallen(canvas, "FFB01F")

    def frost(canvas):
        runs = ((18, 130), (54, 62), (90, 104), (127, 56), (164, 150), (201, 62), (238, 100), (275, 54), (312, 160))
        hanging(canvas, runs, icicle, "white", "8FD8F5")
        fallen(canvas, "white")

    atlas.sprite("effects", "honey_frame", width, height, honey)
    atlas.sprite("effects", "frost_frame", width, height, frost)


def weather(atlas):
    """Draw what drifts through the parks: snowflakes, petals and leaves."""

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
    """Draw the ribbons behind moving things. Their head is at the right, and they are as wide as the picture is high."""

    def ribbon(path, bands):
        def draw(canvas):
            for thickness, colour, strength in bands:
                canvas.box(0, 32 - thickness, 256, thickness * 2).fill_across(colour, colour, 0, 256, 0, strength)

        picture(f"Texture/Effect/{path}", 256, 64, draw)

    ribbon("Trail_Swing", ((31, "tangerine", 1), (23, "sun", 1), (13, "cream", 1)))
    ribbon("Trail_Hit", ((31, "tangerine", 1), (28, "sun", 1), (22, "cream", 1), (14, "white", 1)))
    ribbon("Trail_Ball", ((24, "white", 0.35), (15, "white", 0.6), (7, "white", 1)))
    ribbon("Trail_Flame", ((31, "coral", 0.6), (23, "tangerine", 0.9), (13, "sun", 1), (5, "white", 1)))
    ribbon("Trail_Water", ((31, "rival", 0.5), (22, "sky", 0.9), (11, "sky_low", 1)))
    ribbon("Trail_Leaf", ((31, "leaf", 0.5), (22, "mint", 0.9), (11, "white", 0.9)))
    ribbon("Trail_Night", ((31, "night", 0.8), (22, "violet", 0.9), (9, "cream", 1)))

    def rainbow(canvas):
        for band, colour in enumerate(("coral", "tangerine", "sun", "mint", "sky", "rival", "violet")):
            canvas.box(0, 4 + band * 8, 256, 8.5).fill_across(colour, colour, 0, 256, 0, 0.95)

    picture("Texture/Effect/Trail_Rainbow", 256, 64, rainbow)
