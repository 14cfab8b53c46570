// A disabled copy of a template, kept as a child of its user: its values can be read, and copies of it can be
// set up before they wake.
#pragma once

template <class T>
Ref<T> MakeSample(const Ref<Prefab>& original, SceneObject& user) {
    if (!original) return {};
    SceneObject& sample = original->Instantiate(&user);
    sample.SetActive(false);
    auto part = sample.GetComponent<T>();
    if (!part) LogError(user, "{0} needs a {1}", original->AssetPath, T::StaticType().Name);
    return part;
}

// Copies the sample into the world. The copy is still disabled.
template <class T>
T& CopySample(const T& sample, const Pose& place) {
    SceneObject& copy = World::Copy(sample.Obj());
    copy.SetPose(place);
    return *copy.template GetComponent<T>();
}
