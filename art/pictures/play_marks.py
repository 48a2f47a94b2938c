"""Sprites over the batting view: strike zone, cursors, timing gauge, duel bar and boost."""
import math

from .lettering import write
from .motifs import BAT
from .palette import light, shade
from .parts import baseball, disc, pinwheel, slab, slab_reach
from .signs import bolt, stroke_sign

PLAYER_COLOURS = {"red": "coral", "yellow": "sun", "green": "mint", "blue": "rival"}


def build(atlas):
    strike_zone(atlas)
    hit_cursor(atlas)
    arrival_marks(atlas)
    timing_gauge(atlas)
    tug_of_war(atlas)
    royale(atlas)
    direction_marks(atlas)
    atlas.sprite("play", "call_balloon", 220, 260, call_balloon)
    for name, radius, line in (("pinwheel", 38, 4), ("pinwheel_S", 16, 2), ("pinwheel_L", 170, 6)):
        atlas.sprite(
            "play", name, 2 * radius, 2 * radius, lambda canvas: pinwheel(canvas, radius, radius, radius * 0.96, line=line), line + 2
        )


def call_balloon(canvas):
    """Draw a balloon that carries a word on two ropes."""
    skin = "M0 -1 C.62 -1 .98 -.62 .98 -.12 C.98 .36 .52 .66 .24 .98 L-.24 .98 C-.52 .66 -.98 .36 -.98 -.12 C-.98 -.62 -.62 -1 0 -1 Z"
    with canvas.placed(110, 104):
        for side in (-1, 1):
            canvas.line((side * 20, 84), (side * 88, 150)).stroke("ink", 9).stroke("cream", 3.5)
        canvas.path(skin, 0, 0, 92).stroke("ink", 11).fill("cream")
        canvas.path(skin, 0, 0, 92)
        with canvas.clipped():
            for left, right in ((-1.2, -0.66), (-0.24, 0.24), (0.66, 1.2)):
                down = [(-92 + 184 * step / 12, 96 * math.sin(math.pi * (step / 12) ** 0.85) ** 0.7) for step in range(13)]
                canvas.polygon([(left * wide, y) for y, wide in down] + [(right * wide, y) for y, wide in reversed(down)]).fill("coral")
            canvas.box(23, -98, 90, 200).fill("ink", 0.13)
            canvas.circle(-43, -46, 20).fill("white", 0.55)
        canvas.box(-21, 82, 42, 13, 5).stroke("ink", 8).fill("sun")


def strike_zone(atlas):
    """Draw four brackets. The empty edges between them stretch."""

    def zone(canvas):
        for colour, width in (("ink", 13), ("white", 7)):
            for x, y, right, down in ((0, 0, 1, 1), (120, 0, -1, 1), (0, 120, 1, -1), (120, 120, -1, -1)):
                canvas.line((x, y + down * 44), (x, y + down * 14))
                canvas.pen.curve_to(x, y + down * 4, x + right * 4, y, x + right * 14, y)
                canvas.pen.line_to(x + right * 44, y)
                canvas.stroke(colour, width, 0.95)

    atlas.sprite("play", "strike_zone", 120, 120, zone, 8, corner=52)


def hit_cursor(atlas):
    """Draw the cursors of the bat. The circle is as wide as its widget, because the game scales it to the reach of the bat."""

    def ring(colour, glow):
        def draw(canvas):
            canvas.circle(80, 80, 76).fill(glow, 0.16)
            canvas.circle(80, 80, 74.5).stroke("ink", 11, 0.9).stroke(colour, 5)
            for turn in range(0, 360, 90):
                with canvas.placed(80, 80, turn):
                    canvas.line((62, 0), (70, 0)).stroke("ink", 11, 0.9).stroke(colour, 5)

        return draw

    atlas.sprite("play", "hit_circle", 160, 160, ring("white", "white"))
    atlas.sprite("play", "hit_circle_big", 160, 160, ring("sun", "tangerine"))

    def bat(colour, alpha):
        def draw(canvas):
            with canvas.group(alpha):
                canvas.path(BAT, 80, 24, 78).stroke("ink", 8).fill(colour)

        return draw

    atlas.sprite("play", "hit_bat", 160, 48, bat("cream", 0.8))
    atlas.sprite("play", "hit_bat_critical", 160, 48, bat("sun", 1))

    def missed(canvas):
        canvas.circle(80, 80, 74).stroke("ink", 11, 0.7).stroke("stone", 5)
        for width, colour in ((22, "ink"), (13, "coral")):
            stroke_sign(canvas, "close", 80, 80, 40, colour, width)

    atlas.sprite("play", "hit_miss", 160, 160, missed)


