#include "game/ui/widgets/Greetings.h"

#include <ctime>

#include "engine/storage/Preferences.h"

DESCRIBE(GreetingRotator) {
    FIELDS(textMesh, greetings);
    NEEDS(textMesh);
}
DESCRIBE(Greeting) {
    FIELDS(Greetings, GreetingLabel);
}

void GreetingRotator::OnStarted() {
    int last = Preferences::GetInt(LAST_GREETING_PREF_KEY);
    currentIndex = last >= 0 && size_t(last) < greetings.size() ? size_t(last) : 0;
    StartRoutine(Rotate());
}

Routine GreetingRotator::Rotate() {
    while (!greetings.empty()) {
        textMesh->SetText(greetings[currentIndex]);
        currentIndex = (currentIndex + 1) % greetings.size();
        Preferences::SetInt(LAST_GREETING_PREF_KEY, int(currentIndex));
        co_await Seconds{2};
    }
}

const Greeting::GreetingData* Greeting::Find(int hour) const {
    for (const GreetingData& greeting : Greetings)
        if (greeting.Start < greeting.End ? hour >= greeting.Start : hour < greeting.Start) return &greeting;
    return nullptr;
}

void Greeting::OnCreated() {
    std::time_t now = std::time(nullptr);
    std::tm local{};
    localtime_r(&now, &local);
    const GreetingData* greeting = Find(local.tm_hour);
    if (greeting && GreetingLabel) GreetingLabel->SetText(greeting->GreetingText);
}
