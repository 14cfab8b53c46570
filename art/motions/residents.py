"""What people of the home base do: at the screens, over plans, with a weapon at the workbench, with a guitar."""
import numpy as np

from curves import Clip, wave
from idle_scenes import RELAXED, SITTING
from move import gait
from poses import Solver
from shapes import euler
from stances import EMPTY, READY, breathing, foot, left_at, merged, motion, right_at, waiting

STANDING = RELAXED | foot('l', .13, .03, 12) | foot('r', -.13, -.03, -10)
BENCH = np.array([-.06, .985, .50])             # the grip of a weapon that lies on the workbench, its muzzle to the left
ON_ITS_SIDE = (0, 65, 90)
BACK = -.42                                     # from where he stands to the middle of the seat behind him
LAP = np.array([-.10, .76, .27 + BACK])         # the sound hole of the guitar
NECK_UP = (0, -16, 18)


def held(pose, place, turn):
    """A thing in the weapon's socket that lies at a place of the character's own space, whatever the chest does."""
    chest = Solver(pose).place['upper_chest']
    return dict(gun=tuple(np.asarray(place) - chest), gun_turn=turn, gun_follows=0.)


def on_seat(pose):
    """He stands before the seat and lets himself down on it."""
    moved = {name: tuple(np.add(pose[name], (0, 0, BACK))) for name in ('hips', 'foot_l', 'foot_r')}
    return pose | moved


def stroll():
    """Hands empty, arms that swing."""
    period = 28/30
    pose = gait(period, 1.35, .60, .30, .05, -17, 42, -.058, .014, 3, .092, .014, 5, READY | EMPTY, 0)

    def swinging(time):
        result = pose(time)
        for name, phase in (('left', .5), ('right', 0)):
            x, y, z = EMPTY[name]
            swing = wave(time, period, phase + .25)
            result[name] = (x, y + .035*swing*swing, z + .05 + .17*swing)
        return result
    return Clip(period, swinging, {0: 'step_l', .467: 'step_r'}, loop=True, speed=1.35, holds=None)


def sit():
    """Forearms on the thighs, looks into the fire."""
    hands = (left_at(.10, .62, .30 + BACK, (-.45, -.25, .85), (-.3, -.9, 0), 25)
             | right_at(-.10, .62, .29 + BACK, (.45, -.25, .85), (.3, -.9, 0), 25))
    return waiting(4.0, on_seat(SITTING) | hands | dict(spine=(36, 0, 0), head=(10, 4, 0)), 1, 14, holds=None)


def screens():
    """Types, looks from one screen to the other."""
    pose = STANDING | left_at(.135, 1.045, .42, (-.15, -.12, .98), (0, -1, -.1), 28) | right_at(
        -.135, 1.045, .42, (.15, -.12, .98), (0, -1, -.1), 28) | dict(spine=(13, 0, 0), head=(8, 10, 0))
    keys = {0: pose, 1.6: dict(head=(8, 10, 0)), 2.0: dict(head=(16, 0, 0)), 2.9: dict(head=(16, 0, 0)),
            3.3: dict(head=(6, -16, 0)), 5.2: dict(head=(6, -16, 0)), 6.0: dict(head=(8, 10, 0))}

    def typing(time):
        left, right = max(wave(time, .4), 0), max(wave(time, .3), 0)
        return {**breathing(6.0, .6, 0)(time), 'left': np.array([.012*wave(time, 2), .018*left, 0]),
                'right': np.array([.012*wave(time, 1.5), .018*right, 0])}
    return motion(6.0, keys, typing, loop=True, holds=None)


