"""Shapes that all pictures share: the frame with its lip, seams, discs, the pinwheel, stars and balls."""
import math

import numpy as np

from .palette import light, shade

PINWHEEL = ("coral", "sun", "mint", "rival")
BETWEEN_STITCHES = 6  # points of a ball's seam for each stitch, so that the seam is round
SIDE_TO_SIDE, ROUND_A_DRAWING = (0, 10, 20), (0, 90, 0)  # views of a ball, which differ in how the seam runs over its front
BLADE = "M0 0 L.02 -1 C.35 -1.02 .75 -.75 .80 -.45 L.5 -.16 Z"
BLADE_FOLD = "M0 0 L.80 -.45 L.5 -.16 Z"


def slab(canvas, x, y, width, height, radius, colour, lip=7, line=4, shadow=True, gleam=True):
    """Draw the standard frame: outline, lower lip in the shaded colour, and a light line inside the upper half."""
    if shadow:
        canvas.box(x - line, y - line + 6, width + 2 * line, height + lip + 2 * line, radius + line).fill("ink", 0.28)
    canvas.box(x - line, y - line, width + 2 * line, height + lip + 2 * line, radius + line).fill("ink")
    canvas.box(x, y, width, height + lip, radius).fill(shade(colour))
    canvas.box(x, y, width, height, radius).fill(colour)
    if gleam:
        with canvas.clipped():
            canvas.box(x, y, width, height * 0.5)
            with canvas.clipped():
                canvas.box(x, y, width, height, radius).stroke(light(colour, 0.45), 6)


def slab_reach(lip, line, shadow=True):
    """Return how far a slab extends beyond its face: left, bottom, right, top."""
    return line, line + lip + (6 if shadow else 0), line, line


def seam(canvas, x, y, width, height, radius, colour, thickness=3, dash=(10, 9), alpha=1.0):
    canvas.box(x, y, width, height, radius).stroke(colour, thickness, alpha, dash)


def disc(canvas, x, y, radius, colour, line=4, lip=5, shadow=True):
    if shadow:
        canvas.circle(x, y + lip + 4, radius + line).fill("ink", 0.28)
    canvas.circle(x, y + lip, radius + line).fill("ink")
    canvas.circle(x, y, radius + line).fill("ink")
    canvas.circle(x, y + lip, radius).fill(shade(colour))
    canvas.circle(x, y, radius).fill(colour)


def pinwheel(canvas, x, y, radius, colours=PINWHEEL, turn=17, line=3.0, hub="cream"):
    """Draw the valley's emblem, a pinwheel with folded blades."""
    with canvas.placed(x, y, turn):
        for step in ("outline", "blades"):
            for quarter in range(4):
                colour = colours[quarter % len(colours)]
                with canvas.placed(turn=quarter * 90):
                    if step == "outline":
                        if line:
                            canvas.path(BLADE, size=radius).stroke("ink", line * 2)
                    else:
                        canvas.path(BLADE, size=radius).fill(colour)
                        canvas.path(BLADE_FOLD, size=radius).fill(shade(colour))
    if line:
        canvas.circle(x, y, radius * 0.19 + line * 0.6).fill("ink")
    canvas.circle(x, y, radius * 0.17).fill(hub)


def star_points(x, y, radius, points=5, inner=0.56, turn=0.0):
    angles = [math.radians(turn) - math.pi / 2 + i * math.pi / points for i in range(2 * points)]
    return [
        (x + radius * (inner if i % 2 else 1) * math.cos(angle), y + radius * (inner if i % 2 else 1) * math.sin(angle))
        for i, angle in enumerate(angles)
    ]


def star(canvas, x, y, radius, colour="sun", line=4.0, turn=0.0):
    """Draw a star with five round tips."""
    softness = radius * 0.16
    canvas.polygon(star_points(x, y, radius, turn=turn))
    if line:
        canvas.stroke("ink", line * 2 + softness)
    canvas.stroke(colour, softness).fill(colour)


