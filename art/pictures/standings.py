"""Rows, medals and ribbons of rankings, quests and rewards. The screens refer to them by these names."""
from .lettering import write
from .motifs import shape
from .palette import light, shade
from .parts import disc, pinwheel, rays, slab, slab_reach, star
from .signs import stroke_sign

ROWS = {
    "c_bar_me": "tangerine",
    "c_bar_gold": "#FFE58A",
    "c_bar_silver": "#E9EBFB",
    "c_bar_bronze": "#F7CFA8",
    "c_bar_you": "cream",
    "ach_bar": "cream",
    "ach_bar_on": "#FFE58A",
}
METALS = {"gold": ("gold", "1"), "silver": ("silver", "2"), "bronze": ("bronze", "3")}
PLACES = ("1st", "2nd", "3rd", "4th", "5th")
PLACE_COLOURS = ("gold", "silver", "bronze", "sky", "grass")


def build(atlas):
    for name, colour in ROWS.items():
        side = 52
        atlas.sprite("ui", name, side, 68, lambda canvas: slab(canvas, 0, 0, side, 68, 22, colour, lip=6), slab_reach(6, 4), corner=24)
    for name, (metal, number) in METALS.items():
        atlas.sprite("icons", f"c_medal_{name}", 52, 64, lambda canvas: medal(canvas, metal, number), 4)
    for index, place in enumerate(PLACES):
        atlas.sprite("icons", f"ranking_nation_{place}", 52, 64, lambda canvas: medal(canvas, PLACE_COLOURS[index], str(index + 1)), 4)
        if index < 3:
            atlas.sprite("icons", f"rank_{place}", 96, 72, lambda canvas: laurel(canvas, PLACE_COLOURS[index], str(index + 1)), 4)
    ribbons(atlas)
    boxes(atlas)
    results(atlas)


def medal(canvas, metal, number):
    """Draw a disc on two ribbon tails."""
    for side, colour in ((-1, "coral"), (1, "rival")):
        with canvas.placed(26, 30, -side * 20):
            shape(canvas, "M-8 0 L8 0 L8 32 L0 25 L-8 32 Z", colour, 3)
    disc(canvas, 26, 24, 22, metal, line=3.5, lip=4, shadow=False)
    canvas.circle(26, 24, 16).fill(light(metal, 0.45))
    write(canvas, number, 26, 24, 18, "ink", pen=0.24)


def laurel(canvas, metal, number):
    """Draw a rank between two branches."""
    for side in (-1, 1):
        for step in range(5):
            angle = 150 - step * 38
            with canvas.placed(48 + side * (27 + 9 * (step in (1, 2, 3))), 58 - step * 12, side * (angle - 90)):
                shape(canvas, "M0 -9 C8 -4 8 6 0 10 C-8 6 -8 -4 0 -9 Z", "grass_deep", 2.5)
    disc(canvas, 48, 34, 25, metal, line=4, lip=4, shadow=False)
    write(canvas, number, 48, 35, 26, "ink", pen=0.24)


def ribbons(atlas):
    for name, colour in (("ace", "sky"), ("veteran", "tangerine"), ("masters", "violet")):

        def ribbon(canvas):
            for side in (0, 1):
                with canvas.placed(side * 240, 0):
                    canvas.path("M0 9 L-26 9 L-14 29 L-26 49 L20 49 L20 9 Z", mirror=side == 1).outlined(shade(colour), 4)
            slab(canvas, 0, 0, 240, 46, 10, colour, lip=5, line=4, shadow=False)

        atlas.sprite("ui", f"tm_ribon_{name}", 240, 52, ribbon, (30, 6, 30, 4))
    for index, (colour, stars) in enumerate((("sky", 1), ("tangerine", 2), ("violet", 3)), 1):

        def title(canvas):
            canvas.path("M0 0 L96 0 L96 40 L48 56 L0 40 Z").outlined(colour, 4)
            for k in range(stars):
                star(canvas, 48 + (k - (stars - 1) / 2) * 28, 22, 12, "sun", 3)

        atlas.sprite("icons", f"br_title{index}", 96, 56, title, 4)
    for name, colour in (("red", "coral"), ("yellow", "sun"), ("green", "mint"), ("blue", "rival")):

        def foothold(canvas):
            """Draw a round stitched platform, seen from slightly above."""
            with canvas.placed(150, 36, stretch=0.22):
                canvas.circle(0, 62, 146).fill("ink")
                canvas.circle(0, 52, 141).fill(shade("cream"))
                canvas.circle(0, 0, 146).fill("ink")
                canvas.circle(0, 0, 141).fill("cream")
                canvas.circle(0, 0, 126).stroke("coral", 6, dash=(14, 12))
                canvas.circle(0, 0, 110).fill(colour)

        atlas.sprite("ui", f"foothold_{name}", 300, 84, foothold)
    podium(atlas)