def arrival_marks(atlas):
    """Draw the marks where the pitch will cross the plate, where it did, and for the decoys of the phantom pitch."""

    def target(canvas):
        """Draw a mark that is visible on grass, clay and the bat, and through which the ball is visible."""
        canvas.circle(28, 28, 21).fill("sun", 0.75).stroke("ink", 14).stroke("sun", 9.5)
        canvas.circle(28, 28, 6).outlined("sun", 3)

    atlas.sprite("play", "ball_point", 56, 56, target, 2)

    def way(canvas):
        for colour, width in (("ink", 21), ("white", 13)):
            stroke_sign(canvas, "arrow", 40, 40, 32, colour, width)

    atlas.sprite("play", "way_arrow", 80, 80, way, 2)

    def phantom(canvas):
        """Draw a flying ghost, lit from the left, with its tail behind and above it."""
        body = (
            "M-25 4 C-27 22 -15 31 0 31 C16 31 27 21 25 4 C24 -9 16 -16 14 -26 C12 -35 17 -43 26 -46 "
            "C12 -52 -3 -46 -9 -34 C-14 -24 -23 -13 -25 4 Z"
        )
        with canvas.placed(36, 60):
            canvas.path(body).stroke("ink", 7).fill("white")
            with canvas.clipped():
                canvas.box(-40, -60, 80, 100).fill_round(-10, -4, 46, ((0.3, "stone_deep", 0), (0.75, "stone_deep", 0.4), (1, "stone_deep", 1)))
                canvas.path("M-19 2 C-19 -10 -10 -20 -6 -30 C-8 -18 -13 -8 -13 2 C-13 9 -19 9 -19 2 Z").fill("white", 0.9)
                canvas.circle(-14, 15, 2.6).fill("white", 0.9)
            for x in (-9, 11):
                with canvas.placed(x, 3, stretch=1.5):
                    canvas.circle(0, 0, 5.4).fill("ink")
                    canvas.circle(-1.7, -1.7, 1.8).fill("white")
            with canvas.placed(1, 19, stretch=1.3):
                canvas.circle(0, 0, 5).fill("ink")

    atlas.sprite("play", "phantom_point", 72, 96, phantom, 2)

    def crossed(canvas):
        baseball(canvas, 20, 20, 18)

    atlas.sprite("play", "ball_point_info", 40, 40, crossed, 4)
    atlas.sprite("play", "press_ring", 96, 96, lambda canvas: canvas.circle(48, 48, 40).fill("white", 0.16).stroke("white", 6, 0.8))

    def pitch_plate(canvas):
        slab(canvas, 0, 0, 52, 42, 21, "night", lip=4, line=3, gleam=False)

    atlas.sprite("play", "pitch_plate", 52, 42, pitch_plate, slab_reach(4, 3), corner=(24, 18, 24, 18))


def timing_gauge(atlas):
    """Draw 200 units from much too early to much too late, with a raised middle for good timing."""

    def gauge(canvas):
        canvas.box(-14, 5, 228, 26, 13).fill("ink")
        canvas.box(44, -1, 112, 38, 15).fill("ink")
        canvas.box(-10, 9, 220, 18, 9).fill("sky")
        with canvas.clipped():
            canvas.box(100, 0, 120, 40).fill("coral")
        canvas.box(48, 3, 104, 30, 11).fill("mint")
        with canvas.clipped():
            canvas.box(48, 26, 104, 10).fill(shade("mint"))
            canvas.box(82, 0, 36, 40).fill("sun")
            canvas.box(82, 26, 36, 10).fill(shade("sun"))
            canvas.box(48, 7, 104, 4).fill("white", 0.4)

    atlas.sprite("play", "timing_gauge", 200, 36, gauge, (16, 2, 16, 4))

    def needle(canvas):
        for colour, width in (("ink", 9), ("white", 2)):
            canvas.path("M0 0 L28 0 L14 22 Z").stroke(colour, width).fill(colour)
            canvas.line((14, 18), (14, 48)).stroke(colour, width + 3)

    atlas.sprite("play", "timing_needle", 28, 54, needle, 6)
    for name, colour in (("early", "sky"), ("good", "sun"), ("late", "coral")):

        def glow(canvas):
            with canvas.placed(50, 30, stretch=0.6):
                canvas.circle(0, 0, 50).fill_round(0, 0, 50, ((0, "white", 0.9), (0.3, colour, 0.7), (1, colour, 0)))

        atlas.sprite("play", f"timing_glow_{name}", 100, 60, glow)


