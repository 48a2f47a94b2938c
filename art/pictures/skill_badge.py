"""The round badge for the picture of a skill, and the registry of these pictures."""
from .palette import light
from .parts import disc

PICTURES = {}  # icon name -> (background colour, function that draws around (0, 0), about 80 units wide)


def skill(name, ground):
    """Return a decorator that registers the picture of a skill."""

    def register(draw):
        PICTURES[name] = ground, draw
        return draw

    return register


def badge(canvas, x, y, radius, name):
    """Draw a cream ring with the picture in it."""
    ground, draw = PICTURES[name]
    disc(canvas, x, y, radius, "cream", line=radius / 15, lip=radius / 12, shadow=False)
    canvas.circle(x, y, radius * 0.85).fill("ink")
    canvas.circle(x, y, radius * 0.80).fill(ground)
    with canvas.clipped():
        canvas.circle(x - radius * 0.1, y - radius * 0.62, radius * 0.95).fill(light(ground, 0.18))
    with canvas.placed(x, y, scale=radius / 62):
        draw(canvas)
