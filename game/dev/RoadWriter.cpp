/*
 * Does all its work once, in OnStarted: the generator makes the modules one by one, and each gives
 * a line with its template, position and turn. It ends early when the generator has no further
 * module.
 */
#include "game/dev/RoadWriter.h"

DESCRIBE(RoadWriter) {
    FIELDS(Generator, Modules);
    NEEDS(Generator);
}

// The asset path of the template that the module was made from.
static std::string TemplateOf(const Brimvale::LevelGenerator::Module& module) {
    // The object's name is that of its template with a clone mark, which has to go before the two
    // can be compared. When no template matches, the bare name is returned instead of a path.
    std::string name = Brimvale::LevelGenerator::NameWithoutClone(module.Obj().Name);
    for (const Ref<Prefab>& prefab : module.SourceVariation->Templates)
        if (Brimvale::LevelGenerator::ModuleTemplate::Of(*prefab).Name == name) return prefab->AssetPath;
    return name;
}

void RoadWriter::OnStarted() {
    for (int i = 1; i <= Modules; ++i) {
        auto module = Generator->GenerateNextNoRepeatLast();
        if (!module) return;
        Vec3 at = module->Obj().Position();
        float turn = EulerAngles(module->Obj().Rotation()).y;
        LogInfo("+ Bend{0} < {1} at {2} {3} {4} turn {5}", i, TemplateOf(*module), at.x, at.y, at.z, turn);
    }
}
