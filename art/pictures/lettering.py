"""Text in pictures, drawn with the skeletons of the game's fonts."""
import cairo

from letters.glyphs import GLYPHS, SPACING


def width_of(text, height, pen=0.22):
    return (sum(GLYPHS[letter][0] + pen + SPACING for letter in text) - SPACING) * height


def letters(canvas, text, x, height, pen):
    """Begin the path of each letter in turn. The text is centred on x and a height of 0."""
    place = x - width_of(text, height, pen) / 2 + pen * height / 2
    for letter in text:
        width, path = GLYPHS[letter]
        canvas.path(path, place, -height / 2, height)
        yield
        place += (width + pen + SPACING) * height


def write(canvas, text, x, y, height, colour="white", pen=0.22, outline=0.0, drop=0.0, lean=0.0, room=None):
    """Draw a centred line of text. colour: one, or (upper, lower) halves. room: width into which long texts shrink."""
    if room:
        height *= min(1, (room - 2 * outline) / width_of(text, height, pen))
    upper, lower = (colour, colour) if isinstance(colour, str) else colour
    with canvas.placed(0, y):
        canvas.pen.transform(cairo.Matrix(1, 0, -lean, 1, lean * height / 2, 0))
        for down in (drop, drop / 2, 0) if outline else ():
            with canvas.placed(0, down):
                for _ in letters(canvas, text, x, height, pen):
                    canvas.stroke("ink", pen * height + 2 * outline)
        for _ in letters(canvas, text, x, height, pen):
            canvas.stroke(upper, pen * height)
        if lower != upper:
            canvas.box(x - 2000, height * 0.02, 4000, height)
            with canvas.clipped():
                for _ in letters(canvas, text, x, height, pen):
                    canvas.stroke(lower, pen * height)
