"""The peg people in the stands. Far away they are a handful of triangles; close by they have faces, arms and seats,
and stand in groups of their own, so that they can jump in turn."""
import math
import random

import numpy as np

from scenery import UP

SKINS = ('fair skin', 'fair skin', 'tan skin', 'dark skin')
HAIR = ('chestnut', 'ink', 'copper', 'wood dark', 'sun')
HATS = ('tangerine', 'sun', 'coral', 'rival', 'mint')
TROUSERS = ('night', 'wood dark', 'rival dark', 'stone dark')
SEAT, GROUPS = .92, 3                            # metres a seat; those who jump together
BLOCKS, FANS = 6, 2                              # of a stand in the outfield, through which a wave runs; those who cannot sit still
CLOSE_ROWS = -3                                  # z of the last who have faces

HEAD = [(.195, .84), (.195, .70), (.11, .565), (-.11, .565), (-.195, .70), (-.195, .84)]      # hair or cap lie over it
TORSO = [(-.22, .04), (.22, .04), (.28, .40), (0, .62), (-.28, .40)]
MOP = [(-.215, .72), (-.15, .83), (.15, .83), (.215, .72), (.19, .90), (.09, 1.0), (-.09, 1.0), (-.19, .90)]
CAP = [(-.22, .82), (.22, .82), (.19, .94), (.09, 1.02), (-.09, 1.02), (-.19, .94)]


class Crowd:
    """those who sit in one stand. seen: 'far', 'near', or 'close', where they can be looked in the face"""
    def __init__(self, place, style, chance, name, seen):
        self.place, self.style, self.chance, self.name, self.seen, self.people, self.empty = place, style, chance, name, seen, [], []

    def sit(self, a, b, behind, ahead, full):
        """fills the seats between two points of a row"""
        seats = int(np.linalg.norm(b - a) / SEAT)
        for seat in range(seats):
            at = a + (b - a) * (seat + .5 + self.chance.uniform(-.1, .1)) / seats + (behind - a) * .35
            (self.people if self.chance.random() <= full else self.empty).append((at, ahead))

    def take_seats(self):
        if self.seen == 'near':
            self._take_blocks()
            return
        groups = [f'Crowd{self.name}{group + 1}' for group in range(GROUPS)] if self.seen != 'far' else []
        for seat, ahead in self.people:
            someone = Someone(self.place, self.style, self.chance, seat, ahead)
            self.place.section('Crowd' + self.name)
            someone.far()
            if groups:
                self.place.section(self.chance.choice(groups))
                if self.seen == 'close' and seat[2] > CLOSE_ROWS:
                    someone.far()                # films show the batter before those behind the plate
                else:
                    someone.near(is_close=self.seen == 'close')
        if self.seen == 'close':
            self._seats()
        if groups:
            middle = np.mean([seat for seat, _ in self.people], 0)
            self.place.crowds.append({'far': ['Crowd' + self.name], 'near': groups, 'middle': [round(float(c), 1) for c in middle]})

    def _take_blocks(self):
        """whoever sits side by side moves together, and some hop alone all day"""
        chance, angles = random.Random(self.name), [math.atan2(seat[0], seat[2]) for seat, _ in self.people]
        low, high = min(angles), max(angles) + .001
        names = lambda kind, count: [f'{kind}{self.name}{i + 1}' for i in range(count)]
        far, near, fans = names('Block', BLOCKS), names('Crowd', BLOCKS), names('Fans', FANS)
        for (seat, ahead), angle in zip(self.people, angles):
            someone, block = Someone(self.place, self.style, self.chance, seat, ahead), int((angle - low) / (high - low) * BLOCKS)
            self.place.section(chance.choice(fans) if chance.random() < .13 else far[block])
            someone.far()
            self.place.section(near[block])
            someone.near(is_close=False)
        middle = np.mean([seat for seat, _ in self.people], 0)
        self.place.crowds.append({'far': far, 'near': near, 'fans': fans, 'middle': [round(float(c), 1) for c in middle]})

    def _seats(self):
        self.place.section('Stand' + self.name)
        for seat, ahead in self.people + self.empty:
            side = np.cross(UP, ahead)
            at = lambda x, y: seat + side * x + UP * y - ahead * .14
            self.place.quad(at(-.34, 0), at(.34, 0), at(.30, .60), at(-.30, .60), self.style.seat, [.5, .5, 1, 1], ahead)


class Someone:
    def __init__(self, place, style, chance, seat, ahead):
        self.place, self.seat, self.ahead, self.side = place, seat, ahead, np.cross(UP, ahead)
        self.size, self.shirt, self.skin = chance.uniform(1.04, 1.26), chance.choice(style.shirts), chance.choice(SKINS)
        self.has_hat = chance.random() < .5
        self.top, self.trousers = chance.choice(HATS if self.has_hat else HAIR), chance.choice(TROUSERS)
        self.arms = chance.choice(((), (), (1,), (-1,), (1, -1)))

    def at(self, x, y, lift=0.):
        return self.seat + (self.side * x + UP * y) * self.size + self.ahead * lift

    def shape(self, outline, colour, lift=0., shade=1.):
        rim = [self.at(x, y, lift) for x, y in outline]
        self.place.add(rim, self.ahead, [(0, i, i + 1) for i in range(1, len(rim) - 1)], colour, shade)

    def far(self):
        self.shape([(-.27, 0), (.27, 0), (.20, .60), (-.20, .60)], self.shirt, shade=[.6, .6, 1, 1])
        self.shape([(0, .48), (.21, .80), (-.21, .80)], self.skin, .02)
        self.shape([(-.21, .80), (.21, .80), (.13, 1.0), (-.13, 1.0)], self.top, .02)
        for arm in self.arms[:1]:
            self.shape([(arm * .20, .45), (arm * .30, .45), (arm * .42, 1.0)], self.shirt, .01)

    def near(self, is_close):
        self.shape(TORSO, self.shirt, shade=[.6, .6, 1, 1, 1, 1])
        for arm in self.arms:
            self.shape([(arm * .18, .40), (arm * .27, .34), (arm * .47, .86), (arm * .36, .92)], self.shirt, .03)
            self.shape([(arm * .34, .88), (arm * .49, .86), (arm * .50, 1.02), (arm * .38, 1.05)], self.skin, .035)
        self.shape(HEAD, self.skin, .04)
        if self.has_hat:
            self.shape(CAP, self.top, .06)
            self.shape([(-.17, .80), (.17, .80), (.19, .85), (-.19, .85)], self.top, .16, .4)
        else:
            fringe = [(0, 1, 7), (1, 6, 7), (1, 2, 6), (2, 5, 6), (2, 4, 5), (2, 3, 4)]
            self.place.add([self.at(x, y, .06) for x, y in MOP], self.ahead, fringe, self.top)
        self.shape([(-.06, .66), (0, .61), (.06, .66)], 'mouth', .07)
        if is_close:
            self._eyes_and_lap()
        else:
            for eye in (-.085, .085):            # dots, as they look from the field
                self.shape([(eye - .035, .71), (eye + .035, .71), (eye, .80)], 'ink', .07)

    def _eyes_and_lap(self):
        at = self.at
        self.place.quad(at(-.23, 0, .34), at(.23, 0, .34), at(.24, .17, .10), at(-.24, .17, .10), self.trousers, [.7, .7, 1, 1],
                        UP * .6 + self.ahead * .8)
        for eye in (-.075, .075):
            self.shape([(eye - .025, .70), (eye + .025, .70), (eye + .02, .775), (eye - .02, .775)], 'ink', .07)
