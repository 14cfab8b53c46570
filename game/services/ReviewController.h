// Asks the player for a review. If the store's form can't be shown, opens the store's page.
#pragma once

class ReviewController : public Component {
    COMPONENT(ReviewController, Component)
public:
    std::string StoreHost = "https://play.example.com";

    void Call();
    void ShowReview() { StartRoutine(_routine, Review()); }
    void DirectlyOpen();

private:
    Routine Review();

    RoutineHandle _routine;
};
