"""Draws the pictures that lie on models:

    /usr/bin/python3 make_surfaces.py

The links of a track, one a picture, soot, and ripples on water. What is white shows the model's own colour; alpha says how much a place is covered.
"""
import os

import numpy as np
from PIL import Image

CONTENT = os.path.join(os.path.dirname(os.path.abspath(__file__)), '..', 'content')
SIDE = 64
y, x = np.mgrid[0:1:SIDE*1j, 0:1:SIDE*1j]
FINE = 256


def save(path, bright, alpha):
    rows = np.clip(np.dstack([bright, bright, bright, alpha]), 0, 1)*255
    Image.fromarray(rows.astype(np.uint8), 'RGBA').save(os.path.join(CONTENT, path + '.png'))


def links():
    """A gap, then two rubber pads beside a bright guide."""
    bright = np.where(y < .24, .30, .98)
    is_pad = (y > .38) & (y < .86) & (abs(abs(x - .5) - .27) < .17)
    bright = np.where(is_pad, .62, bright)
    return np.where((abs(x - .5) < .06) & (y > .30), 1, bright), np.ones_like(x)


def clouds(seed, sizes, x, y):
    """From 0 to 1; they fit each other at all edges."""
    random, total = np.random.default_rng(seed), np.zeros_like(x)
    for waves in sizes:
        for _ in range(4):
            across, up = random.integers(-waves, waves + 1, 2)
            total += np.cos(2*np.pi*(across*x + up*y) + random.uniform(0, 6.3))/waves
    return (total - total.min())/(total.max() - total.min())


def soot():
    total = clouds(5, (1, 2, 3, 5, 8), x, y)
    return .30 + .25*total, .80 + .20*total


def ripples():
    """Bright crests on water: short strokes, bent upwards, thin at both ends."""
    random, crests = np.random.default_rng(3), np.zeros((FINE, FINE))
    y, x = np.mgrid[0:FINE, 0:FINE]/FINE
    for i in range(30):
        reach, bend = random.uniform(.06, .17), random.uniform(.008, .025)
        along = (x - .618*i + .5) % 1 - .5
        part = np.clip(1 - (along/reach)**2, 0, 1)
        across = (y - (i + random.uniform(.2, .8))/30 + .5) % 1 - .5 + bend*part
        crests = np.maximum(crests, np.clip((.012*part - abs(across))*FINE, 0, 1)*(part > 0))
    return .80 + .20*crests, np.ones_like(x)


def streaks():
    """The same where it falls."""
    return [part.T for part in ripples()]


save('vehicles/tank/links', *links())
save('vehicles/helicopter/soot', *soot())
save('effects/water/ripples', *ripples())
save('effects/water/streaks', *streaks())