def plans():
    """Leans on the table; a finger follows the lines."""
    lean = STANDING | left_at(.30, .965, .45, (-.2, -.1, .97), (0, -1, 0), 8) | dict(
        hips=(0, -.02, -.09), hips_turn=(16, 0, 0), spine=(16, 0, 0), head=(36, 4, 0))
    flat = right_at(-.30, .965, .45, (.2, -.1, .97), (0, -1, 0), 8)

    def pointing(x, z):
        return right_at(x, 1.03, z, (.25, -.45, .86), (.2, -.9, -.4), 50) | dict(trigger=6., head=(34, -8*(x < 0), 0))
    keys = {0: lean | flat, 1.2: flat, 1.8: pointing(-.16, .50), 2.6: pointing(.02, .55), 3.2: pointing(.04, .46),
            4.2: pointing(-.12, .44), 4.9: flat | dict(head=(36, 4, 0)), 5.6: dict(head=(20, 14, 0)),
            6.6: dict(head=(20, 14, 0)), 7.2: flat | dict(head=(36, 4, 0))}
    return motion(7.2, keys, breathing(7.2, .5, 0), loop=True, holds=None)


def study_weapon():
    """Takes it from the bench, looks at it from both sides and lays it back."""
    bent = STANDING | dict(hips=(0, -.015, -.04), hips_turn=(8, 0, 0), spine=(20, 0, 0), head=(34, 0, 0))
    upright = STANDING | dict(spine=(4, 0, 0), head=(24, 0, 0))
    lies, free = held(bent, BENCH, ON_ITS_SIDE), dict(right_on_gun=0.)
    support = dict(left_on_gun=1., fore_fingers=(-.45, .15, .88), fore_palm=(-.2, .97, 0))

    def show(place, turn):
        return held(upright, place, turn) | dict(right_on_gun=1.)
    return motion(9.4, merged(
        {0: STANDING | lies | free, .9: bent | lies | dict(right_on_gun=1.), 1.15: bent | lies,
         8.0: bent | lies | dict(right_on_gun=1.), 8.25: bent | lies, 9.4: STANDING | lies | free},
        {1.9: upright | show((-.08, 1.22, .36), (-10, 40, 40)) | dict(left_on_gun=0.),
         2.5: show((-.08, 1.26, .34), (-18, 50, 20)) | support,
         3.6: show((-.08, 1.26, .34), (-18, 50, 20)) | dict(head=(20, 18, 0)),
         4.4: show((-.06, 1.28, .34), (-10, 44, -45)) | support | dict(head=(24, 14, 0)),
         5.6: show((-.06, 1.28, .34), (-10, 44, -45)) | dict(head=(20, 4, 0)),
         6.4: show((-.08, 1.24, .36), (-14, 50, 30)) | support | dict(head=(24, 10, 0)),
         7.1: show((-.08, 1.18, .40), (-6, 55, 60)) | dict(left_on_gun=0., head=(30, 0, 0))}),
        breathing(9.4, .5, 0), events={1.0: 'Take', 8.1: 'Down', 9.3: 'End'}, hold=True, holds=None)


def guitar():
    """Two bars, sitting; the other hand keeps its chord."""
    turn = euler(*NECK_UP)
    neck, strings = LAP + turn @ (.42, -.06, -.035), LAP + turn @ (-.07, .085, .115)
    pose = on_seat(SITTING) | left_at(*neck, (-.25, .75, .60), (.1, -.5, .85), 62) | right_at(
        *strings, (.78, -.60, -.15), (-.1, -.15, -1), 34) | dict(spine=(16, 0, 0), head=(22, 14, 0), elbow_r=(-1, .1, -.2))

    def strum(time):
        return {**breathing(4.0, .8, 0)(time),
                'right': np.array([.012, -.05, 0])*wave(time, .5), 'head': np.array([3*wave(time, 1), 4*wave(time, 4), 0]),
                'foot_r_turn': np.array([-6*max(wave(time, 1), 0), 0, 0])}
    return motion(4.0, {0: pose}, strum, loop=True, holds=None)


ALL = {'Stroll': stroll, 'SitDown': sit, 'Screens': screens, 'Plans': plans, 'StudyWeapon': study_weapon, 'Guitar': guitar}
