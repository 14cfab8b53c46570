// The content check finds motion names that no animator knows.
#include "engine/content/text/ContentCheck.h"
#include "tests/Support.h"

namespace {

using MotionRuleTest = GameTest;

constexpr const char* kMoment = R"(+ Odd
  {0}
  + Dog
    Animator Controller=characters/dog/dog
  + Man
    Animator Controller=characters/soldier/motions
    AnimatorEventsListener
)";

TEST_F(MotionRuleTest, WhatAFieldNamesIsInTheAnimator) {
    const std::pair<const char*, const char*> cases[] = {
        {"CutPoint_Kick", ""},
        {"CutPoint_Kick KickAnimation=KickCutt",
         "CutPoint_Kick.KickAnimation: no animator has a \"KickCutt\"; did you mean KickCut?"},
        {"CutPoint_Kick KickAnimation=SnifSnif",
         "CutPoint_Kick.KickAnimation: no animator has a \"SnifSnif\""},
        {"AnimatorEventsReader Listener=Man:AnimatorEventsListener Items=[{Key=body_fall} {Key=body_fell}]",
         "AnimatorEventsReader.Items: no animator has a \"body_fell\"; did you mean body_fall?"},
        {"MotionShow Animator=Man:Animator State=\"Base.Idle\" Parameters=[\"LookOut=1\" \"LookOut2=1\"]",
         "MotionShow.Parameters: no animator has a \"LookOut2\"; did you mean LookOut?"},
        {"MotionShow Animator=Dog:Animator State=SnifSnif", ""},
        {"MotionShow Animator=Dog:Animator State=KickCut", "MotionShow.State: no animator has a \"KickCut\""},
    };
    for (auto& [component, fault] : cases) {
        Content::SetFile("moments/lever.prefab", Format(kMoment, component));
        EXPECT_EQ(CheckContent("moments/lever."), !*fault);
        std::string expected = *fault ? Format("moments/lever.prefab:2: /Odd:{0}\n", fault) : "";
        EXPECT_EQ(Logged(), expected);
    }
}

}  // namespace
