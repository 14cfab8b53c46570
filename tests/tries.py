"""Tries of a simulated player, played by tests/levels/FairPlayTest.cpp, which also explains the settings."""
import os
import subprocess
import sys
from concurrent.futures import ThreadPoolExecutor
from pathlib import Path
from typing import NamedTuple

ROOT = Path(__file__).resolve().parent.parent
KINDS = {"buys all": 100, "half": 50, "nothing": 0}  # kinds of players, and the percentage of their money that they spend
CAMPAIGNS = 2  # for each kind of player
WORDS = {"CALM": (.8, 1), "STEADY": (.8, 1), "TOUGH": (.6, .8), "RISKY": (.35, .6), "RECKLESS": (0, .35)}  # shares of tries won


class Try(NamedTuple):
    seed: int
    level: str
    won: int
    seconds: float
    left: float  # the share of the player's health
    fight: str  # the last fight
    killer: str
    lull: float  # the longest one, in seconds
    place: str  # where it ended
    word: str  # the map's word for the level
    damage: float  # the enemies' factor on the damage of their templates
    health: int  # the player's, clothes included
    rounds: int  # left for the main gun


def build():
    if not os.environ.get("FAIR_BUILT"):
        subprocess.run(["bash", "-c", ". tools/setup.sh; install_packages; build tests >&2"], cwd=ROOT, check=True)


stuck = []  # the settings of the runs that failed


def play(**settings):
    """All tries of one run. A run that fails prints its last output."""
    run = subprocess.run(["nice", "build/tests", "--gtest_filter=FairPlayTest.*"], cwd=ROOT, stdout=subprocess.PIPE, text=True,
                         env=os.environ | {"FAIR_" + name: str(value) for name, value in settings.items()})
    if run.returncode:
        print(run.stdout[-2000:], file=sys.stderr)
        stuck.append(settings)
    rows = [line.split(",") for line in run.stdout.splitlines()]
    return [Try(*(kind(part) for kind, part in zip(Try.__annotations__.values(), row))) for row in rows
            if len(row) == len(Try._fields) and row[0].isdigit()]


def play_campaigns(saves, levels=42, processes=None):
    """Each kind of player goes through the campaign, with help where they can't win. A save is kept for each level.
    Returns the first try at each level, with the percentage that the player spends."""
    def play_one(part, i):
        tries = play(FIRST=part * 100 + i, SHOPS=part, KEEP=saves, LEVELS=levels)
        firsts = {one.level: one for one in reversed(tries)}
        return [(part, one) for one in reversed(firsts.values())]
    with ThreadPoolExecutor(processes) as players:
        campaigns = players.map(lambda one: play_one(*one), [(part, i) for part in KINDS.values() for i in range(CAMPAIGNS)])
        return sum(campaigns, [])


def play_level(saves, level, part, campaign, **settings):
    """Tries at the level with this number, with what that kind of player had when they came to it."""
    save = {"SAVE": f"{saves}/{part * 100 + campaign}-{level}"} if level > 1 else {}
    return play(**save, **settings)
