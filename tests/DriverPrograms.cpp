#include "tests/DriverPrograms.h"

#include <dlfcn.h>

static int gCompiled = 0;

int CompiledByDriver() {
    return gCompiled;
}

// The driver begins each piece with this function of its compiler's library, and finds this one first.
extern "C" void* LLVMModuleCreateWithNameInContext(const char* name, void* context) {
    ++gCompiled;
    using Function = void* (*)(const char*, void*);
    static auto real = reinterpret_cast<Function>(dlsym(RTLD_NEXT, "LLVMModuleCreateWithNameInContext"));
    return real(name, context);
}