def rays(canvas, x, y, radius, count, colour="white", alpha=0.16, turn=0.0, fading=False):
    """Draw light that fans out, for the background of rewards."""
    for i in range(count):
        angle = math.radians(turn) + 2 * math.pi * i / count
        half = math.pi / count * 0.52
        canvas.polygon(
            [
                (x, y),
                (x + radius * math.cos(angle - half), y + radius * math.sin(angle - half)),
                (x + radius * math.cos(angle + half), y + radius * math.sin(angle + half)),
            ]
        )
        if fading:
            canvas.fill_round(x, y, radius, ((0, colour, alpha), (0.45, colour, alpha * 0.8), (1, colour, 0)))
        else:
            canvas.fill(colour, alpha)


def burst(canvas, x, y, outer, inner, points, colour, turn=0.0, line=0.0):
    """Draw the jagged star of an impact. Its points have slightly different lengths."""
    outline = []
    for i in range(2 * points):
        angle = math.pi * i / points + math.radians(turn)
        reach = (inner if i % 2 else outer) * (1 + 0.12 * math.sin(i * 2.7))
        outline.append((x + reach * math.cos(angle), y + reach * math.sin(angle)))
    canvas.polygon(outline)
    if line:
        canvas.stroke("ink", line * 2)
    canvas.fill(colour)


def rotation(yaw, pitch, roll):
    """Return a matrix that turns points about the vertical, the horizontal and the viewing axis, in degrees."""
    yaw, pitch, roll = (math.radians(angle) for angle in (yaw, pitch, roll))
    about_y = np.array([[math.cos(yaw), 0, math.sin(yaw)], [0, 1, 0], [-math.sin(yaw), 0, math.cos(yaw)]])
    about_x = np.array([[1, 0, 0], [0, math.cos(pitch), -math.sin(pitch)], [0, math.sin(pitch), math.cos(pitch)]])
    about_z = np.array([[math.cos(roll), -math.sin(roll), 0], [math.sin(roll), math.cos(roll), 0], [0, 0, 1]])
    return about_z @ about_x @ about_y


def ball_seam(stitches):
    """Return points at equal distances along the seam of a baseball, which is one closed curve on the sphere."""
    angle = np.linspace(0, 4 * math.pi, 1500)
    bend = 0.44
    height = math.pi / 2 - (math.pi / 2 - bend) * np.cos(angle)
    around = angle / 2 + bend * np.sin(2 * angle)
    curve = np.stack([np.sin(height) * np.cos(around), np.sin(height) * np.sin(around), np.cos(height)], axis=-1)
    travelled = np.concatenate([[0], np.cumsum(np.linalg.norm(np.diff(curve, axis=0), axis=-1))])
    stops = np.linspace(0, travelled[-1], stitches + 1)
    return np.stack([np.interp(stops, travelled, curve[:, axis]) for axis in range(3)], axis=-1)


def baseball(canvas, x, y, radius, colour="cream", thread="coral", line=4.0, view=SIDE_TO_SIDE, stitches=36):
    """Draw a ball, seen from any side. Without a thread it has no seam."""
    canvas.circle(x, y, radius)
    if line:
        canvas.stroke("ink", line * 2)
    canvas.fill(shade(colour))
    with canvas.clipped():
        canvas.circle(x - radius * 0.10, y - radius * 0.13, radius * 0.97).fill(colour)
        canvas.circle(x - radius * 0.34, y - radius * 0.40, radius * 0.34).fill(light(colour, 0.7), 0.8)
        if thread:
            with canvas.placed(x, y, scale=radius):
                sewn(canvas, thread, ball_seam(stitches * BETWEEN_STITCHES) @ rotation(*view).T)


def sewn(canvas, thread, seam):
    """Draw the visible half of a ball's seam, with pairs of stitches. The radius of the ball is 1."""
    for i, (here, ahead) in enumerate(zip(seam, seam[1:])):
        if here[2] < 0:
            continue
        canvas.line(here[:2], ahead[:2]).stroke(thread, 0.03)
        if i % BETWEEN_STITCHES:
            continue
        along = (ahead - here) / np.linalg.norm(ahead - here)
        for across in (np.cross(here, along), np.cross(along, here)):
            canvas.line(here[:2], (here + across * 0.14 - along * 0.07)[:2]).stroke(thread, 0.062)
