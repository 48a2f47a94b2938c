"""Panels, tiles, ribbons, chips and speech bubbles. The game adds seams with the sprite "seam_stitch", so they never stretch."""
from .palette import light, shade
from .parts import disc, slab, slab_reach

PANELS = {"cream": 32, "night": 32, "white": 28}
TILES = ("cream", "white", "stone", "night", "mint", "sky", "tangerine", "sun", "coral", "rival")


def build(atlas):
    for colour, radius in PANELS.items():
        frame(atlas, f"panel_{colour}", colour, radius, lip=9, line=5, gleam=colour != "night")
    for colour in TILES:
        frame(atlas, f"tile_{colour}", colour, radius=22, lip=7, line=4, gleam=colour != "night")
        frame(atlas, f"ribbon_{colour}", colour, radius=22, lip=8, line=5)
        frame(atlas, f"tag_{colour}", colour, radius=14, lip=4, line=4, gleam=False)
    frame(atlas, "plate_night", "night", radius=34, lip=8, line=5, gleam=False)
    chips(atlas)
    fields(atlas)
    speech(atlas)
    bars(atlas)
    plain_shapes(atlas)


def frame(atlas, name, colour, radius, lip, line, shadow=True, gleam=True):
    side = 2 * radius + 8
    atlas.sprite(
        "ui",
        name,
        side,
        side,
        lambda canvas: slab(canvas, 0, 0, side, side, radius, colour, lip, line, shadow, gleam),
        slab_reach(lip, line, shadow),
        radius + 2,
    )


def chips(atlas):
    """Draw counters of the top bar (44 high), countdowns (36 high) and small counts."""

    def chip(canvas):
        canvas.box(-4, 1, 60, 52, 26).fill("ink", 0.28)
        canvas.box(-4, -4, 60, 52, 26).fill("ink")
        canvas.box(0, 0, 52, 44, 22).fill("night")

    atlas.sprite("ui", "chip_night", 52, 44, chip, (4, 10, 4, 4), corner=(24, 20, 24, 20))

    for colour in ("night", "coral", "mint", "tangerine"):

        def timer(canvas):
            canvas.box(-3, -3, 50, 42, 21).fill("ink")
            canvas.box(0, 0, 44, 36, 18).fill(colour)

        atlas.sprite("ui", f"timer_{colour}", 44, 36, timer, 4, corner=(20, 16, 20, 16))

    for name, colour in (("badge_coral", "coral"), ("badge_mint", "mint"), ("badge_sun", "sun")):

        def badge(canvas):
            canvas.box(-3, -3, 40, 36, 18).fill("ink")
            canvas.box(0, 0, 34, 30, 15).fill(colour)

        atlas.sprite("ui", name, 34, 30, badge, 4, corner=(16, 14, 16, 14))


def fields(atlas):
    for name, line in (("field", "ink"), ("field_active", "tangerine")):

        def field(canvas):
            canvas.box(-4, -4, 56, 70, 24).fill(line)
            canvas.box(0, 0, 48, 62, 20).fill(shade("cream"))
            canvas.box(0, 6, 48, 56, 20).fill("white")

        atlas.sprite("ui", name, 48, 62, field, 4, corner=(22, 22, 22, 26))


def speech(atlas):
    for colour in ("night", "cream"):

        def bubble(canvas):
            canvas.box(-4, 3, 56, 56, 24).fill("ink", 0.28)
            canvas.box(-4, -4, 56, 56, 24).fill("ink")
            canvas.box(0, 0, 48, 48, 20).fill(colour)

        atlas.sprite("ui", f"bubble_{colour}", 48, 48, bubble, (4, 12, 4, 4), corner=22)

        def tail(canvas):
            canvas.path("M-7 0 L15 27 L37 0 Z").fill("ink")
            canvas.path("M0 -4 L15 18 L30 -4 Z").fill(colour)

        atlas.sprite("ui", f"bubble_tail_{colour}", 30, 18, tail, (8, 10, 8, 4))


def bars(atlas):
    def bottom(canvas):
        canvas.box(0, -5, 16, 110).fill("ink")
        canvas.box(0, 0, 16, 110).fill("night")
        canvas.box(0, 0, 16, 5).fill(light("night", 0.25))

    atlas.sprite("ui", "bottom_bar", 16, 102, bottom, (0, 0, 0, 5), corner=(4, 8, 4, 8))

    def place(canvas):
        slab(canvas, 0, 0, 80, 160, 34, "tangerine", lip=0, line=5, shadow=False)

    atlas.sprite("ui", "bottom_place", 80, 100, place, (5, 0, 5, 5), corner=(36, 4, 36, 36))

    def awning(canvas):
        for i, colour in enumerate(("coral", "white")):
            canvas.path(f"M{i * 34} -3 L{i * 34 + 34} -3 L{i * 34 + 34} 17 A{i * 34 + 17} 17 17 0 180 Z").outlined(colour, 2.5)
        for i in (0, 1):
            canvas.box(i * 34, 0, 34, 7).fill("ink", 0.14)

    atlas.sprite("ui", "awning", 68, 38, awning)


def plain_shapes(atlas):
    """Draw white shapes that the game tints: fills, dimmers, stitches and page marks."""
    atlas.sprite("ui", "white", 8, 8, lambda canvas: canvas.box(0, 0, 8, 8).fill("white"), corner=2)
    atlas.sprite("ui", "seam_stitch", 14, 4, lambda canvas: canvas.box(0.5, 0.5, 13, 3, 1.5).fill("white"))
    atlas.sprite("ui", "box_small_white", 28, 28, lambda canvas: canvas.box(0, 0, 28, 28, 10).fill("white"), corner=12)
    atlas.sprite(  # the transparent rim keeps the edge soft when the sprite is rotated
        "ui", "box_line_white", 48, 48, lambda canvas: canvas.box(2, 2, 44, 44, 18).stroke("white", 4), 2, corner=22)
    atlas.sprite("ui", "circle_white", 64, 64, lambda canvas: canvas.circle(32, 32, 32).fill("white"))
    for name, radius, colour in (("page_mark", 6, "white"), ("page_mark_open", 8, "sun")):
        atlas.sprite("ui", name, 16, 16, lambda canvas: disc(canvas, 8, 8, radius, colour, line=3, lip=0, shadow=False), 4)
    for colour in ("tangerine", "rival", "stone", "sun", "night"):

        def photo(canvas):
            disc(canvas, 56, 56, 56, colour)
            with canvas.cutting():
                canvas.circle(56, 56, 49).fill("ink")
            canvas.circle(56, 56, 50).stroke("ink", 3)

        atlas.sprite("ui", f"photo_ring_{colour}", 112, 112, photo, (4, 14, 4, 4))
