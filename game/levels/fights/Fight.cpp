#include "game/levels/fights/Fight.h"

DESCRIBE(Fight) {
    FIELDS(Shelter, Posts, Enemies, AtOnce, RestAfter, PatienceSeconds, BeginEvent, WonEvent);
}
