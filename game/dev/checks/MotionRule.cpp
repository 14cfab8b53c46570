// Every motion, clip event or other part of an animator that a field names must exist: in the soldiers' one
// if the field's type says so, else in an animator that the object refers to or has below it.
#include <map>

#include "engine/animation/Animator.h"
#include "engine/animation/AnimatorNames.h"
#include "engine/content/text/ContentCheck.h"
#include "engine/core/describe/Reader.h"
#include "game/core/SoldierMotions.h"

namespace {

using Names = std::vector<std::string_view>;
using Visitor = std::function<void(const TypeInfo&, const FieldInfo&, const ValueType&, void*)>;

void VisitFields(Object& object, const Visitor& visit) {
    // Begins with the object's own class and climbs to its bases, so inherited fields are visited
    // too. The visitor gets the type that declares the field, and the kind of each part within it.
    for (const TypeInfo* type = &object.ClassInfo(); type; type = type->Base)
        for (const FieldInfo& field : type->Fields)
            VisitParts(*field.Type, reinterpret_cast<char*>(&object) + field.Offset,
                       [&](const ValueType& kind, void* value) { visit(*type, field, kind, value); });
}

// ---- The names that exist
template <class... Kinds>
bool IsAny(const ValueType& kind) {
    // Kinds are told apart by the address of their description, not by its contents.
    return ((&kind == &Described<Kinds>::Type) || ...);
}
bool IsOfSoldiers(const ValueType& kind) {
    return IsAny<SoldierMotion, SoldierParameter, SoldierClipEvent>(kind);
}
bool IsName(const ValueType& kind) {
    return IsOfSoldiers(kind) || IsAny<LayerName, StateName, ParameterName, ClipEventName>(kind);
}

// The names are views into the controller, so it must outlive the list.
void AddNames(const AnimatorController& from, const ValueType& kind, Names& to) {
    for (const AnimatorLayer& layer : from.Layers) {
        if (IsAny<LayerName>(kind)) to.push_back(layer.Name);
        // A state can be named in either form, by its name or by its path.
        if (IsAny<StateName, SoldierMotion>(kind))
            for (const AnimatorState& state : layer.States) to.insert(to.end(), {state.Name, state.Path});
    }
    if (IsAny<ParameterName, SoldierParameter>(kind))
        for (const AnimatorParameter& parameter : from.Parameters) to.push_back(parameter.Name);
    if (IsAny<ClipEventName, SoldierClipEvent>(kind))
        for (const AnimatorMotion& motion : from.Motions)
            for (const ClipEvent& event : motion.Events) to.push_back(event.Name);
}

Names KnownTo(Object& object, const ValueType& kind) {
    Names names;
    if (IsOfSoldiers(kind)) {
        AddNames(*Content::Find<AnimatorController>("characters/soldier/motions"), kind, names);
        return names;
    }
    // The search goes from the component's object downwards, inactive children included. Names
    // from several animators are pooled, so it is enough if one of them has the name.
    auto add = [&](Object* other) {
        auto* component = Cast<Component>(other);
        if (!component) return;
        auto animator = component->Obj().GetComponentInChildren<Animator>(Inactive::Include);
        if (animator && animator->Controller) AddNames(*animator->Controller, kind, names);
    };
    add(&object);
    VisitFields(object, [&](const TypeInfo&, const FieldInfo&, const ValueType& part, void* value) {
        // A part is a reference if it is read by ReadReference; other values are not followed to
        // an animator.
        if (part.Read == detail::ReadReference) add(detail::GetReference(value));
    });
    return names;
}

// ---- Faults. A scene also has its templates' faults, so each is reported only for the file that has the
// name in its text. Names that are in no text come from the code, and are reported at the end.
std::map<std::string, bool> gStandsInText;

int LineOf(const std::string& name, const std::string& file) {  // 0: not in it
    std::string text = Content::ReadFile(file).value_or("");
    size_t at = text.find(name);
    return at == text.npos ? 0 : 1 + int(std::count(text.begin(), text.begin() + long(at), '\n'));
}

void Tell(const std::string& file, int line, Object& object, const std::string& fault,
          const std::string& hint) {
    // An empty map means that no report at the end is pending. This must be tested before the
    // fault is added below; the exchange empties the map, so a later round registers again.
    if (gStandsInText.empty())
        ContentRule::AtEnd([] {
            for (auto& [own, standsInText] : std::exchange(gStandsInText, {}))
                if (!standsInText) LogError("{0}", own);
        });
    // Once true it stays true, whatever the order of files: a fault without a line in a scene but
    // found in a prefab's text is logged there and left out at the end.
    gStandsInText[fault] |= line > 0;
    auto* component = Cast<Component>(&object);
    std::string place = component ? component->Obj().Path() + ":" : "";
    if (line > 0) LogError("{0}:{1}: {2}{3}{4}", file, line, place, fault, hint);
}

void Check(const std::string& file, Object& object) {
    VisitFields(object,
                [&](const TypeInfo& type, const FieldInfo& field, const ValueType& kind, void* value) {
                    if (!IsName(kind)) return;
                    // Every kind that IsName accepts must be stored as a std::string, or this cast
                    // is wrong.
                    const std::string& text = *static_cast<std::string*>(value);
                    std::string name = text.substr(0, text.find('='));  // "LookOut=1" sets a parameter
                    // An empty name is put in its own list and thus passes, so a blank field is no
                    // fault.
                    Names known = name.empty() ? Names{name} : KnownTo(object, kind);
                    if (std::find(known.begin(), known.end(), name) != known.end()) return;
                    Tell(file, LineOf(name, file), object,
                         Format("{0}.{1}: no animator has a \"{2}\"", type.Name, field.Name, name),
                         parsing::DidYouMean(name, known));
                });
}

// The objects come from the World as it is; the file serves for finding lines and for the
// messages.
void CheckObjects(const std::string& file) {
    for (const Ref<Component>& component : World::FindAll<Component>(Inactive::Include))
        Check(file, *component);
}

const ContentRule kScenes(".scene", [](const std::string& path) { CheckObjects(path + ".scene"); });
const ContentRule kPrefabs(".prefab", [](const std::string& path) { CheckObjects(path + ".prefab"); });
const ContentRule kAssets(".asset", [](const std::string& path) {
    if (Asset* asset = Content::Find(path, Asset::StaticType())) Check(path + ".asset", *asset);
});

}  // namespace
