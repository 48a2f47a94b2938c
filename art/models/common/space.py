"""Conversion to the game's space. Figures are modelled facing -y with z up. In the game, they face +z, and y is up."""
import math

import numpy as np

INTO_GAME = np.array([[-1., 0, 0], [0, 0, 1], [0, -1, 0]])


def place(points):
    return points @ INTO_GAME.T


def turn(rotation):
    return INTO_GAME @ rotation @ INTO_GAME.T


def quaternion(rotation):
    m = rotation
    w = math.sqrt(max(0, 1 + m[0, 0] + m[1, 1] + m[2, 2])) / 2
    x = math.copysign(math.sqrt(max(0, 1 + m[0, 0] - m[1, 1] - m[2, 2])) / 2, m[2, 1] - m[1, 2])
    y = math.copysign(math.sqrt(max(0, 1 - m[0, 0] + m[1, 1] - m[2, 2])) / 2, m[0, 2] - m[2, 0])
    z = math.copysign(math.sqrt(max(0, 1 - m[0, 0] - m[1, 1] + m[2, 2])) / 2, m[1, 0] - m[0, 1])
    return np.array([x, y, z, w]) / math.sqrt(x * x + y * y + z * z + w * w)
