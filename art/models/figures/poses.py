"""Solver that turns a few pose values into the rotation and position of every bone.

The bat leads, and the arms follow. Angles are in degrees, seen from above: 0 is the figure's left (towards a batter's pitcher),
90 behind, 180 right and 270 ahead (towards the plate).
"""
import math

import numpy as np

from body import ARM, FACE, FIST, STANDARD, WRIST
from fields import unit, vec

AHEAD = vec(0, -1, 0)
GRIP = FIST - WRIST

REST = dict(
    hip_x=0, hip_y=0, hip_z=.61, hip_turn=0, hip_lean=0, hip_tilt=0, chest_turn=0, chest_lean=0, chest_tilt=0,
    head_turn=0, head_lean=0, head_tilt=0,
    left_x=.146, left_y=.014, left_z=0, left_turn=0, left_heel=0, right_x=-.146, right_y=.014, right_z=0, right_turn=0, right_heel=0,
    grip_turn=250, grip_out=.35, grip_z=.85, bat_turn=270, bat_rise=0, two_hands=1,
    free_x=.3, free_y=-.1, free_z=.7, free_turn=250, free_rise=0,
    left_elbow_turn=0, left_elbow_z=-1, right_elbow_turn=180, right_elbow_z=-1)


def about_z(angle):
    c, s = math.cos(math.radians(angle)), math.sin(math.radians(angle))
    return np.array([[c, -s, 0], [s, c, 0], [0, 0, 1.]])


def about_x(angle):
    c, s = math.cos(math.radians(angle)), math.sin(math.radians(angle))
    return np.array([[1., 0, 0], [0, c, -s], [0, s, c]])


def about_y(angle):
    c, s = math.cos(math.radians(angle)), math.sin(math.radians(angle))
    return np.array([[c, 0, s], [0, 1., 0], [-s, 0, c]])


def turned(pose, part):
    return about_z(pose[part + '_turn']) @ about_y(pose[part + '_tilt']) @ about_x(pose[part + '_lean'])


def between(a, b, share):
    """Return the rotation that lies at this share of the way from a to b."""
    step = a.T @ b
    angle = math.acos(max(-1, min(1, (np.trace(step) - 1) / 2)))
    if angle < 1e-5:
        return a
    x, y, z = vec(step[2, 1] - step[1, 2], step[0, 2] - step[2, 0], step[1, 0] - step[0, 1]) / (2 * math.sin(angle))
    k = np.array([[0, -z, y], [z, 0, -x], [-y, x, 0]])
    return a @ (np.eye(3) + math.sin(angle * share) * k + (1 - math.cos(angle * share)) * k @ k)


def shortest(a, b):
    """Return the smallest rotation that turns direction a into b."""
    a, b = unit(a), unit(b)
    x, y, z = np.cross(a, b)
    k = np.array([[0, -z, y], [z, 0, -x], [-y, x, 0]])
    return np.eye(3) + k + k @ k / (1 + a @ b + 1e-9)


def direction(turn, rise):
    turn, rise = math.radians(turn), math.radians(rise)
    return vec(math.cos(turn) * math.cos(rise), math.sin(turn) * math.cos(rise), math.sin(rise))


def around(turn, out, z):
    return vec(math.cos(math.radians(turn)) * out, math.sin(math.radians(turn)) * out, z)


def frame(along, ahead):
    along = unit(along)
    side = unit(np.cross(along, ahead))
    return np.stack([along, side, np.cross(along, side)], -1)


def bent(start, end, first, second, pole):
    """Return the positions of the elbow or knee, and of the end that a limb of two bones reaches."""
    way = end - start
    reach = min(np.linalg.norm(way), (first + second) * .999)
    way = unit(way)
    share = (first ** 2 - second ** 2 + reach ** 2) / (2 * reach)
    out = unit(pole - way * (pole @ way))
    return start + way * share + out * math.sqrt(max(0, first ** 2 - share ** 2)), start + way * reach


