// Programs that know the frame: its eye, light, fog and lamps.
#pragma once
#include "engine/render/gl/MeshBatches.h"

namespace eng {

class ProgramMaker {
public:
    explicit ProgramMaker(bool es) : _es(es) {}  // see GlProgram
    GlProgram Make(const char* vertex, const char* fragment, const std::string& defines = {}) const;
    MeshBatches::Programs ForMeshes(const char* fragment, const std::string& defines = "") const;

private:
    bool _es;
};

}  // namespace eng
