"""Conversion of skeleton paths into lists of points."""
import re

STEP = re.compile(r"[MLCZ]|-?\d*\.?\d+")
NUMBERS_OF = {"M": 2, "L": 2, "C": 6, "Z": 0}
CURVE_PARTS = 20


def strokes(path):
    """Return a list of (x, y) points for each stroke of the path."""
    words = STEP.findall(path)
    lines = []
    i = 0
    while i < len(words):
        kind = words[i]
        numbers = [float(word) for word in words[i + 1 : i + 1 + NUMBERS_OF[kind]]]
        i += 1 + len(numbers)
        points = list(zip(numbers[::2], numbers[1::2]))
        if kind == "M":
            lines.append(points)
        elif kind == "L":
            lines[-1] += points
        elif kind == "C":
            lines[-1] += curve(lines[-1][-1], *points)
        else:
            lines[-1].append(lines[-1][0])
    return lines


def curve(start, first, second, end):
    """Return points along a cubic Bézier curve, without its start."""
    result = []
    for part in range(1, CURVE_PARTS + 1):
        t = part / CURVE_PARTS
        weights = (1 - t) ** 3, 3 * t * (1 - t) ** 2, 3 * t * t * (1 - t), t**3
        points = list(zip(weights, (start, first, second, end)))
        result.append(tuple(sum(weight * point[axis] for weight, point in points) for axis in (0, 1)))
    return result