def tug_of_war(atlas):
    """Draw the duel's bar: orange from the left for the player, blue from the right for the opponent."""

    def back(canvas):
        canvas.box(-5, 1, 62, 54, 27).fill("ink", 0.3)
        canvas.box(-5, -5, 62, 54, 27).fill("ink")
        canvas.box(0, 0, 52, 44, 22).fill("night")

    atlas.sprite("play", "duel_bar_back", 52, 44, back, (6, 12, 6, 6), corner=(24, 20, 24, 20))
    for name, colour, left in (("duel_bar_own", "tangerine", 0), ("duel_bar_other", "rival", -28)):

        def side(canvas):
            canvas.box(left, 0, 80, 44, 22)
            with canvas.clipped():
                canvas.box(0, 0, 52, 44).fill(shade(colour))
                canvas.box(0, 0, 52, 36).fill(colour)
                canvas.box(0, 6, 52, 5).fill(light(colour, 0.45))

        atlas.sprite("play", name, 52, 44, side, corner=(24, 20, 2, 20) if left == 0 else (2, 20, 24, 20))

    def boost(canvas):
        with canvas.placed(32, 36, scale=33):
            canvas.path("M.2 -1 L-.66 .2 L-.1 .2 L-.26 1 L.66 -.26 L.1 -.26 Z").stroke("ink", 0.32)
            bolt(canvas, "sun")
            canvas.path("M.10 -.72 L-.40 .02 L-.22 .02 L.16 -.5 Z").fill("white", 0.6)

    atlas.sprite("play", "boost_bolt", 64, 72, boost, 4)


def royale(atlas):
    """Draw rings for photos, bars, and flags for batted balls, in the colours of four players."""
    for name, colour in PLAYER_COLOURS.items():

        def photo(canvas):
            disc(canvas, 46, 46, 46, colour)
            with canvas.cutting():
                canvas.circle(46, 46, 39).fill("ink")
            canvas.circle(46, 46, 40).stroke("ink", 3)

        atlas.sprite("play", f"br_photo_{name}", 92, 92, photo, (4, 14, 4, 4))

        def gauge(canvas):
            canvas.box(0, 0, 32, 24, 12).fill(shade(colour))
            with canvas.clipped():
                canvas.box(0, -4, 32, 24, 12).fill(colour)
            canvas.box(8, 4, 16, 4, 2).fill(light(colour, 0.5))

        atlas.sprite("play", f"br_gauge_{name}", 32, 24, gauge, corner=(14, 10, 14, 10))

        def cursor(canvas):
            canvas.path("M2 0 L50 0 L26 34 Z").stroke("ink", 14).stroke(colour, 5).fill(colour)
            canvas.path("M8 0 L44 0 L38 8 L14 8 Z").fill(light(colour, 0.5))

        atlas.sprite("play", f"br_ballcursor_{name}", 52, 36, cursor, 6)

        def name_bar(canvas):
            canvas.box(-3, -3, 46, 38, 16).fill("ink")
            canvas.box(0, 0, 40, 32, 13).fill(shade(colour))
            canvas.box(0, 0, 40, 27, 13).fill(colour)

        atlas.sprite("play", f"br_ballnamebar_{name}", 40, 32, name_bar, 4, corner=(18, 14, 18, 14))
    for place, colour in ((1, "gold"), (2, "silver"), (3, "bronze"), (4, "stone")):

        def badge(canvas):
            disc(canvas, 22, 22, 22, colour, lip=4, shadow=False)
            write(canvas, str(place), 22, 22, 22, "ink")

        atlas.sprite("play", f"br_ranking_nums{place}", 44, 44, badge, (4, 8, 4, 4))


def direction_marks(atlas):
    """Draw the park from above. Parts of the outfield turn from green to yellow after a home run, and also get a ball."""
    wide, high, wall, infield = 72, 52, 50, 21

    def sector(canvas, start, end, inner, outer):
        canvas.pen.new_path()
        canvas.pen.arc(wide / 2, high, outer, math.radians(start - 90), math.radians(end - 90))
        canvas.pen.arc_negative(wide / 2, high, inner, math.radians(end - 90), math.radians(start - 90))
        canvas.pen.close_path()
        return canvas

    def ground(canvas):
        sector(canvas, -45, 45, 0, wall).stroke("ink", 9).fill("ink")
        sector(canvas, -45, 45, 0, infield - 2).fill("clay_light")
        with canvas.placed(wide / 2, high - 10, 45):
            canvas.box(-4.5, -4.5, 9, 9).fill("white")

    atlas.sprite("play", "field_ground", wide, high, ground, (4, 6, 4, 4))
    for i, name in enumerate(("left", "centre", "right")):
        for state, colour in (("off", "grass_deep"), ("on", "sun"), ("called", "coral")):

            def draw(canvas):
                start = -45 + 30 * i
                sector(canvas, start + (1.6 if i else 0), start + 30 - (1.6 if i < 2 else 0), infield, wall).fill(shade(colour))
                sector(canvas, start + (1.6 if i else 0), start + 30 - (1.6 if i < 2 else 0), infield + 5, wall).fill(colour)
                if state == "on":
                    way = math.radians(start + 15)
                    ball = (wide / 2 + 38 * math.sin(way), high - 38 * math.cos(way))
                    canvas.circle(*ball, 6.5).fill("ink")
                    canvas.circle(*ball, 4.5).fill("white")

            atlas.sprite("play", f"field_{name}_{state}", wide, high, draw, (4, 6, 4, 4))
