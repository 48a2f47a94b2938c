"""Figures are made facing -y with z up. The game has y up, and a figure that is not turned faces +z."""
import numpy as np

INTO_GAME = np.array([[-1., 0, 0], [0, 0, 1], [0, -1, 0]])


def place(points):
    return points @ INTO_GAME.T


def turn(rotation):
    return INTO_GAME @ rotation @ INTO_GAME.T
