"""Draws the pictures that lie on models:

    /usr/bin/python3 make_surfaces.py

The links of a track, one a picture, and soot. What is white shows the model's own colour; alpha says how much a place is covered.
"""
import os

import numpy as np
from PIL import Image

CONTENT = os.path.join(os.path.dirname(os.path.abspath(__file__)), '..', 'content')
SIDE = 64
y, x = np.mgrid[0:1:SIDE*1j, 0:1:SIDE*1j]


def save(path, bright, alpha):
    rows = np.clip(np.dstack([bright, bright, bright, alpha]), 0, 1)*255
    Image.fromarray(rows.astype(np.uint8), 'RGBA').save(os.path.join(CONTENT, path + '.png'))


def links():
    """A gap, then two rubber pads beside a bright guide."""
    bright = np.where(y < .24, .30, .98)
    is_pad = (y > .38) & (y < .86) & (abs(abs(x - .5) - .27) < .17)
    bright = np.where(is_pad, .62, bright)
    return np.where((abs(x - .5) < .06) & (y > .30), 1, bright), np.ones_like(x)


def soot():
    """Black clouds that fit each other at all edges."""
    random, total = np.random.default_rng(5), np.zeros_like(x)
    for waves in (1, 2, 3, 5, 8):
        for _ in range(4):
            across, up = random.integers(-waves, waves + 1, 2)
            total += np.cos(2*np.pi*(across*x + up*y) + random.uniform(0, 6.3))/waves
    total = (total - total.min())/(total.max() - total.min())
    return .30 + .25*total, .80 + .20*total


save('vehicles/tank/links', *links())
save('vehicles/helicopter/soot', *soot())