class Solver:
    def __init__(self, build):
        self.bones = build.bones
        self.length = {name: np.linalg.norm(tail - head) for name, (head, tail, _) in build.bones.items()}

    def solve(self, values):
        """Return {bone: (rotation relative to rest, position of its head)}."""
        pose = {**REST, **values}
        self.turn, self.place = {'root': np.eye(3)}, {'root': vec(0, 0, 0)}
        hips, chest, head = (turned(pose, part) for part in ('hip', 'chest', 'head'))
        self._put('hips', hips, vec(pose['hip_x'], pose['hip_y'], pose['hip_z']))
        self._hang('spine', between(hips, chest, .45))
        self._hang('chest', chest)
        self._hang('neck', between(chest, head, .5))
        self._hang('head', head)
        for part in FACE:
            self._hang(part, head)
        for side, name in ((1, 'left'), (-1, 'right')):
            self._leg(pose, side, name)
        self._arms(pose, chest)
        return {bone: (self.turn[bone], self.place[bone]) for bone in self.turn}

    def _put(self, bone, turn, place):
        self.turn[bone], self.place[bone] = turn, place

    def _hang(self, bone, turn):
        self._put(bone, turn, self.at(self.bones[bone][2], self.bones[bone][0]))

    def at(self, bone, point):
        """Return where a point of the resting body is when it follows this bone."""
        return self.place[bone] + self.turn[bone] @ (point - self.bones[bone][0])

    def _leg(self, pose, side, name):
        end = '.L' if side > 0 else '.R'
        facing = about_z(pose[name + '_turn'])
        foot = facing @ about_x(pose[name + '_heel'])
        rest_ankle = self.bones['foot' + end][0]
        ball = vec(rest_ankle[0] + side * .010, -.16, 0)                 # the ball of the foot, about which it turns and lifts
        ground = vec(pose[name + '_x'], pose[name + '_y'], pose[name + '_z']) + facing @ (ball - vec(rest_ankle[0], rest_ankle[1], 0))
        ankle = ground + foot @ (rest_ankle - ball)
        hip = self.at('hips', self.bones['thigh' + end][0])
        knee, ankle = bent(hip, ankle, self.length['thigh' + end], self.length['shin' + end], facing @ vec(side * .25, -1, .15))
        ahead = about_z(pose[name + '_turn'] * .6 + pose['hip_turn'] * .4) @ AHEAD
        for bone, start, stop, way in (('thigh' + end, hip, knee, ahead), ('shin' + end, knee, ankle, facing @ AHEAD)):
            rest = self.bones[bone][1] - self.bones[bone][0]
            self._put(bone, frame(stop - start, way) @ frame(rest, AHEAD).T, start)
        self._put('foot' + end, foot, ankle)

    def _arms(self, pose, chest):
        grip = vec(pose['hip_x'], pose['hip_y'], 0) + around(pose['grip_turn'], pose['grip_out'], pose['grip_z'])
        bat = direction(pose['bat_turn'], pose['bat_rise'])
        free = vec(pose['free_x'], pose['free_y'], pose['free_z'])
        held = pose['two_hands']
        left = (grip - bat * .138) * held + free * (1 - held)
        left_way = unit(bat * held + direction(pose['free_turn'], pose['free_rise']) * (1 - held))
        for side, end, name, hand, way in ((1, '.L', 'left', left, left_way), (-1, '.R', 'right', grip, bat)):
            self._arm(side, end, hand, way, chest, chest @ around(pose[name + '_elbow_turn'], 1, pose[name + '_elbow_z']))
        self._put('bat', self.turn['hand.R'], self.at('hand.R', self.bones['bat'][0]))

    def _arm(self, side, end, hand, way, chest, pole):
        shoulder = self.at('chest', self.bones['upper_arm' + end][0])
        flip = vec(side, 1, 1)
        rest, grip = ARM * flip, GRIP * flip
        elbow = shoulder
        for _ in range(4):                       # hand and elbow depend on each other
            reach = hand - elbow
            out = unit(reach - way * (reach @ way))
            fist = np.stack([out, way, np.cross(out, way)], -1) @ np.stack([rest, AHEAD, np.cross(rest, AHEAD)], -1).T
            elbow, wrist = bent(shoulder, hand - fist @ grip, self.length['upper_arm' + end], self.length['forearm' + end], pole)
        upper = shortest(chest @ rest, elbow - shoulder) @ chest
        fore = shortest(upper @ rest, wrist - elbow) @ upper
        self._put('upper_arm' + end, upper, shoulder)
        # Only the hand turns, within the cuff of its glove; a forearm that turned too would look wrung.
        self._put('forearm' + end, fore, elbow)
        self._put('hand' + end, fist, wrist)


def heights_for(build):
    """Return a function that adapts heights in a pose to the hips and shoulders of a build."""
    hip, shoulder = build.bones['hips'][0][2], build.bones['upper_arm.L'][0][2]
    rest_hip, rest_shoulder = STANDARD['hips'][0][2], STANDARD['upper_arm.L'][0][2]

    def height(z):
        return float(np.interp(z, [0, rest_hip, rest_shoulder, 9], [0, hip, shoulder, 9 + shoulder - rest_shoulder]))
    return height
