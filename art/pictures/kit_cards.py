"""Cards, slots and the small marks on them, in the colours of the five grades."""
from .palette import light, shade
from .parts import disc, rays, seam, slab, slab_reach, star
from .signs import lock, stroke_sign

GRADES = {  # frame, upper colour of the window, colour of the stars
    "normal": ("stone", "stone_deep", "sun"),
    "minor": ("mint", "wall", "sun"),
    "major": ("sky", "rival", "sun"),
    "allstar": ("tangerine", "ember", "sun"),
    "legend": ("sun", "#C2284F", "white"),
}
CARD = 164, 224


def build(atlas):
    for grade, (colour, deep, _) in GRADES.items():
        card_frame(atlas, f"c_card_{grade}", 1, colour)
        card_frame(atlas, f"big_card_{grade}", 300 / 164, colour)
        window(atlas, f"card_window_{grade}", 136, 132, 10, colour, deep)
        window(atlas, f"big_card_window_{grade}", 244, 352, 18, colour, deep)
        window(atlas, f"offer_window_{grade}", 256, 199, 18, colour, deep)
        if grade in ("major", "allstar"):
            window(atlas, f"wide_window_{grade}", 440, 200, 16, colour, deep)
        slot(atlas, f"slot_{grade}", colour, deep)
        grade_band(atlas, f"c_grade_back_{grade}", colour)
    card_frame(atlas, "card_locked", 1, "stone", seamed=False)
    name_band(atlas)
    empty_slots(atlas)
    marks(atlas)


def card_frame(atlas, name, scale, colour, seamed=True):
    width, height = CARD[0] * scale, CARD[1] * scale
    if scale > 1:
        height = width * 1.36
    lip, line = 7 * scale, 4.5 * scale

    def draw(canvas):
        slab(canvas, 0, 0, width, height, 19 * scale, colour, lip, line)
        if seamed:
            edge = 7.5 * scale
            seam(canvas, edge, edge, width - 2 * edge, height - 2 * edge, 13 * scale, "white", 2.4 * scale, (8 * scale, 7 * scale), 0.9)

    atlas.sprite("cards", name, width, height, draw, slab_reach(lip, line))


def window(atlas, name, width, height, radius, colour, deep):
    """Draw rays in the grade's colours, as the background of a portrait or a piece of gear."""

    def draw(canvas):
        canvas.box(-3, -3, width + 6, height + 6, radius + 3).fill("ink")
        canvas.box(0, 0, width, height, radius).fill_down(deep, light(colour, 0.35), 0, height)
        with canvas.clipped():
            rays(canvas, width / 2, height * 0.62, max(width, height) * 1.4, 14)

    atlas.sprite("cards", name, width, height, draw, 3)


def slot(atlas, name, colour, deep):
    def draw(canvas):
        slab(canvas, 0, 0, 104, 104, 20, colour, lip=6)
        canvas.box(6, 6, 92, 92, 16).fill("ink")
        canvas.box(9, 9, 86, 86, 13).fill_down(deep, light(colour, 0.35), 9, 95)
        with canvas.clipped():
            rays(canvas, 52, 62, 120, 14)

    atlas.sprite("cards", name, 104, 104, draw, slab_reach(6, 4))


def grade_band(atlas, name, colour):
    """Draw the background for the name of a grade."""

    def draw(canvas):
        canvas.box(-3, -3, 42, 38, 13).fill("ink")
        canvas.box(0, 0, 36, 32, 10).fill(shade(colour))
        canvas.box(0, 0, 36, 28, 10).fill(colour)

    atlas.sprite("cards", name, 36, 32, draw, 4, corner=(14, 14, 14, 12))


def name_band(atlas):
    def draw(canvas):
        canvas.box(-3.5, -3.5, 39, 36, 10).fill("ink")
        canvas.box(0, 0, 32, 29, 7).fill("cream")

    atlas.sprite("cards", "card_name", 32, 29, draw, 4, corner=(12, 12, 12, 12))


def empty_slots(atlas):
    def hollow(canvas):
        canvas.box(-4, -4, 112, 112, 24).fill("ink")
        canvas.box(0, 0, 104, 104, 20).fill("night")
        seam(canvas, 9, 9, 86, 86, 13, "stone_deep")

    def locked(canvas):
        hollow(canvas)
        with canvas.placed(52, 50, scale=20):
            canvas.path("M-.45 .1 L-.45 -.35 A0 -.35 .45 180 360 L.45 .1").stroke("stone", 0.3)
            canvas.box(-0.76, -0.14, 1.52, 1.1, 0.26).fill("stone")
            canvas.circle(0, 0.38, 0.2).fill("night")

    def addable(canvas):
        hollow(canvas)
        stroke_sign(canvas, "plus", 52, 44, 18, "stone")

    atlas.sprite("cards", "slot_hollow", 104, 104, hollow, 4)
    atlas.sprite("cards", "slot_locked", 104, 104, locked, 4)
    atlas.sprite("cards", "slot_add", 104, 104, addable, 4)

    def box_place(canvas):
        slab(canvas, 0, 0, 148, 130, 24, "stone")
        seam(canvas, 12, 12, 124, 106, 14, "white")

    atlas.sprite("cards", "box_place_empty", 148, 130, box_place, slab_reach(7, 4))


def marks(atlas):
    """Draw stars for grades and results, level discs, and the marks at a card's corner."""
    for name, radius, line in (("L", 34, 5), ("M", 18, 4), ("S", 8, 2.5)):
        side = 2 * radius
        stars = [("sun", "sun"), ("white", "white"), ("missing", "night")]
        for colour, filling in stars + [("coral", "coral")] * (name == "L"):

            def draw(canvas):
                star(canvas, radius, radius, radius, filling, line)
                if filling in ("sun", "coral") and radius > 10:
                    star(canvas, radius, radius + 0.5, radius * 0.52, light(filling, 0.5), line=0)

            atlas.sprite("cards", f"star_{colour}_{name}", side, side, draw, line + radius * 0.1 + 1)
    atlas.sprite("cards", "level_disc", 40, 40, lambda canvas: disc(canvas, 20, 20, 20, "sun", lip=3, shadow=False), (4, 8, 4, 4))
    for name, sign in (("mark_used", "tick"), ("mark_up", "up")):

        def draw(canvas):
            disc(canvas, 18, 18, 18, "mint", lip=3, shadow=False)
            stroke_sign(canvas, sign, 18, 17 if sign == "up" else 18, 9, "white")

        atlas.sprite("cards", name, 36, 36, draw, (4, 8, 4, 4))

    def padlock(canvas):
        with canvas.placed(42, 42, scale=38):
            lock(canvas, "white")

    atlas.sprite("cards", "padlock", 84, 84, padlock)
