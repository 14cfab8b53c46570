// Types of fields that name a part of an animator. They are ordinary texts, but `play --check` looks up the
// names in the animators that the component refers to or has below it:
//     StateName OpenMotion = "Open";
#pragma once
#include "engine/core/describe/Value.h"

namespace eng {

struct AnimatorLayer;
struct AnimatorParameter;
struct AnimatorState;
struct ClipEvent;

// Owner: the class that has the animator; void: the component itself.
template <class Part, class Owner = void>
struct PartName : std::string {
    using std::string::string;
    PartName(std::string name) : std::string(std::move(name)) {}
};
using LayerName = PartName<AnimatorLayer>;
using StateName = PartName<AnimatorState>;  // or its path: "Base.Idle"
using ParameterName = PartName<AnimatorParameter>;
using ClipEventName = PartName<ClipEvent>;

template <class Part, class Owner>
struct Described<PartName<Part, Owner>> {
    static inline const ValueType Type = Described<std::string>::Type;
};

}  // namespace eng
