"""Buttons, switches and tabs. When pressed, a button moves down onto its lip and gets darker."""
from .palette import shade
from .parts import baseball, disc, slab, slab_reach
from .signs import stroke_sign

ROLES = {"main": "tangerine", "confirm": "mint", "plain": "cream", "off": "stone"}
SIZES = {"L": (96, 34, 11, 5), "M": (72, 28, 9, 5), "S": (58, 23, 7, 4)}  # height, radius, lip, line
ROUND_COLOURS = ("sun", "coral", "rival", "stone", "mint", "cream", "night")
SUNK_LIP = 3


def build(atlas):
    for size, (height, radius, lip, line) in SIZES.items():
        for role, colour in ROLES.items():
            button(atlas, f"button_{role}_{size}", height, radius, lip, line, colour)
        width = 2 * radius + 8
        atlas.sprite(
            "ui",
            f"button_over_{size}",
            width,
            height,
            lambda canvas: canvas.box(0, 0, width, height, radius).fill("white"),
            corner=radius + 2,
        )
    for colour in ROUND_COLOURS:
        round_button(atlas, f"round_{colour}", 30, colour)
    atlas.sprite("ui", "round_over", 60, 60, lambda canvas: canvas.circle(30, 30, 30).fill("white"))
    atlas.sprite(
        "ui", "round_small_mint", 32, 32, lambda canvas: disc(canvas, 16, 16, 16, "mint", line=3, lip=3, shadow=False), (4, 6, 4, 4)
    )
    switches(atlas)
    tabs(atlas)


def button(atlas, name, height, radius, lip, line, colour):
    width = 2 * radius + 8
    reach = slab_reach(lip, line)
    corner = radius + 2

    def up(canvas):
        slab(canvas, 0, 0, width, height, radius, colour, lip, line)

    def down(canvas):
        sunk = lip - SUNK_LIP
        slab(canvas, 0, sunk, width, height, radius, colour, SUNK_LIP, line, shadow=False, gleam=False)
        canvas.box(0, sunk, width, height, radius).fill(shade(colour), 0.55)

    atlas.sprite("ui", name, width, height, up, reach, corner)
    atlas.sprite("ui", f"{name}_down", width, height, down, reach, corner)


def round_button(atlas, name, radius, colour):
    reach = (4, 14, 4, 4)
    atlas.sprite("ui", name, 2 * radius, 2 * radius, lambda canvas: disc(canvas, radius, radius, radius, colour), reach)

    def down(canvas):
        disc(canvas, radius, radius + 3, radius, colour, lip=2, shadow=False)
        canvas.circle(radius, radius + 3, radius).fill(shade(colour), 0.55)

    atlas.sprite("ui", f"{name}_down", 2 * radius, 2 * radius, down, reach)


def switches(atlas):
    width, height = 92, 40

    def track(canvas, colour):
        canvas.box(-4, -4, width + 8, height + 8, height / 2 + 4).fill("ink")
        canvas.box(0, 0, width, height, height / 2).fill(shade(colour))
        canvas.box(0, 5, width, height - 5, height / 2).fill(colour)

    def on(canvas):
        track(canvas, "mint")
        stroke_sign(canvas, "tick", 26, 22, 9, "white", 5)

    def off(canvas):
        track(canvas, "stone")
        stroke_sign(canvas, "minus", 66, 22, 8, "white", 5)

    atlas.sprite("ui", "toggle_on", width, height, on, 4)
    atlas.sprite("ui", "toggle_off", width, height, off, 4)
    atlas.sprite("ui", "knob_ball", 50, 50, lambda canvas: baseball(canvas, 25, 25, 25), 4)

    def groove(canvas):
        canvas.box(-4, -4, 64, 68, 29).fill("ink")
        canvas.box(0, 0, 56, 60, 25).fill("night")

    atlas.sprite("ui", "choice_back", 56, 60, groove, 4, corner=26)
    atlas.sprite(
        "ui", "choice_on", 52, 56, lambda canvas: slab(canvas, 0, 0, 52, 56, 23, "tangerine", lip=5, shadow=False), (4, 10, 4, 4), corner=24
    )


def tabs(atlas):
    """Draw tabs, which stand on a panel's upper edge and hide it. Their lower 20 units lie behind or in front of the panel."""

    def closed(canvas):
        canvas.box(-4, -4, 60, 100, 24).fill("ink")
        canvas.box(0, 0, 52, 100, 20).fill("night")

    def open_tab(canvas):
        canvas.box(-5, -5, 66, 115, 27).fill("ink")
        canvas.box(0, 0, 56, 90, 22).fill("cream")
        with canvas.cutting():
            canvas.box(-8, 70, 72, 40).fill("ink")  # wider than the outline, so that nothing of its edge is left
        canvas.box(0, 60, 56, 26).fill("cream")

    atlas.sprite("ui", "tab_closed", 52, 64, closed, 4, corner=(24, 4, 24, 24))
    atlas.sprite("ui", "tab_open", 56, 76, open_tab, (6, 10, 6, 6), corner=(24, 16, 24, 24))
