// What is seen and heard of a blast goes on when its source is gone.
#pragma once

// `effect` is a template, or a child of the source that is switched off until now. Gives what is shown,
// upright and where the source is; null without an effect.
SceneObject* ShowBlastEffect(const Ref<Object>& effect, const SceneObject& source);
