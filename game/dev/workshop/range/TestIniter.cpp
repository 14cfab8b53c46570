/*
 * Initialises the items repository, but only while its state is still None.
 */
#include "game/dev/workshop/range/TestIniter.h"

#include "game/economy/items/ItemsRepository.h"

DESCRIBE(TestIniter) {}

void TestIniter::OnCreated() {
    if (ItemsRepository::State() == ItemsRepository::States::None) ItemsRepository::InitDefault(*this, {});
}