def podium(atlas):
    """Draw four round blocks, the best one the highest, each with a stitched top and its rank on the front."""
    width, depth, lip = 240, 0.2, 10
    middle, radius = width / 2, width / 2 - 4
    top = radius * depth + 4
    for place, (colour, height) in enumerate((("gold", 190), ("silver", 134), ("bronze", 100), ("stone", 74)), 1):

        def block(canvas):
            def disc_at(y, reach):
                with canvas.placed(middle, y, stretch=depth):
                    canvas.circle(0, 0, reach)
                return canvas  # outside of `placed`, so that the outline isn't squeezed

            def body(low):
                with canvas.placed(middle, low, stretch=depth):
                    canvas.arc(0, 0, radius, 0, 180)
                canvas.pen.line_to(middle - radius, top)
                canvas.pen.line_to(middle + radius, top)
                canvas.pen.close_path()
                return canvas

            body(top + height).outlined(shade(colour), 4)
            body(top + height - lip).fill(colour).fill_across(light(colour, 0.6), colour, 0, width * 0.4, 0.8, 0)
            disc_at(top, radius).outlined("cream", 4)
            with canvas.placed(middle, top, stretch=depth):
                canvas.circle(0, 0, radius - 15).stroke("coral", 6, dash=(14, 12))
            disc_at(top, radius - 30).fill(light(colour, 0.35))
            size = min(76, height * 0.5)
            front = top + radius * depth + 16 + size / 2
            write(canvas, str(place), middle, front, size, "white", outline=size * 0.1, drop=size * 0.1)

        atlas.sprite("ui", f"podium_{place}", width, 2 * top + height, block)


def boxes(atlas):
    """Draw the backgrounds of reward boxes, ball slots, buttons and portraits."""
    for name, colour in (
        ("slot_empty01", "stone"),
        ("slot_empty02", "sky"),
        ("slot_empty03", "mint"),
        ("ballitem_ibox1", "tangerine"),
        ("ballitem_ibox2", "night"),
        ("c_btn_green", "mint"),
        ("c_btn_gray", "stone"),
        ("Q_rebtn1", "mint"),
        ("Q_rebtn2", "stone"),
    ):

        def ground(canvas):
            slab(canvas, 0, 0, 52, 60, 22, colour, lip=7, gleam=colour != "night")
            if name.startswith("Q_"):
                stroke_sign(canvas, "reload", 26, 30, 15, "white")

        atlas.sprite("ui", name, 52, 60, ground, slab_reach(7, 4), corner=None if name.startswith("Q_") else 24)
    for name, colour in (("flag_frame", "cream"), ("national_flag_frame", "sun")):

        def frame(canvas):
            canvas.box(-4, -4, 64, 46, 12).fill("ink")
            canvas.box(0, 0, 56, 38, 8).fill(colour)
            with canvas.cutting():
                canvas.box(5, 5, 46, 28, 4).fill("ink")
            canvas.box(5, 5, 46, 28, 4).stroke("ink", 2.5)

        atlas.sprite("ui", name, 56, 38, frame, 4)

    def no_skill(canvas):
        canvas.circle(46, 46, 46).fill("ink")
        canvas.circle(46, 46, 42).fill("night")
        canvas.circle(46, 46, 33).stroke("stone_deep", 3, dash=(10, 9))
        stroke_sign(canvas, "plus", 46, 46, 15, "stone_deep")

    atlas.sprite("icons", "c_empty_skill", 92, 92, no_skill, (4, 8, 4, 4))
    atlas.sprite(
        "ui",
        "c_menu_window",
        52,
        52,
        lambda canvas: slab(canvas, 0, 0, 52, 52, 22, "night", lip=6, gleam=False),
        slab_reach(6, 4),
        corner=24,
    )


def results(atlas):
    """Draw the words at the end of a match, and the light behind them. 1 is the player's side, 2 the opponent's."""
    words = {
        "t_winner": ("YOU WIN!", "WINNER", ("white", "sun")),
        "t_defeat": ("GOOD TRY!", "NEXT TIME", ("white", "#A9CBFF")),
        "t_draw": ("DRAW!", "DRAW", ("white", "#8DEBD3")),
    }
    for name, (own, other, colours) in words.items():
        for index, word, height in ((1, own, 76), (2, other, 52)):
            width = 480 if index == 1 else 320
            atlas.sprite(
                "ui",
                f"{name}{index}",
                width,
                height + 44,
                lambda canvas: write(
                    canvas,
                    word,
                    width / 2,
                    height / 2 + 18,
                    height,
                    colours,
                    outline=height * 0.11,
                    drop=height * 0.13,
                    lean=0.12,
                    room=width - 30,
                ),
            )
    for name, colour in (("t_winnerbg", "sun"), ("t_defeatbg", "rival"), ("t_drawbg", "mint")):

        def glow(canvas):
            with canvas.placed(240, 100, stretch=0.42):
                rays(canvas, 0, 0, 240, 16, colour, 0.9, fading=True)
                canvas.circle(0, 0, 240).fill_round(0, 0, 240, ((0, colour, 0.7), (1, colour, 0)))

        atlas.sprite("ui", name, 480, 200, glow)
    atlas.sprite("ui", "logo_pinwheel", 120, 120, lambda canvas: pinwheel(canvas, 60, 60, 56, line=5), 2)
