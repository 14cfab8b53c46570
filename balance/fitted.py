"""Numbers that were measured: factors on the damage and the health that curves.py gives a level."""

# A first estimate of the factors on damage.
TUNE = {
    1: 1.18, 2: 1.18, 3: 2.3, 4: 1.45, 5: 1.45, 6: 1.45, 7: 1.34, 8: 1.22, 9: 1.22, 10: 0.84, 11: 1, 12: 1.22, 13: 1.14,
    14: 1.15, 15: 1.16, 16: 0.83, 17: 0.84, 18: 1.13, 19: 0.56, 20: 0.84, 21: 1.06, 22: 0.88, 23: 0.76, 24: 0.89, 25: 0.46,
    26: 0.79, 27: 0.87, 28: 0.79, 29: 0.61, 30: 0.73, 31: 0.97, 32: 0.74, 33: 0.74, 34: 0.73, 35: 0.51, 36: 0.97, 37: 0.8,
    38: 0.65, 39: 0.8, 40: 0.65, 41: 0.83, 42: 0.54
}

# Written by fit.py: by how much simulated players, who try each level in the real game, correct that estimate.
PLAYED = {
    1: 1, 2: 1.64, 3: 0.71, 4: 0.9, 5: 1.09, 6: 1.2, 7: 0.86, 8: 0.79, 9: 1.25, 10: 0.88, 11: 1.86, 12: 1.57, 13: 1.36,
    14: 1.43, 15: 1.5, 16: 1.1, 17: 1.6, 18: 1.44, 19: 1.39, 20: 1.3, 21: 1.01, 22: 1.59, 23: 1.18, 24: 1.13, 25: 1.71,
    26: 1.19, 27: 2.14, 28: 1.39, 29: 1.8, 30: 0.79, 31: 1.74, 32: 3.05, 33: 2.5, 34: 1.45, 35: 2.04, 36: 1.6, 37: 2.55,
    38: 1.8, 39: 1.42, 40: 2.65, 41: 1.45, 42: 2.89
}
# Also written by fit.py: the health with which four of five first tries are won, as a factor on that of curves.py.
ASKED = {
    1: 0.9, 2: 0.85, 3: 0.81, 4: 0.77, 5: 0.73, 6: 0.69, 7: 0.85, 8: 0.62, 9: 0.86, 10: 0.87, 11: 1, 12: 1.06, 13: 1.09,
    14: 1.05, 15: 1.05, 16: 1.21, 17: 1.05, 18: 1.16, 19: 1.1, 20: 1.16, 21: 1.25, 22: 1.24, 23: 1.21, 24: 1.23, 25: 1.43,
    26: 1.04, 27: 1.05, 28: 1.13, 29: 1.08, 30: 1.18, 31: 1.3, 32: 1.35, 33: 1.39, 34: 1.34, 35: 1.51, 36: 1.38, 37: 1.32,
    38: 1.3, 39: 0.97, 40: 1.26, 41: 1.22, 42: 1.18
}
# Factors on the strength of guns that the map asks for. On the Bridge, players with all the health but weak guns lose half of their
# first tries.
GUNS = {37: 2.1}
USUAL = .7  # for a level that nobody has played yet
