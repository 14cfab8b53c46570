// Dialogs that are made, answer and go.
#include "game/ui/dialogs/DialogPopupBuilder.h"
#include "game/ui/dialogs/PopupCaller.h"
#include "tests/Support.h"

namespace {

using namespace Zemko::UISystem;

class DialogsTest : public GameTest {
protected:
    DialogsTest() {
        Content::SetFile("question.prefab", R"(
            + Question
              UiRect
              DialogPopup PopupView=View HideAfterReply=true DestroyAfterClose=true HideEvent -> /Witness.Hear(hidden)
              + View
                UiRect
                Canvas
                CanvasGroup
                UIScreenView
        )");
    }
    void PlaceContainer() { Place("+ Popups\n  UiRect\n  Canvas\n  PopupContainer"); }
};

TEST_F(DialogsTest, AnAnswerClosesItForGood) {
    PlaceContainer();
    auto popup = DialogPopupBuilder::TryBuild("question", [](int answer) { Hear(std::to_string(answer)); });
    ASSERT_TRUE(popup);
    popup->Show();
    Step(0.2);
    EXPECT_TRUE(popup->PopupView->Obj().Active());
    popup->Reply(3);
    Step(0.2);
    EXPECT_FALSE(popup);
    EXPECT_EQ(Heard(), "3 hidden");
}

TEST_F(DialogsTest, WithoutAContainerTheAnswerComesAtOnce) {
    bool answered = false;
    DialogPopupBuilder::TryBuildAsync(Content::Find<Prefab>("question"), {},
                                      [&](bool built, auto) { answered = !built; });
    EXPECT_TRUE(answered);
    EXPECT_EQ(Logged(), "Popup Container Not Found\n");
}

TEST_F(DialogsTest, ACallerOpensOneAtATime) {
    PlaceContainer();
    auto& caller = Place<PopupCaller>();
    caller.OneInstance = true;
    caller.Call("question");
    auto first = caller.Instance;
    caller.Call("question");
    EXPECT_EQ(caller.Instance, first);
    Step(0.1);
    first->Hide();
    Step(0.2);
    caller.Call("question");
    EXPECT_TRUE(caller.Instance);
    Step(0.1);
    Heard();
}

}  // namespace
