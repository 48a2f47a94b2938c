"""The round badge that carries every skill's picture, and the register of those pictures."""
from .palette import light
from .parts import disc

PICTURES = {}  # icon name -> (colour of the ground, function that draws around (0, 0), about 80 units across)


def skill(name, ground):
    """Registers the picture of one skill."""

    def register(draw):
        PICTURES[name] = ground, draw
        return draw

    return register


def badge(canvas, x, y, radius, name):
    """A cream ring with the picture in it."""
    ground, draw = PICTURES[name]
    disc(canvas, x, y, radius, "cream", line=radius / 15, lip=radius / 12, shadow=False)
    canvas.circle(x, y, radius * 0.85).fill("ink")
    canvas.circle(x, y, radius * 0.80).fill(ground)
    with canvas.clipped():
        canvas.circle(x - radius * 0.1, y - radius * 0.62, radius * 0.95).fill(light(ground, 0.18))
    with canvas.placed(x, y, scale=radius / 62):
        draw(canvas)
