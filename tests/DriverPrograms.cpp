#include "tests/DriverPrograms.h"

#include <dlfcn.h>

static int gCompiled = 0;

int CompiledByDriver() {
    return gCompiled;
}

// A driver that compiles with LLVM calls this function for each piece, and finds this version first.
extern "C" void* LLVMModuleCreateWithNameInContext(const char* name, void* context) {
    ++gCompiled;
    using Function = void* (*)(const char*, void*);
    static auto real = reinterpret_cast<Function>(dlsym(RTLD_NEXT, "LLVMModuleCreateWithNameInContext"));
    return real(name, context);
}
