// Shows and sounds a blast. The effect plays on after its source is gone.
#pragma once

// `effect` is a template, or a disabled child of the source. Returns the object that shows the effect,
// upright at the source's position; null without an effect.
SceneObject* ShowBlastEffect(const Ref<Object>& effect, const SceneObject& source);
